// Decides which touches show the next line. A touch that comes when a line has only just appeared is ignored: it was meant for the line before, or for the
// room.
using System.Numerics;
using Engine;

namespace Quor_Common;

public sealed partial class DialogueStage
{
    // For how long touches are ignored:
    private const float BetweenLinesSeconds = 0.25f;
    private const float AfterMovementSeconds = 0.8f; // The first line after something that the player has only watched, such as a movement in a cut-scene.
    private const float MinUnexpectedSeconds = 1, MaxUnexpectedSeconds = 1.5f; // The first line of a dialogue that the player may not have expected.
    private const float TimedUnexpectedSeconds = 1; // The same, if the next line comes by itself.
    private const float LettersPerSecond = 25; // How fast players read. Chooses between the minimum and the maximum by the length of the line.

    private const float RestingDistance = 0.5f; // In units. How far the mouse moves at most while the player clicks again and again.
    private const float LongestTap = 1; // In units. If the finger moves further than that while it touches the screen, the touch is a drag.
    private const int OrderAboveBlocker = 2;
    private const float FaintAlpha = 0.3f, BrightenSeconds = 0.15f; // Of the buttons that don't work yet.

    /// <summary>Covers the panel and its buttons while touches are ignored.</summary>
    public LateTouches? TouchBlocker;

    /// <summary>The buttons that lead to the next line. They are faint for as long as the first line of a dialogue ignores touches.</summary>
    public List<Node> Onward = [];

    /// <summary>Button that skips the whole dialogue; null if there is none. It can be pressed as soon as it can be seen.</summary>
    public Node? Skip;

    private bool _isUnexpected; // Whether the next line is the first of a dialogue that has interrupted the player's game.
    private bool _areButtonsFaint;

    /// <summary>
    /// Whether the player may still be tapping through a dialogue that is over: it ended less than a second ago, or the pointer has stayed where it was.
    /// </summary>
    internal static bool MayStillBeTapped => WasJustShown
        || (_lastPointer is { } last && App.Current.Pointer.Position is { } place && Vector2.Distance(last, place) < RestingDistance);

    private bool AcceptsTouches => TouchBlocker is not { IsActive: true };

    /// <summary>Whether the player has just dragged the finger across the dialogue. That was meant for a thing that can't be moved until the dialogue ends.</summary>
    private bool WasDragged => App.Pointer.Lifted is { } finger && Vector2.Distance(finger.Start, finger.Position) > LongestTap;

    /// <summary>
    /// Shows the next line, or ends the dialogue after the last one. Does nothing while a line has only just appeared, or after a drag. Called for touches
    /// anywhere on the screen, and for the keys Space and Enter.
    /// </summary>
    public void Continue()
    {
        if (!AcceptsTouches || WasDragged || IsMeantForBackButton)
            return;
        if (IsPastLineShown)
            ShowHistoryLine(_shownIndex + 1);
        else
            _player?.Continue();
    }

    /// <summary>How many seconds a text that the player may not have expected has to be shown before a touch can be meant for it.</summary>
    internal static float SecondsToNotice(string text) =>
        Math.Clamp(LateTouches.ReactionSeconds + text.Length / LettersPerSecond, MinUnexpectedSeconds, MaxUnexpectedSeconds);

    /// <summary>Called when a dialogue begins.</summary>
    /// <param name="wasAsked">Whether the player has started it by a touch.</param>
    /// <param name="isUnexpected">Whether it interrupts the player's game. The first line then ignores touches for longer, by its length.</param>
    private void IgnoreLateTouches(bool wasAsked, bool isUnexpected)
    {
        bool isExpected = wasAsked || _hiddenInFrame == Time.Frame;
        _isUnexpected = isUnexpected;
        TouchBlocker?.TakeFor(isExpected ? BetweenLinesSeconds
            : _player is { ContinuesByItself: true } ? TimedUnexpectedSeconds : _appearDelay + AfterMovementSeconds);
        _areButtonsFaint = !isExpected;
        foreach (Node button in Onward)
        {
            button.StopTweens();
            button.Alpha = _areButtonsFaint ? FaintAlpha : 1;
        }
    }

    /// <summary>Called when a line appears.</summary>
    private void IgnoreLateTouches(string line)
    {
        TouchBlocker?.TakeFor(_isUnexpected && _player is not { ContinuesByItself: true } ? SecondsToNotice(line) : BetweenLinesSeconds);
        _isUnexpected = false;
    }

    private void UpdateTouches()
    {
        if (_appearDelay > 0)
            TouchBlocker?.TakeFor(BetweenLinesSeconds); // On a slow machine, the delay can be longer than it should be: it is measured in game time.
        if (_currentIndex > _firstOfDialogue && !AcceptsTouches)
            App.Pointer.AcceptSecondClick(); // So that quick clicks lead through all lines, also after a click that came too soon, and at the last line.
        if (_areButtonsFaint && AcceptsTouches)
        {
            _areButtonsFaint = false;
            Onward.ForEach(static button => button.FadeTo(1, BrightenSeconds));
        }

        Skip?.Order = _appearDelay > 0 ? 0 : OrderAboveBlocker;
    }
}
