using Engine;

namespace Quor_Common;

// While a step is played or a thing flies into the inventory, no hint can be shown. If the player presses the hint button then, the hint comes afterwards.
public partial class BaseHintManager
{
    private (double Time, bool WasNextFree)? _earlyRequest; // Null if there is none to answer.
    private double _freeFrom;

    /// <summary>
    /// Called each frame. Gives the hint for which the player has asked too early, as soon as hints are possible again. Drops the request if the player has
    /// touched something else since then, or would now pay without a question for a hint that the button called free.
    /// </summary>
    private void AnswerEarlyRequest()
    {
        if (!BaseLevelManager.CanShowHint)
            _freeFrom = Time.RealNow + EarlyTaps.FreeSeconds;
        if (_earlyRequest is not { } request)
            return;
        if (Time.RealNow > request.Time + EarlyTaps.MaxSeconds || (Time.RealNow > request.Time && App.Pointer.WasPressed))
        {
            _earlyRequest = null;
        }
        else if (Time.RealNow >= _freeFrom)
        {
            _earlyRequest = null;
            bool costsMoreNow = request.WasNextFree && !IsNextFree;
            if (IsHintButtonOnTop() && !(costsMoreNow && BaseLevelManager.MainContainerLevelManager?.GameManager is { SellsHintsUnasked: true }))
                OnClickHintButton();
        }
    }

    /// <summary>Whether the player could press the hint button now: it is shown, and nothing covers it.</summary>
    private bool IsHintButtonOnTop() =>
        HintButton?.Node is { IsShown: true } button && App.Pointer.At(button.ToScreen(button.WorldPosition))?.IsWithin(button) == true;
}
