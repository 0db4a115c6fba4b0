using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>What friends have sent: first presents, then wishes. It changes while it is shown.</summary>
public sealed class SharedItemList : Component
{
    private const float Patience = 10; // Seconds for an answer.

    /// <summary>Copied for each.</summary>
    public Node? SharedItem, RequestItem;

    /// <summary>Where the rows go.</summary>
    public Node? Rows;

    /// <summary>Shown while the harbour is asked, and if nothing has come.</summary>
    public Node? LoadingAnimation, LoadingStatus;

    private readonly List<Node> _shown = [];
    private IReadOnlyList<SharingData>? _presents, _wishes;
    private IDisposable? _ofPresents, _ofWishes;

    /// <summary>Begins anew.</summary>
    public void RefreshList()
    {
        Stop();
        LoadingStatus?.Hide();
        LoadingAnimation?.Show();
        _ofPresents = SharingManager.ListenToShares(presents => Show(_presents = presents, _wishes));
        _ofWishes = SharingManager.ListenToRequests(wishes => Show(_presents, _wishes = wishes));
        Later(UtilityClass.IsHarbourThere() ? Patience : 0, GiveUp);
    }

    protected override void Enabled() => RefreshList();

    protected override void Disabled() => Stop();

    private void Stop()
    {
        CancelCalls(GiveUp);
        _ofPresents?.Dispose();
        _ofWishes?.Dispose();
        _ofPresents = _ofWishes = null;
        _presents = _wishes = null;
    }

    /// <summary>Nobody answers: what there is stays.</summary>
    private void GiveUp()
    {
        LoadingAnimation?.Hide();
        LoadingStatus?.IsOn = _shown.Count == 0;
    }

    private void Show(IReadOnlyList<SharingData>? presents, IReadOnlyList<SharingData>? wishes)
    {
        if (presents == null || wishes == null || !this.Exists())
            return;
        CancelCalls(GiveUp);
        foreach (Node row in _shown)
        {
            row.Hide();
            row.Destroy();
        }

        _shown.Clear();
        _shown.AddRange(presents.Select(present => Add(SharedItem!, present)));
        _shown.AddRange(wishes.Select(wish => Add(RequestItem!, wish)));
        GiveUp();
    }

    private Node Add(Node row, SharingData data)
    {
        Node node = row.Copy(Rows);
        node.Get<SharingRow>()!.Init(data);
        node.Show();
        return node;
    }
}
