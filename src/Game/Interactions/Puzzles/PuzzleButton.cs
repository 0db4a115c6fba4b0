using Engine;

namespace Quor_Common;

/// <summary>A button on a puzzle's board. It shrinks for a moment when it is pressed, and ignores touches while <see cref="CanPress"/> is false.</summary>
public abstract class PuzzleButton : Button
{
    private const float PressSeconds = 0.25f;
    private const float PressedScale = 0.9f;

    private Tween? _press;

    protected PuzzleButton() => Sound = null; // The board makes the sound.

    public override bool IsTouchable => base.IsTouchable && CanPress;

    /// <summary>Whether the button is still shrinking or growing back after it was pressed.</summary>
    public bool isMoving => _press is { IsRunning: true };

    protected abstract bool CanPress { get; }

    protected override void Created() => OnClick.Add(() =>
    {
        if (!CanPress)
            return;
        Press();
        if (!isMoving)
            _press = Node.ScaleTo(PressedScale, PressSeconds).Then(() => _press = Node.ScaleTo(1, PressSeconds));
    });

    protected abstract void Press();
}
