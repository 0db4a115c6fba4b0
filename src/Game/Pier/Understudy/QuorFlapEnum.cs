namespace Quor_Common.Earn_Coins_P6;

/// <summary>What an object in Understudy Flies is: see <see cref="QuorFlapIdentity"/>.</summary>
public enum QuorFlapEnum
{
    player,

    /// <summary>A piece of scenery with three paper stars to collect, and few obstacles. Touching an obstacle ends the flight.</summary>
    coin,

    /// <summary>A piece of scenery with four narrow gaps to fly through, or the floor or ceiling of the stage. Touching it ends the flight.</summary>
    obstacle,
}
