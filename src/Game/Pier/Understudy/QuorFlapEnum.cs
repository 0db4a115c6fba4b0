namespace Quor_Common.Earn_Coins_P6;

public enum QuorFlapEnum
{
    player,

    /// <summary>An act with three stars, and little in the way.</summary>
    coin,

    /// <summary>An act of narrow places.</summary>
    obstacle,
}
