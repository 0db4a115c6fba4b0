using System.Numerics;
using Engine;
using Zeph;

namespace Korb_Mirel;

// Small games open in a scene on top of the menu, which sleeps meanwhile and goes on as it was left.
public sealed partial class LoadingPage
{
    /// <summary>Beginning of the small games' scene names; the game's number follows.</summary>
    public const string SmallGamePrefix = "Quor_EarnedCoins_P";

    private const float LanternSeconds = 0.35f;

    private static string? _openGame;

    /// <summary>
    /// PierLantern is a light that grows over the screen while a small game opens, in place of the loading picture and its progress bar (Bar).
    /// </summary>
    public Node? PierLantern, Bar;

    /// <summary>Opens the small game whose number is in <see cref="UtilityData.dailyPuzzleState"/>.</summary>
    public void LoadPuzzleAddressableScene()
    {
        _loading = Run(LoadSmallGame($"{SmallGamePrefix}{UtilityData.dailyPuzzleState}"));
        UtilityClass.AnalyticsDailyPuzzle();
    }

    /// <summary>Opens a scene on top of the menu as if it were a small game, such as the level editor. Does nothing while something is loading.</summary>
    public void OpenOnPier(string scene)
    {
        if (_loading is { IsRunning: true })
            return;
        Node.Show();
        Begin(() => _loading = Run(LoadSmallGame(scene)));
    }

    /// <summary>Replaces the small game's scene on top of the menu by another one. If none is open, loads the scene in place of all others.</summary>
    public static void ReplaceSmallGame(string scene)
    {
        Scenes scenes = App.Current.Scenes;
        if (_openGame is not { } last)
        {
            scenes.Load(scene);
            return;
        }

        scenes.LoadOnTop(scene).Done += load =>
        {
            if (load.HasFailed || _openGame != last)
                return;
            scenes.Unload(last);
            _openGame = load.Name;
        };
    }

    /// <summary>Whether a small game is open on top of the menu.</summary>
    public static bool HasOpenSmallGame => _openGame != null;

    /// <summary>Closes the small game that is open on top of the menu, if any, and wakes the menu.</summary>
    public static void ReleaseloadedScene()
    {
        if (_openGame is not { } scene)
            return;
        _openGame = null;
        App.Current.Time.Scale = 1; // The game may have been paused when it was left.
        App.Current.Scenes.Unload(scene);
        App.Current.Scenes.Active.IsAsleep = false;
    }

    private IEnumerator<Wait?> LoadSmallGame(string scene)
    {
        ReleaseloadedScene();
        ErrorDialog?.Hide();
        ShowLantern(true);
        if (PierLantern?.Child("Light") is { } light)
        {
            light.Scale = Vector2.Zero;
            light.WorldPosition = App.Pointer.Position ?? Vector2.Zero;
            light.MoveToWorld(Vector2.Zero, LanternSeconds, Ease.InCubic);
            yield return light.ScaleTo(1, LanternSeconds, Ease.InCubic);
        }

        SceneLoad load = Scenes.LoadOnTop(scene);
        load.Done += OnSmallGameLoaded;
        yield return load;
    }

    private void ShowLantern(bool isShown)
    {
        PierLantern?.IsOn = isShown;
        Bar?.IsOn = !isShown;
        Node.Get<Picture>()?.IsOn = !isShown;
    }

    private void OnSmallGameLoaded(SceneLoad load)
    {
        if (load.HasFailed)
        {
            ShowLantern(false);
            ShowTrouble();
            return;
        }

        Node.Hide();
        Scenes.Active.IsAsleep = true;
        _openGame = load.Name;
    }
}
