using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_732.SG1;

/// <summary>Half a ticket in the puzzle of the torn tickets.</summary>
public sealed class Piece_flip : Component
{
    internal const float HalfTurnSeconds = 0.25f;

    public Flip_manager Flip_Manager = null!;

    /// <summary>Picture of this half ticket's back.</summary>
    public Art aSprite = null!;

    /// <summary>Picture of this half ticket's front.</summary>
    public Art bSprite = null!;

    /// <summary>Number of the ticket to which this half belongs. The two halves of a ticket have the same number.</summary>
    public int value;

    /// <summary>Light on this half ticket, shown while <see cref="isMatched"/> is true.</summary>
    public Node? glowObject;

    private Picture? _image;

    /// <summary>Whether the player has found the other half of the ticket. False again after a mistake.</summary>
    public bool isMatched { get; private set; }

    /// <summary>Whether this half ticket lies face up, or is being turned that way.</summary>
    public bool isFlipped { get; internal set; }

    public void woodPiceClick() => Flip_Manager.Turn(this);

    internal Tween Narrow() => Node.ScaleTo(new Vector2(0, 1), HalfTurnSeconds);

    internal Tween Widen() => Node.ScaleTo(Vector2.One, HalfTurnSeconds);

    /// <summary>Shows this half ticket's front if <see cref="isFlipped"/> is true, or else its back.</summary>
    internal void ShowSide() => (_image ??= Node.Get<Picture>())?.Art = isFlipped ? bSprite : aSprite;

    internal void Match() => SetMatched(true);

    internal void Unmatch() => SetMatched(false);

    /// <summary>Puts this half ticket face up and marks it as matched, or the opposite. At once, without a turn.</summary>
    internal void SetOpen(bool isOpen)
    {
        isFlipped = isOpen;
        Node.Scale = Vector2.One;
        ShowSide();
        SetMatched(isOpen);
    }

    private void SetMatched(bool value)
    {
        isMatched = value;
        glowObject?.IsOn = value;
    }
}
