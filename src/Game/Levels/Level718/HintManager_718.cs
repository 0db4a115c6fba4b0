namespace Quor_Common.Quor_Level_718;

/// <summary>Chooses the next hint in level 718 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_718 : NewBaseHintManager
{
    /// <summary>
    /// Offers the next hint in a room. If that is to push the pot off the steam pipe, leads first to what the player has left undone in the first room.
    /// </summary>
    public override void ShowBGHint()
    {
        if (GetCurrentHintInOrder() is not { } next)
            return; // No hint is left, so none may be sold.
        if (next.UniqueID != Hint.Pot)
            base.ShowBGHint();
        else if (!IsDone(Hint.Lid) || !(IsDone(Hint.Coat) || IsDone(Hint.Button)))
            Show(Hint.ToSteps);
        else if (!IsDone(Hint.Paddle))
            Show(Hint.Paddle);
        else
            base.ShowBGHint();
    }

    /// <summary>
    /// Lets the hint button go on with what is left to do in a close-up, when the player has done one of several things there, with or without a hint.
    /// </summary>
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.Penny or Hint.Button:
                UpdateCloseUpHint(Hint.Coat, Hint.Penny, Hint.Button);
                break;
            case Hint.Pay:
                SelectHint(Hint.Ninepence);
                break;
            case Hint.WindowSeen:
                SelectHint(Hint.Window);
                break;
            case Hint.Beads:
                SelectHint(Hint.Tray);
                break;
            case Hint.RibbonSeen:
                SelectHint(Hint.Ribbon);
                break;
        }
    }
}
