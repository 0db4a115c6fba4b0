using Engine;

namespace Korb_Mirel;

/// <summary>Deletes the current level's files as soon as this is shown, and loads the level again a second later, which downloads it anew.</summary>
public sealed class ReloadAssets : Component
{
    public LoadingPage? loadingPage;

    private static DataManager Hub => DataManager.Instance;

    protected override void Started()
    {
        Hub.DeleteFiles(Hub.gameData.CurrentLevel);
        Later(1, () => loadingPage!.Load(Hub.gameData.CurrentLevel));
    }
}
