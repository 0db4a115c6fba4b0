using Engine;

namespace Korb_Mirel;

/// <summary>Throws away what is here of the current level, and goes back into it: so it is fetched anew.</summary>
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
