namespace Quor_Common.Earn_Coins_P1;

public sealed partial class Point
{
    /// <summary>Turns the float face down. The print of its picture on its back fades in the usual time.</summary>
    public void RotateReset() => RotateReset(PrintSeconds);
}
