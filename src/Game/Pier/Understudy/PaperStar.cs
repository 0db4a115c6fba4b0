using Engine;

namespace Quor_Common.Earn_Coins_P6;

/// <summary>Marks a paper star in Understudy Flies. The player wins a star when the flying monkey touches it.</summary>
public sealed class PaperStar : Component;
