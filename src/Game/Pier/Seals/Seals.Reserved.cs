namespace Quor_Common.Quor_Extra_3;

public sealed partial class Manager
{
    /// <summary>
    /// Sets whether the player can play. Not for pauses: a dumpling that is due meanwhile never falls, and neither do those after it. To pause, set
    /// <c>Time.Scale</c> to 0.
    /// </summary>
    public void canPLay(bool isOn) => canPlay = isOn;
}
