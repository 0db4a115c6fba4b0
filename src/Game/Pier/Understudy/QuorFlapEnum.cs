namespace Quor_Common.Earn_Coins_P6;

/// <summary>What an object in the small game Understudy Flies is: the monkey that the player steers, or a kind of scenery.</summary>
public enum QuorFlapEnum
{
    player,

    /// <summary>A piece of scenery with three paper stars to collect, and few obstacles. Touching an obstacle ends the flight.</summary>
    coin,

    /// <summary>
    /// A piece of scenery with four narrow gaps to fly through and a paper star in the last, or the floor or ceiling of the stage. Touching anything but the
    /// star ends the flight.
    /// </summary>
    obstacle,
}
