namespace Quor_Common.Quor_Level_723;

/// <summary>A square of one of the two toy stages in the puzzle with the dancers (<see cref="Manager"/>).</summary>
public sealed class Points : BoardPlace<Points>
{
    /// <summary>Whether this is the star where the stage's dancer has to get.</summary>
    public bool isCrt;

    /// <summary>Whether this is a trapdoor.</summary>
    public bool isWrong;
}
