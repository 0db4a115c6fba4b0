namespace Quor_Common.Quor_Extra_3;

public sealed partial class Manager
{
    public void canPLay(bool isOn) => canPlay = isOn;
}
