using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_732.SG1;

/// <summary>Half a ticket.</summary>
public sealed class Piece_flip : Component
{
    internal const float HalfTurn = 0.25f;

    public Flip_manager Flip_Manager = null!;

    /// <summary>Its back.</summary>
    public Art aSprite = null!;

    /// <summary>Its front.</summary>
    public Art bSprite = null!;

    /// <summary>Both halves of a ticket have the same.</summary>
    public int value;

    /// <summary>Shown while it lies beside its other half.</summary>
    public Node? glowObject;

    private Picture? _image;

    /// <summary>Its other half was found.</summary>
    public bool isMatched { get; private set; }

    /// <summary>Its front is up, or will be in a moment.</summary>
    public bool isFlipped { get; internal set; }

    public void woodPiceClick() => Flip_Manager.Turn(this);

    internal Tween Narrow() => Node.ScaleTo(new Vector2(0, 1), HalfTurn);

    internal Tween Widen() => Node.ScaleTo(Vector2.One, HalfTurn);

    internal void ShowSide() => (_image ??= Node.Get<Picture>())?.Art = isFlipped ? bSprite : aSprite;

    internal void Match() => SetMatched(true);

    internal void Unmatch() => SetMatched(false);

    /// <summary>At once, without a turn.</summary>
    internal void Lie(bool isOpen)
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
