namespace Quor_Common;

public sealed partial class SpotDifferenceManager
{
    public void Debug_OpenSpotDiffForTesting() => SetWindow(true);

    public void Debug_CloseSpotDiffForTesting() => SetWindow(false);
}
