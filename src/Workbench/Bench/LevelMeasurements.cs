using Engine;
using Game;
using Korb_Mirel;

namespace Workbench.Bench;

/// <summary>The first level as it stands when nothing happens, and while much does: in the real window.</summary>
internal static class LevelMeasurements
{
    private const string Level = "Quor_716";
    private const int Frames = 60;

    public static readonly Measurement[] All =
    [
        new($"{Frames} idle frames of the first level", project => Playing(project, isBusy: false)),
        new($"{Frames} frames while a close-up opens and shuts", project => Playing(project, isBusy: true)),
    ];

    private static Action? Playing(ProjectFolder project, bool isBusy)
    {
        if (!Directory.Exists(project.Built) || (Environment.GetEnvironmentVariable("DISPLAY") == null && OperatingSystem.IsLinux()))
            return null;

        string saves = Directory.CreateTempSubdirectory("bench").FullName;
        var player = new ScriptedPlayer(
            () => GameStart.Begin(new AppSettings { SaveFolder = saves, ContentFolder = project.Built, IsScripted = true }),
            app => new GameWindow(app) { MostFramesPerSecond = int.MaxValue });
        player.Until(() => DataManager.Instance.Exists());
        player.App.Scenes.Load(Level);
        player.Tap("SkipBTNA");
        player.Tap("SkipBTNA");
        player.Tap("Speech/Close");
        player.Wait(6);
        return () =>
        {
            for (int i = 0; i < Frames; i++)
            {
                if (isBusy && i == 0)
                    player.App.Pointer.Press(player.PointOf("ToPlate"));
                if (isBusy && i == 1)
                    player.App.Pointer.Release(player.PointOf("ToPlate"));
                player.Frame();
            }

            if (isBusy)
                player.Tap("CloseUps/Close");
        };
    }
}
