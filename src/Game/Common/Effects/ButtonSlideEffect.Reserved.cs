using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>A button that waits beside the screen and slides in.</summary>
public sealed class ButtonSlideEffect : Component
{
    public int leftMoveDistance = -1000; // In canvas units.
    public int rightMoveDistance = 1000;
    public bool isright;

    private Vector2 Offset => new((isright ? rightMoveDistance : leftMoveDistance) / Screen.CanvasPerUnit, 0);

    /// <summary>Moves the button off the screen. Three seconds later it slides in, if it is shown by then.</summary>
    public void EffectStart()
    {
        Node.Position += Offset;
        Later(3, () =>
        {
            if (Node.IsShown)
                Node.MoveTo(Node.Position - Offset, 2, Ease.Linear);
        });
    }
}
