namespace Quor_Common.Earned_Coins.P11;

/// <summary>
/// What lies in a cell of the board of Urchin Home. A stone has a groove, which joins two sides of the cell or, at the start and the goal, begins at one.
/// A rock has no sides, only <see cref="Stuck"/>.
/// </summary>
[Flags]
public enum Stone
{
    Gap = 0, // Nothing lies there.
    North = 1,
    East = 2,
    South = 4,
    West = 8,
    Sides = North | East | South | West,
    Start = 16, // The urchin waits here.
    Goal = 32, // The urchin's pool.
    Starfish = 64,
    Turns = 128, // By a quarter when it is tapped.
    Stuck = 256, // The stone can't slide.
}
