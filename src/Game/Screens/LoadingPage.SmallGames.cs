using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Small games open on top of the menu, which sleeps meanwhile and is found as it was left.</summary>
public sealed partial class LoadingPage
{
    /// <summary>What the scenes of small games are called, up to their numbers.</summary>
    public const string SmallGame = "Quor_EarnedCoins_P";

    private static string? _openGame;

    public void LoadPuzzleAddressableScene() => _road = Run(LoadSmallGame($"{SmallGame}{UtilityData.dailyPuzzleState}"));

    /// <summary>Closes the small game that lies on the menu.</summary>
    public static void ReleaseloadedScene()
    {
        if (_openGame is not { } scene)
            return;
        _openGame = null;
        App.Current.Time.Scale = 1; // It may have been left while it stood still.
        App.Current.Scenes.Unload(scene);
        App.Current.Scenes.Active.IsAsleep = false;
    }

    private IEnumerator<Wait?> LoadSmallGame(string scene)
    {
        ReleaseloadedScene();
        Trouble?.Hide();
        SceneLoad load = Scenes.LoadOnTop(scene);
        load.Done += EnterSmallGame;
        while (!load.IsDone)
        {
            ShowProgress(PartBeforeScene);
            yield return null;
        }
    }

    private void EnterSmallGame(SceneLoad load)
    {
        if (load.HasFailed)
        {
            ShowTrouble();
            return;
        }

        Node.Hide();
        Scenes.Active.IsAsleep = true;
        _openGame = load.Name;
    }
}
