using System.Numerics;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Small games open on top of the menu, which sleeps meanwhile and is found as it was left.</summary>
public sealed partial class LoadingPage
{
    /// <summary>What the scenes of small games are called, up to their numbers.</summary>
    public const string SmallGame = "Quor_EarnedCoins_P";

    private const float SecondsOfLight = 0.35f;

    private static string? _openGame;

    /// <summary>In place of the picture and its bar: these games are here at once.</summary>
    public Node? PierLantern, Bar;

    public void LoadPuzzleAddressableScene()
    {
        _road = Run(LoadSmallGame($"{SmallGame}{UtilityData.dailyPuzzleState}"));
        UtilityClass.AnalyticsDailyPuzzle();
    }

    /// <summary>Opens a scene of the pier that is no game of its own.</summary>
    public void OpenOnPier(string scene)
    {
        if (_road is { IsRunning: true })
            return;
        Node.Show();
        Begin(() => _road = Run(LoadSmallGame(scene)));
    }

    /// <summary>From the scene that lies on the menu to another that belongs to it.</summary>
    public static void GoOnTo(string scene)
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

    /// <summary>Whether a small game lies on the menu.</summary>
    public static bool HasOpenGame => _openGame != null;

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
        UseLantern(true);
        if (PierLantern?.Child("Light") is { } light)
        {
            light.Scale = Vector2.Zero;
            light.WorldPosition = App.Pointer.Position ?? Vector2.Zero;
            light.MoveToWorld(Vector2.Zero, SecondsOfLight, Ease.InCubic);
            yield return light.ScaleTo(1, SecondsOfLight, Ease.InCubic);
        }

        SceneLoad load = Scenes.LoadOnTop(scene);
        load.Done += EnterSmallGame;
        yield return load;
    }

    private void UseLantern(bool isUsed)
    {
        PierLantern?.IsOn = isUsed;
        Bar?.IsOn = !isUsed;
        Node.Get<Picture>()?.IsOn = !isUsed;
    }

    private void EnterSmallGame(SceneLoad load)
    {
        if (load.HasFailed)
        {
            UseLantern(false);
            ShowTrouble();
            return;
        }

        Node.Hide();
        Scenes.Active.IsAsleep = true;
        _openGame = load.Name;
    }
}
