using Engine;
using Game;
using Korb_Mirel;

namespace Workbench.Bench;

/// <summary>
/// Measures how long frames of the first level take in a real window: with a room alone, and with a close-up, a part seen from near, over it.
/// </summary>
internal static class LevelMeasurements
{
    private const string Level = "Quor_716";
    private const int Frames = 60;

    public static readonly Measurement[] All =
    [
        new($"{Frames} idle frames of the first level", project => Playing(project, hasCloseUp: false)),
        new($"{Frames} frames with a close-up open", project => Playing(project, hasCloseUp: true)),
    ];

    private static Action? Playing(ProjectFolder project, bool hasCloseUp)
    {
        if (!Directory.Exists(project.Built) || !FrameMeasurements.HasScreen)
            return null;

        string saves = BenchFolder.New();
        GameWindow window = null!;
        var player = new ScriptedPlayer(
            () => GameStart.Begin(new AppSettings { SaveFolder = saves, ContentFolder = project.Built, IsScripted = true }),
            app => window = new GameWindow(app));
        player.Until(() => DataManager.Instance.Exists());
        player.App.Scenes.Load(Level);
        player.Tap("SkipBTNA");
        player.Tap("SkipBTNA");
        player.Tap("Speech/Close");
        player.Wait(6);
        if (hasCloseUp)
        {
            player.Tap("ToPlate");
            player.Wait(1);
        }

        return () =>
        {
            for (int i = 0; i < Frames; i++)
                window.RunFrame(1 / 60f); // Not player.Wait, which draws only some of the frames.
        };
    }
}
