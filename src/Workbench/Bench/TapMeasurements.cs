using Engine;
using Game;
using Korb_Mirel;
using Zeph;

namespace Workbench.Bench;

/// <summary>Measures a frame in which the player's progress is saved, as after nearly every tap. It should take no longer than any other frame.</summary>
internal static class TapMeasurements
{
    private const int Taps = 300; // Many, since a disk is slow only now and then.

    public static readonly Measurement[] All =
    [
        new("a frame of the menu", project => InMenu(project, () => { })) { Runs = Taps },
        new("a frame of the menu after a tap that saves", project => InMenu(project, EarnCoin)) { Runs = Taps },
        new("the saving in it", project => InMenu(project, () => DataManager.Instance.SaveGameData(), hasFrame: false)) { Runs = Taps },
    ];

    private static GameWindow? _window; // All measurements share it, so that they can be compared.

    private static void EarnCoin()
    {
        DataManager.Instance.AddGoldCoinCount(1, DataManager.UpdatedByCaller);
        DataManager.Instance.InvokeUIUpdate();
    }

    private static Action? InMenu(ProjectFolder project, Action tap, bool hasFrame = true)
    {
        if (!Directory.Exists(project.Built) || !FrameMeasurements.HasScreen)
            return null;

        GameWindow window = _window ??= OpenMenu(project);
        return () =>
        {
            tap();
            if (hasFrame)
                window.RunFrame();
        };
    }

    private static GameWindow OpenMenu(ProjectFolder project)
    {
        App app = GameStart.Begin(new AppSettings { SaveFolder = Path.Combine(project.Root, "build", "bench", "saves"), ContentFolder = project.Built });
        var window = new GameWindow(app) { MaxFramesPerSecond = int.MaxValue };
        window.RunFrame();
        GameStart.Enter(app, UtilityData.newMainMenuSceneName);
        while (app.Scenes.Active.Name != UtilityData.newMainMenuSceneName || app.Time.RealNow < 3) // For three seconds, until the menu's animations are over.
            window.RunFrame();
        if (BaseDataManager.Saves.IsReadOnly)
            throw new AuthorException("another bench is running: nothing would be saved");
        return window;
    }
}
