namespace Quor_Common.Quor_Level_735;

/// <summary>A place on the soapy floor in the puzzle of the last act. One piece can lie there, such as a glove.</summary>
public sealed class Points : BoardPlace<Points>
{
    /// <summary>The half of a pair, such as a glove, that lies here; null if the place is free.</summary>
    public Pieces? currentPiece { get; internal set; }

    public bool isFull => currentPiece != null;
}
