using Engine;

namespace Quor_Common;

/// <summary>A piece of a <see cref="SlidingBoard"/>.</summary>
public abstract class SlidingPiece : Component
{
    /// <summary>Number of the place where the piece is. The scene sets the one where it starts.</summary>
    public int curPos;

    /// <summary>Number of the place where the piece starts. Set by the board, because a piece that is still hidden can't do it.</summary>
    public int StartPlace { get; internal set; }

    /// <summary>How fast the piece slides, in units per second.</summary>
    public virtual float Speed => 5;

    internal virtual void CancelDrag() { }
}
