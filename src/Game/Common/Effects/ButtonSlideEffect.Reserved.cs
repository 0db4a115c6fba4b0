using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>A button that waits beside the screen and slides in.</summary>
public sealed class ButtonSlideEffect : Component
{
    public int leftMoveDistance = -1000; // In canvas units.
    public int rightMoveDistance = 1000;
    public bool isright;

    private Vector2 Way => new((isright ? rightMoveDistance : leftMoveDistance) / Screen.CanvasPerUnit, 0);

    /// <summary>Puts it outside; it comes back after three seconds if it is shown by then.</summary>
    public void EffectStart()
    {
        Node.Position += Way;
        Later(3, () =>
        {
            if (Node.IsShown)
                Node.MoveTo(Node.Position - Way, 2, Ease.Linear);
        });
    }
}
