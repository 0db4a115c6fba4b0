namespace Quor_Common.Earn_Coins_P6;

/// <summary>What an object in Understudy Flies is: see <see cref="QuorFlapIdentity"/>.</summary>
public enum QuorFlapEnum
{
    player,

    /// <summary>A piece of scenery with three paper stars and few obstacles.</summary>
    coin,

    /// <summary>A piece of scenery with four narrow gaps. Also the floor and the ceiling of the stage.</summary>
    obstacle,
}
