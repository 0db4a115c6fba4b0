namespace Quor_Common.Earn_Coins_P1;

public sealed partial class Point
{
    public void RotateReset() => RotateReset(PrintSeconds);
}
