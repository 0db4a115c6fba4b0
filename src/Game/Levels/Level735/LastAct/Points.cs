namespace Quor_Common.Quor_Level_735;

/// <summary>A place on the floor.</summary>
public sealed class Points : BoardPlace<Points>
{
    /// <summary>Who stands here.</summary>
    public Pieces? currentPiece { get; internal set; }

    public bool isFull => currentPiece != null;
}
