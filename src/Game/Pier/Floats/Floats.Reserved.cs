namespace Quor_Common.Earn_Coins_P1;

public sealed partial class Point
{
    /// <summary>Turns the float back, with the usual time for its print.</summary>
    public void RotateReset() => RotateReset(PrintSeconds);
}
