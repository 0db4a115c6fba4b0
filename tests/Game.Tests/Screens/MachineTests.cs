using System.Diagnostics;

namespace Game.Tests.Screens;

/// <summary>Machines on which the game can't be played.</summary>
public sealed class MachineTests
{
    [Theory]
    [InlineData("", "needs a desktop")]
    [InlineData("a-file/saves", "can't be made")]
    public void The_game_ends_with_one_sentence_that_says_why_it_cannot_run(string saves, string reason)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "a desktop can only be hidden on Linux");
        string folder = Directory.CreateTempSubdirectory("machine").FullName;
        File.WriteAllText(Path.Combine(folder, "a-file"), "");
        Directory.CreateDirectory(Path.Combine(folder, "common")); // Without it, the game would only say that its content is missing.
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
