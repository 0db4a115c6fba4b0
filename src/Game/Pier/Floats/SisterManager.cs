namespace Quor_Common.Earn_Coins_P5;

/// <summary>Her sister's floats: the same, with less patience.</summary>
public sealed class Manager : Earn_Coins_P1.Manager
{
    protected override void Started()
    {
        isHard = true;
        base.Started();
    }
}
