// Hints that are explained first, with a text and a picture in a window: see HintOrderConfiguration.
using System.Numerics;
using Engine;

namespace Quor_Common;

public partial class BaseHintManager
{
    private const float StartScale = 0.1f;

    /// <summary>
    /// Opens the window that explains a hint. <see cref="ShowPopUpHintText"/> and <see cref="ShowPopUpImageSprite"/> must show the explanation already.
    /// </summary>
    public void ShowHintPopupAnimation()
    {
        if (ShowPopUpHintGameObject is not { } popUp)
            return;
        popUp.Show();
        popUp.StopTweens();
        popUp.Scale = Vector2.One;
        if (!IsTranstion)
            return;
        AudioManager?.StartPlayingAudio(1);
        popUp.Scale = new Vector2(StartScale);
        popUp.WorldPosition = HintButton?.Node.WorldPosition ?? Vector2.Zero;
        popUp.MoveToWorld(Vector2.Zero, MovingDuration);
        popUp.ScaleTo(1, MovingDuration);
    }

    /// <summary>Closes the window that explains a hint by a text and a picture.</summary>
    public void DeactivateHintDisplay()
    {
        if (!IsTranstion || ShowPopUpHintGameObject is not { } popUp)
        {
            EndPopUp();
            return;
        }

        AudioManager?.StartPlayingAudio(2);
        popUp.StopTweens();
        popUp.ScaleTo(0, MovingDuration);
        popUp.MoveToWorld(HintButton?.Node.WorldPosition ?? Vector2.Zero, MovingDuration).Then(EndPopUp);
    }

    private void EndPopUp()
    {
        ShowPopUpHintGameObject?.Hide();
        InterChangePopUpCanvas?.Hide();
        PreviousHint = null;
        IsShowingHint = IsNewHint = false;
        NewHintIndex = 0;
    }

    /// <summary>
    /// Offers the hint's first explanation that is still needed. None is needed when its <see cref="HintOrderConfiguration.CheckHintID"/> is done, or when the
    /// player has been where its <see cref="HintOrderConfiguration.RedirectID"/> leads or has paid to be led there.
    /// </summary>
    /// <returns>False if no explanation is needed.</returns>
    private bool TryExplain(HintClueObjects hint)
    {
        foreach (int index in IsAlternateHint ? hint.HintOrderConfigShowingID : [])
        {
            if (dynamicOrderList.ElementAtOrDefault(index) is not { } order || GetHintClueObject(order.CheckHintID) is not { IsCompleted: false }
                || GetHintClueObject(order.RedirectID) is not { IsOpenedZS: false, IsShown: false } first)
                continue;
            PreviousHint = hint;
            IsNewHint = true;
            NewHintIndex = index;
            ShowPopUpHint(first);
            return true;
        }

        return false;
    }

    /// <summary>Shows the window with an explanation. If that was shown before, points at a button in the scene instead.</summary>
    /// <param name="hint">The hint to whose button it points: the one that <see cref="HintOrderConfiguration.RedirectID"/> names.</param>
    /// <param name="order">The explanation. It also knows whether it was shown before.</param>
    private void ShowExplainedHint(HintClueObjects hint, HintOrderConfiguration order)
    {
        IsNewHint = false;
        if (order.HintInterchangeId == -1)
        {
            SetStage(order, 0);
            InterChangePopUpCanvas?.Show();
            ShowTextHintGameObject?.Show();
            ShowImageHintGameObject?.Show();
            ShowPopUpHintText?.LocalizationKey = order.ShowHintMessage;
            ShowPopUpImageSprite?.Art = order.HintGuideImage;
            ShowHintPopupAnimation();
            return;
        }

        SetShown(hint);
        _nextInside.Clear(); // So that FirstInside looks again: hints behind this button no longer need the explanation.
        if (FirstInside(hint) is { } first)
            SetShown(first); // The player has paid for the way, and needn't pay again for the first hint behind it.
        IsRedirect = true;
        ChangeBGIfNeeded(hint);
        if (order.HintInterchangeId == 0)
            SetStage(order, 1);
        OnShowHintTypeBG(hint);
    }

    /// <summary>Sets and saves how far the player has got with the explanation of a hint.</summary>
    /// <param name="stage">0: its text and picture were shown; 1: a button in the scene was pointed at, too.</param>
    private void SetStage(HintOrderConfiguration order, int stage)
    {
        order.HintInterchangeId = stage;
        AddHintInterCustomHintHints(NewHintIndex, stage);
    }
}
