using System.Diagnostics;

namespace Game.Tests.Screens;

/// <summary>Machines on which the game can't be played.</summary>
public sealed class MachineTests
{
    [Theory]
    [InlineData("", "needs a desktop")]
    [InlineData("a-file/saves", "can't be made")]
    public void Whoever_cannot_play_reads_one_sentence(string saves, string reason)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "only there can a desktop be hidden");
        string folder = Directory.CreateTempSubdirectory("machine").FullName;
        File.WriteAllText(Path.Combine(folder, "a-file"), "");
        var start = new ProcessStartInfo("dotnet", [typeof(GameStart).Assembly.Location, "--content", folder, "--saves", Path.Combine(folder, saves)])
        {
            RedirectStandardError = true,
            Environment = { ["DISPLAY"] = "", ["WAYLAND_DISPLAY"] = "" },
        };

        using Process game = Process.Start(start)!;
        string said = game.StandardError.ReadToEnd();
        game.WaitForExit();
        Directory.Delete(folder, recursive: true);

        Assert.Contains(reason, Assert.Single(said.Split('\n', StringSplitOptions.RemoveEmptyEntries)), StringComparison.Ordinal);
        Assert.NotEqual(0, game.ExitCode);
    }
}
