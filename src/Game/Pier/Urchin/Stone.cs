namespace Quor_Common.Earned_Coins.P11;

/// <summary>What lies in a cell of the urchin's board. Its groove joins the sides that are named.</summary>
[Flags]
public enum Stone
{
    Gap = 0,
    North = 1,
    East = 2,
    South = 4,
    West = 8,
    Sides = North | East | South | West,
    Start = 16,
    Goal = 32,
    Starfish = 64,
    Turns = 128, // When it is tapped.
    Stuck = 256, // Can't slide.
}
