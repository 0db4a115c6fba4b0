using Engine;

namespace Quor_Common;

/// <summary>
/// A button on a puzzle's board. It shrinks for a moment when it is pressed. While <see cref="CanPress"/> is false, it ignores touches; but if that is only
/// because something is moving, they are repeated afterwards.
/// </summary>
public abstract class PuzzleButton : Button
{
    private const float PressSeconds = 0.25f;
    private const float PressedScale = 0.9f;

    private Tween? _press;

    protected PuzzleButton() => Sound = null; // The board makes the sound.

    public override bool IsTouchable => base.IsTouchable && CanPress;

    /// <summary>Whether the button is still shrinking or growing back after it was pressed.</summary>
    public bool isMoving => _press is { IsRunning: true };

    /// <summary>The puzzle to which this button belongs.</summary>
    protected abstract LevelPuzzle Puzzle { get; }

    protected virtual bool CanPress => Puzzle.IsTouchable;

    /// <summary>Whether a press does nothing now, and isn't repeated later either.</summary>
    protected virtual bool IgnoresPress => false;

    protected override void Created() => OnClick.Add(TryPress);

    protected abstract void Press();

    private void TryPress()
    {
        if (IgnoresPress || !Puzzle.AcceptsTouch(TryPress) || !CanPress)
            return;
        Press();
        if (!isMoving)
            _press = Node.ScaleTo(PressedScale, PressSeconds).Then(() => _press = Node.ScaleTo(1, PressSeconds));
    }
}
