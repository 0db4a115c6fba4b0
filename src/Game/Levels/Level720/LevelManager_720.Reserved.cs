namespace Quor_Common.Quor_Level_720;

public sealed partial class LevelManager_720
{
    /// <summary>Starts the last cut-scene like <see cref="FinalCutSceneStarted"/>, but saves another flag.</summary>
    public void SecondCutSceneStarted()
    {
        SaveFlag("SecondCutSceneEnded");
        PlayEnding(Ending, skip: skips[Ending]);
    }
}
