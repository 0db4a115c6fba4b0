using Engine;

namespace Quor_Common.Quor_Level_717;

/// <summary>Chooses the next hint where the order of the list alone would mislead. Hints are called as in hints.scene.</summary>
public sealed class HintManager_717 : NewBaseHintManager
{
    /// <summary>Opens the window with the crates.</summary>
    public Node puzzleclkBtn = null!;

    /// <summary>Leads to an end of the chain that is still to be found. None as long as another one waits to be fixed.</summary>
    private int? MissingEnd
    {
        get
        {
            if (HasThing(Thing.ChainHook) || HasThing(Thing.ChainEye) || AreDone(Hint.FixHook, Hint.FixEye))
                return null;
            return IsFound(Thing.ChainHook) ? Hint.Mast : IsCabinGrey ? Hint.Steps : Hint.Cabin;
        }
    }

    /// <summary>Nobody has seen the steps in the mud yet, so the cabin's wheels don't turn.</summary>
    private bool IsCabinGrey => GetHintClueObject(Hint.CabinLock) is { Lock.Wheels: { IsAllCluesViewed: false, IsCompleted: false } };

    /// <summary>Once the ferry stands, what the player carries comes first.</summary>
    public override void ShowBGHint()
    {
        if (GetCurrentHintInOrder() is not { } next)
            return; // All is done here: nothing to show, nothing to pay.

        HintIndex = next.UniqueID;
        if (next.UniqueID == Hint.Mast && !IsFound(Thing.SteamWhistle) && IsCabinGrey)
            ShowWayTo(Hint.Steps); // The whistle for the man at the mast lies in the cabin.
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
        else if (next.UniqueID == Hint.Cabin && IsCabinGrey)
            ShowWayTo(Hint.Steps);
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

    /// <summary>The player has it, or has used it already.</summary>
    private bool IsFound(int thing) => BaseLevelManager.InventoryObjectManager?.FindInventoryObject(thing) is { IsAllCollected: true };
}
