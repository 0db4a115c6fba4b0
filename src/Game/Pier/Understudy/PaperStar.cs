using Engine;

namespace Quor_Common.Earn_Coins_P6;

/// <summary>Hangs on a string, and is worth a real one.</summary>
public sealed class PaperStar : Component;
