namespace Quor.ExtraPuzzle_2;

/// <summary>What can be done to the tray. Solutions are written with the first letters.</summary>
public enum TurnoverMove
{
    Left, // Counter-clockwise, as the player sees it.
    Right,
    Flip,
}
