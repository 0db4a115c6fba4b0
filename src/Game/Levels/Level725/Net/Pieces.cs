using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>A knot of the net.</summary>
public sealed class Pieces : BoardPlace<Pieces>
{
    private const float Turned = 180;

    /// <summary>Undone.</summary>
    public Node _1 = null!;

    /// <summary>Tied.</summary>
    public Node _2 = null!;

    public bool isFill { get; internal set; }

    internal Tween TurnOver(float seconds) => Node.Change(Node.Turns.Y, Turned, seconds, angle =>
    {
        Node.Turns = new Vector3(0, angle, 0);
        Look(angle >= Turned / 2);
    });

    internal void Put(bool isTied)
    {
        isFill = isTied;
        Node.Turns = new Vector3(0, isTied ? Turned : 0, 0);
        Look(isTied);
    }

    private void Look(bool isTied)
    {
        _1.IsOn = !isTied;
        _2.IsOn = isTied;
    }
}
