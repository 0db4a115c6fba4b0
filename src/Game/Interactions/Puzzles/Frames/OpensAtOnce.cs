using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// Lies on a button that opens a puzzle's window from a close-up or panel. Unless the puzzle is solved, presses the button as soon as the player has looked at
/// the view for a moment, and no remark is shown any more: it may explain the puzzle. When the player closes the window that was opened so, the view closes as
/// well, unless the puzzle is solved or something else in the view can be touched.
/// </summary>
public sealed class OpensAtOnce : Component
{
    private const float DelaySeconds = 0.8f;

    // Points of the button at which touches are tested: distances from its middle, in parts of its size. Its picture may have gaps, so one isn't enough.
    private static readonly float[] _testedOffsets = [0, -0.2f, 0.2f];

    /// <summary>The window that the scene has bound to the button; null if there is none.</summary>
    public PuzzleManager? Window =>
        (Node.Get<Button>()?.OnClick as ISceneEvent)?.Authored.Select(static call => call.Target).OfType<PuzzleManager>().FirstOrDefault();

    /// <summary>Whether the puzzle's window will open by itself in a moment.</summary>
    internal bool IsOpening => _opening is { IsRunning: true };

    private bool _hasOpened;
    private Routine? _opening; // Waits until the window can open.

    protected override void Started()
    {
        Window?.ClosePuzzleButton?.OnClick.Add(CloseView);
        Window?.OnPuzzleOpened.Add(StopRoutines); // The window is open, so it mustn't open again if the player closes it at once.
    }

    protected override void Enabled()
    {
        App.Pointer.Pressing += OpenForHint;
        _opening = Run(Open());
    }

    protected override void Disabled() => App.Pointer.Pressing -= OpenForHint;

    /// <summary>
    /// Opens the window at once if the player presses the place where its button for the free hint is about to appear. That lies beside the close-up, which the
    /// touch would otherwise close.
    /// </summary>
    private void OpenForHint()
    {
        if (!IsOpening || Window is not { IsOver: false, FreeHintButton: { } hint } window || Node.Get<Button>() is not { } button
            || App.Pointer.Position is not { } place || !hint.Bounds.Contains(Box.FromUnits(hint.Node.FromScreenToLocal(place))) || !CanOpen(window, button))
            return;
        _hasOpened = true;
        button.Click();
        App.RefreshDisplay();
    }

    private IEnumerator<Wait?> Open()
    {
        if (Node.Get<Button>() is not { } button || Window is not { } window)
            yield break;

        yield return null; // The event that shows the button may also open the window, before Started has bound StopRoutines to that.
        if (window.IsOpen)
            yield break;
        do
        {
            yield return Wait.Seconds(DelaySeconds);
        }
        while (!window.IsOpen && !CanOpen(window, button));

        if (window.IsOpen || window.IsOver)
            yield break;
        _hasOpened = true;
        button.Click();
    }

    private bool CanOpen(PuzzleManager window, Button button) =>
        window.BaseLevelManager.AlphaTextManager is not { IsShowingText: true } && CanBeTouched(button);

    private void CloseView()
    {
        if (!_hasOpened || Window is not { BaseLevelManager: var level })
            return;
        _hasOpened = false;
        if (Window.IsOver)
            return; // The view may show what the solved puzzle has opened.
        (Node? View, Button? Cross)[] open =
        [
            (level.InnerPanelManager?.OpenedInnerPanel?.View, level.InnerPanelManager?.InnerPanelFrame.closeButton),
            (level.ZoomShotManager?.OpenedZoomShot?.View, level.ZoomShotManager?.ZoomShotFramePanel.closeButton),
        ];
        if (Array.Find(open, view => view.View != null && Node.IsWithin(view.View)) is { View: { } own, Cross: { } cross } && !HasOtherTouchables(own))
            cross.Click();
    }

    private bool HasOtherTouchables(Node view) =>
        view.FindAll<Component>().Any(part => part is ITouchable { IsTouchable: true } && part.Node.IsShown && part.Node != Node);

    /// <summary>Whether a touch would reach the button. False while something covers it, or the view is still opening.</summary>
    private bool CanBeTouched(Button button)
    {
        App.RefreshDisplay(); // Objects may have been shown or hidden since the last frame.
        Vector2 size = button.Bounds.Size / Screen.CanvasPerUnit;
        return _testedOffsets.Any(x => _testedOffsets.Any(y => App.Pointer.HandlerAt(button.Middle + new Vector2(x, y) * size) == Node));
    }
}
