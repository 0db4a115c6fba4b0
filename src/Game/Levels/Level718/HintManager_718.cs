namespace Quor_Common.Quor_Level_718;

/// <summary>Chooses the next hint in the dyehouse where the order of the list alone would mislead. Hints are called as in hints.scene.</summary>
public sealed class HintManager_718 : NewBaseHintManager
{
    /// <summary>Whoever stands before the vats with empty hands is sent back to the steps.</summary>
    public override void ShowBGHint()
    {
        if (GetCurrentHintInOrder() is not { } next)
            return; // All is done here: nothing to show, nothing to pay.
        if (next.UniqueID != Hint.Pot)
            base.ShowBGHint();
        else if (!IsDone(Hint.Lid) || !(IsDone(Hint.Coat) || IsDone(Hint.Button)))
            Show(Hint.ToSteps);
        else if (!IsDone(Hint.Paddle))
            Show(Hint.Paddle);
        else
            base.ShowBGHint();
    }

    /// <summary>What a close-up holds is found; the next hint starts from the close-up itself.</summary>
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
