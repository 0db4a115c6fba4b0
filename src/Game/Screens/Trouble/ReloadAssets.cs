using Engine;

namespace Korb_Mirel;

/// <summary>
/// Repairs the current level when this object is shown for the first time: deletes the level's downloaded files, and a second later loads the level again,
/// which downloads them anew.
/// </summary>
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
