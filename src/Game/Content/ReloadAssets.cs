using Engine;

namespace Korb_Mirel;

/// <summary>
/// Repairs the current level: as soon as this object is shown, its downloaded files are deleted, and a second later the level loads again, which downloads them
/// anew.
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
