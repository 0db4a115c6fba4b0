using Engine;

namespace Korb_Mirel;

/// <summary>
/// Base class of the store's extra pages, such as the wheels of fortune. They cover the store, so what the player gets meanwhile flies to the counters of the
/// extra page, not to those of the store.
/// </summary>
public abstract class StoreExtraPage : PursePage
{
    private readonly List<(CollectEffect Flight, Node? Target)> _storeTargets = []; // Where the store's flights end while no extra page is open.

    /// <summary>Whether the page can't be closed now, as a wheel of fortune while it is turning.</summary>
    protected virtual bool MustStay => false;

    /// <summary>Closes this page and opens the store. Does nothing while <see cref="MustStay"/> is true.</summary>
    public override void OpenStorePage(StorePageID page)
    {
        if (!MustStay)
            base.OpenStorePage(page);
    }

    protected override void OnStoreOpening()
    {
        Node.Hide();
        Scenes.Find<StorePage>(Node)?.PageBefore = Node;
    }

    protected override void Enabled()
    {
        if (Scenes.Find<StorePage>(Node) is not { } store)
            return;
        store.PageBefore = null;
        ShowPurse(); // Before the flights end here: a counter to which coins are still flying isn't updated, and would stay empty until they have arrived.
        foreach ((CollectEffect? flight, Label? counter) in (ReadOnlySpan<(CollectEffect?, Label?)>)
            [
                (store.GoldCoinCollectEffect, GoldCoinCountText), (store.KeyCollectEffect, KeyCountText), (store.HintCollectEffect, HintCountText),
                (store.SkipCollectEffect, SkipCountText), (store.VideoCollectEffect, VideoCountText),
            ])
        {
            if (flight == null || counter == null)
                continue;
            _storeTargets.Add((flight, flight.targetPosition));
            flight.targetPosition = counter.Node.Parent;
        }
    }

    protected override void Disabled()
    {
        foreach ((CollectEffect flight, Node? target) in _storeTargets)
            flight.targetPosition = target;
        _storeTargets.Clear();
    }
}
