using Engine;

namespace Quor_Common;

/// <summary>A piece of a <see cref="SlidingBoard"/>.</summary>
public abstract class SlidingPiece : Component
{
    /// <summary>The number of its place; in the scene, that where it starts.</summary>
    public int curPos;

    /// <summary>Noted by the board: a hidden piece doesn't live yet.</summary>
    public int StartPlace { get; internal set; }

    /// <summary>In units per second.</summary>
    public virtual float Speed => 5;

    internal virtual void CancelDrag() { }
}
