using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_732.SG1;

/// <summary>Half a ticket in the puzzle of the torn tickets.</summary>
public sealed class Piece_flip : Component
{
    internal const float HalfTurnSeconds = 0.25f;

    public Flip_manager Flip_Manager = null!;

    /// <summary>Picture of the half's back.</summary>
    public Art aSprite = null!;

    /// <summary>Picture of the half's front.</summary>
    public Art bSprite = null!;

    /// <summary>Number of the ticket. The two halves of a ticket have the same number.</summary>
    public int value;

    /// <summary>Light that is shown while <see cref="isMatched"/> is true.</summary>
    public Node? glowObject;

    private Picture? _image;

    /// <summary>Whether the player has found the other half of the ticket. False again after a mistake.</summary>
    public bool isMatched { get; private set; }

    /// <summary>Whether the half lies face up, or is being turned that way.</summary>
    public bool isFlipped { get; internal set; }

    public void woodPiceClick() => Flip_Manager.Turn(this);

    internal Tween Narrow() => Node.ScaleTo(new Vector2(0, 1), HalfTurnSeconds);

    internal Tween Widen() => Node.ScaleTo(Vector2.One, HalfTurnSeconds);

    /// <summary>Shows the picture for <see cref="isFlipped"/>: front or back.</summary>
    internal void ShowSide() => (_image ??= Node.Get<Picture>())?.Art = isFlipped ? bSprite : aSprite;

    internal void Match() => SetMatched(true);

    internal void Unmatch() => SetMatched(false);

    /// <summary>Puts the half face up and marks it as matched, or the opposite. At once, without a turn.</summary>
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
