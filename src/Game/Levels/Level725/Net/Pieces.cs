using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>A knot in the puzzle with the torn net (<see cref="Manager"/>).</summary>
public sealed class Pieces : BoardPlace<Pieces>
{
    private const float TiedAngle = 180; // When a knot is tied, it turns over like a card.

    /// <summary>Picture of this knot while it is undone.</summary>
    public Node _1 = null!;

    /// <summary>Picture of this knot once it is tied.</summary>
    public Node _2 = null!;

    /// <summary>Whether this knot is tied.</summary>
    public bool isFill { get; internal set; }

    /// <summary>Shows how this knot of the net gets tied: it turns over like a card. Doesn't set <see cref="isFill"/>, so the caller has to.</summary>
    internal Tween TurnOver(float seconds) => Node.Change(Node.Turns.Y, TiedAngle, seconds, angle =>
    {
        Node.Turns = new Vector3(0, angle, 0);
        ShowPicture(angle >= TiedAngle / 2);
    });

    /// <summary>Ties or undoes this knot at once.</summary>
    internal void SetTied(bool isTied)
    {
        isFill = isTied;
        Node.Turns = new Vector3(0, isTied ? TiedAngle : 0, 0);
        ShowPicture(isTied);
    }

    private void ShowPicture(bool isTied)
    {
        _1.IsOn = !isTied;
        _2.IsOn = isTied;
    }
}
