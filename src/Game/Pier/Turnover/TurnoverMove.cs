namespace Quor.ExtraPuzzle_2;

/// <summary>A move in Turnover. The solutions of levels are written with these names.</summary>
public enum TurnoverMove
{
    Left, // A quarter counter-clockwise, as the player sees it.
    Right, // A quarter clockwise.
    Flip, // Top and bottom change places.
}
