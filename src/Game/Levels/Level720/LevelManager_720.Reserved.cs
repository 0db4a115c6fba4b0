namespace Quor_Common.Quor_Level_720;

public sealed partial class LevelManager_720
{
    /// <summary>The last cut-scene by its other name.</summary>
    public void SecondCutSceneStarted()
    {
        SaveFlag("SecondCutSceneEnded");
        PlayEnding(Ending, skip: skips[Ending]);
    }
}
