namespace Quor_Common.Quor_Level_723;

/// <summary>A square of one of the two toy stages in the puzzle with the dancers (<see cref="Manager"/>).</summary>
public sealed class Points : BoardPlace<Points>
{
    /// <summary>Whether this square is the star on which its stage's dancer has to end.</summary>
    public bool isCrt;

    /// <summary>Whether this square is a trapdoor. If a dancer steps on it, both dancers begin again.</summary>
    public bool isWrong;
}
