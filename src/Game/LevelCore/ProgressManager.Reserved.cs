namespace Quor_Common;

public sealed partial class ProgressManager
{
    public float ProgressBarValue => progressValue;

    public void Debug_SetProgressPercent() => SetProgressPercent();
}
