using Engine;

namespace Quor_Common;

/// <summary>A piece of a <see cref="SlidingBoard"/>.</summary>
public abstract class SlidingPiece : Component
{
    /// <summary>The place where the piece is, as an index in <see cref="SlidingBoard.grids"/>. The scene sets the one where it starts.</summary>
    public int curPos;

    /// <summary>The place where the piece starts, as an index in <see cref="SlidingBoard.grids"/>. The board copies it from <see cref="curPos"/>.</summary>
    public int StartPlace { get; internal set; }

    /// <summary>How fast the piece slides, in units per second.</summary>
    public virtual float Speed => 5;

    /// <summary>
    /// Starts the next slide if the piece is on a longer way. Called at the end of each slide, so that nothing else can begin to move in between.
    /// </summary>
    internal virtual void GoOn() { }

    internal virtual void CancelDrag() { }
}
