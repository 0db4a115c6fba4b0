using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// For the button of a close-up that opens a puzzle's window: whoever looks at the puzzle wants to play it, so it needs no second touch.
/// Nor does the way out: the view closes with the window, unless there is more to touch in it. Then a touch opens the window again.
/// </summary>
public sealed class OpensAtOnce : Component
{
    private const float LookSeconds = 0.8f;

    // Shares of its size, round its middle: between the pieces of a picture, a touch goes through.
    private static readonly float[] _inside = [0, -0.2f, 0.2f];

    public PuzzleManager? Window => (Node.Get<Button>()?.OnClick as ISceneEvent)?.Authored.Select(static call => call.Target).OfType<PuzzleManager>().FirstOrDefault();

    private bool _hasOpened;

    protected override void Started() => Window?.ClosePuzzleButton?.OnClick.Add(LeaveView);

    protected override void Enabled() => Run(Open());

    private IEnumerator<Wait?> Open()
    {
        if (Node.Get<Button>() is not { } button || Window is not { } window)
            yield break;

        do
        {
            yield return Wait.Seconds(LookSeconds);
        }
        while (!window.IsOpen && !CanBeTouched(button));

        if (window.IsOpen || window.IsOver)
            yield break;
        _hasOpened = true;
        button.Click();
    }

    private void LeaveView()
    {
        if (!_hasOpened || Window is not { BaseLevelManager: var level })
            return;
        _hasOpened = false;
        if (Window.IsOver)
            return; // What was solved opens here.
        (Node? View, Button? Cross)[] open =
        [
            (level.InnerPanelManager?.OpenedInnerPanel?.View, level.InnerPanelManager?.InnerPanelFrame.closeButton),
            (level.ZoomShotManager?.OpenedZoomShot?.View, level.ZoomShotManager?.ZoomShotFramePanel.closeButton),
        ];
        if (Array.Find(open, view => view.View != null && Node.IsWithin(view.View)) is { View: { } own, Cross: { } cross } && !HasMore(own))
            cross.Click();
    }

    private bool HasMore(Node view) =>
        view.FindAll<Component>().Any(part => part is ITouchable { IsTouchable: true } && part.Node.IsShown && part.Node != Node);

    /// <summary>Not while something lies over it, or the view is still on its way.</summary>
    private bool CanBeTouched(Button button)
    {
        App.RefreshDisplay(); // What has just come or gone counts.
        Vector2 size = button.Bounds.Size / Screen.CanvasPerUnit;
        return _inside.Any(x => _inside.Any(y => App.Pointer.HandlerAt(button.Middle + new Vector2(x, y) * size) == Node));
    }
}
