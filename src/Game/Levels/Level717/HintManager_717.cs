using Engine;

namespace Quor_Common.Quor_Level_717;

/// <summary>Chooses the next hint in level 717 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_717 : NewBaseHintManager
{
    /// <summary>The button that opens the captains' puzzle.</summary>
    public Node puzzleclkBtn = null!;

    /// <summary>
    /// Id of the hint that leads to a missing end of the ferry's chain: its hook or its eye. Null if none is missing, or if the player has one that can be
    /// fixed to the chain first.
    /// </summary>
    private int? MissingEnd
    {
        get
        {
            if (HasThing(Thing.ChainHook) || HasThing(Thing.ChainEye) || AreDone(Hint.FixHook, Hint.FixEye))
                return null;
            return IsFound(Thing.ChainHook) ? Hint.Mast : Hint.Cabin;
        }
    }

    /// <summary>Offers the next hint in a room. On the deck of the upright ferry, tells first where to use what the player has found.</summary>
    public override void ShowBGHint()
    {
        if (GetCurrentHintInOrder() is not { } next)
            return; // No hint is left, so none may be sold.

        HintIndex = next.UniqueID;
        if (next.UniqueID == Hint.Mast && !IsFound(Thing.SteamWhistle))
            ShowWayTo(Hint.Cabin); // The mast can be used when a whistle was blown, and that is in the cabin.
        else if (BaseLevelManager.CurrentBGIndex != 0 || !IsDone(Hint.Upright))
            base.ShowBGHint();
        else if (IsDone(Hint.Deckchair) && !IsDone(Hint.SeatNinepence))
            Show(Hint.ToChainPost);
        else if (IsFound(Thing.ChainHook) && IsFound(Thing.ChainEye) && IsFound(Thing.LooseChain) && !IsDone(Hint.Chain))
            Show(Hint.Chain);
        else if (IsFound(Thing.SteamWhistle) && !IsDone(Hint.BlowWhistle))
            Show(Hint.ToEngineRoom);
        else if (IsFound(Thing.Telescope) && !IsDone(Hint.LookAcross))
            Show(Hint.ToChainPost);
        else if (next.UniqueID == Hint.Chain && MissingEnd is { } end)
            ShowWayTo(end);
        else
            base.ShowBGHint();
    }

    public override void ShowInnerPanelHint()
    {
        if (SelectedHint?.UniqueID != Hint.Chain)
            base.ShowInnerPanelHint();
        else if (IsFound(Thing.ChainHook) && !IsDone(Hint.FixHook))
            Show(Hint.FixHook);
        else if (IsFound(Thing.ChainEye) && !IsDone(Hint.FixEye))
            Show(Hint.FixEye);
        else if (MissingEnd is { } end)
            ShowWayTo(end);
        else
            base.ShowInnerPanelHint();
    }

    public override void OnShowHintTypeCustom(HintClueObjects currentHint)
    {
        if (currentHint.UniqueID == Hint.Captains)
            PointAt(puzzleclkBtn);
    }

    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.FixHook or Hint.FixEye:
                SelectHint(Hint.Chain);
                break;
            case Hint.Whistle or Hint.ChainHook:
                UpdateCloseUpHint(Hint.Cabin, Hint.Whistle, Hint.ChainHook);
                break;
        }
    }

    /// <summary>Whether the player has found a thing, even if it is used up by now.</summary>
    /// <param name="thing">The thing's id, from <see cref="Thing"/>.</param>
    private bool IsFound(int thing) => BaseLevelManager.InventoryObjectManager?.FindInventoryObject(thing) is { IsAllCollected: true };
}
