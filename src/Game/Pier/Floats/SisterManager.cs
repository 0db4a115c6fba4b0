namespace Quor_Common.Earn_Coins_P5;

/// <summary>
/// The small game Her Sister's Floats: a game of pairs as Patience's Floats, but a mistake turns back all floats, also the pairs that were found.
/// </summary>
public sealed class Manager : Earn_Coins_P1.Manager
{
    protected override void Started()
    {
        isHard = true;
        base.Started();
    }
}
