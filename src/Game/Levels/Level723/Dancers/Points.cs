namespace Quor_Common.Quor_Level_723;

/// <summary>A square of a toy stage.</summary>
public sealed class Points : BoardPlace<Points>
{
    /// <summary>The dancer's last place.</summary>
    public bool isCrt;

    /// <summary>A trapdoor.</summary>
    public bool isWrong;
}
