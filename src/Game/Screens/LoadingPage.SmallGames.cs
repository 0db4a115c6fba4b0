using System.Numerics;
using Engine;
using Zeph;

namespace Korb_Mirel;

// Small games that are installed. Each opens in a scene of its own on top of the menu. The menu is paused meanwhile, and stays as it was left.
public sealed partial class LoadingPage
{
    /// <summary>
    /// First part of the scene names of small games that are installed with the game. The number follows. Those that are downloaded have other names
    /// (<see cref="BarrowContent"/>).
    /// </summary>
    public const string SmallGamePrefix = "Quor_EarnedCoins_P";

    private const string SmallGameErrorTitle = "Trouble_Title"; // Text key. The usual title speaks of a level.
    private const float LanternSeconds = 0.35f; // For the lantern to fill the screen.

    private static string? _openGame; // Scene of the small game that is open on top of the menu; null if there is none.

    /// <summary>
    /// PierLantern: light that grows from the clicked place until it fills the screen. It is shown while a small game opens, in place of the picture and the
    /// progress bar (Bar).
    /// </summary>
    public Node? PierLantern, Bar;

    /// <summary>Opens a small game that is installed. Before the call, set its number in <see cref="UtilityData.dailyPuzzleState"/>.</summary>
    public void LoadPuzzleAddressableScene()
    {
        _loading = Run(LoadSmallGame($"{SmallGamePrefix}{UtilityData.dailyPuzzleState}"));
        UtilityClass.AnalyticsDailyPuzzle();
    }

    /// <summary>
    /// Opens another scene in the same way as a small game, on top of the menu, such as the level editor of a small game. Does nothing if something is being
    /// loaded.
    /// </summary>
    public void OpenOnPier(string scene)
    {
        if (_loading is { IsRunning: true })
            return;
        Node.Show();
        Begin(() => _loading = Run(LoadSmallGame(scene)));
    }

    /// <summary>
    /// Replaces the small game that is open on top of the menu by another scene, such as the page with its result. If none is open, replaces the menu.
    /// </summary>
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
    public static bool HasOpenSmallGame => _openGame is { } scene && App.Current.Scenes.IsOpen(scene);

    /// <summary>Closes the small game that is open on top of the menu, and the menu continues. Does nothing if none is open.</summary>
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
        ErrorTitle?.Key = SmallGameErrorTitle;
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
        load.IfFailed = ShowError;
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
            return;
        }

        Node.Hide();
        Scenes.Active.IsAsleep = true;
        _openGame = load.Name;
    }
}
