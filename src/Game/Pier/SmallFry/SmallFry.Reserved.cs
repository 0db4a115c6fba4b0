namespace Quor_Common.ExtraHex;

public sealed partial class Manager
{
    public void canplay(bool can) => canPlay = can;
}
