using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using Korb_Mirel;

namespace Game.Tests.Data;

/// <summary>The game is killed while it saves, again and again. What the player has seen must be there afterwards.</summary>
public sealed class KilledGameTests
{
    private const string Order = "GAME_TESTS_SPEND_IN";
    private const int Changes = 1000;

    [Fact]
    public void Nothing_that_was_shown_is_lost()
    {
        string folder = Directory.CreateTempSubdirectory("killed").FullName;
        int shown = 0;
        while (shown < Changes)
        {
            using Process game = Start(folder);
            int found = Next(game);
            Assert.InRange(found, shown, shown + 1); // One more may have been saved than was shown.

            long end = Stopwatch.GetTimestamp() + Random.Shared.Next(200_000) * (Stopwatch.Frequency / 1_000_000);
            for (shown = found; Stopwatch.GetTimestamp() < end;)
                shown = Next(game);
            game.Kill();
            game.WaitForExit();
            while (game.StandardOutput.ReadLine() is { Length: > 0 } line && int.TryParse(line, CultureInfo.InvariantCulture, out int last) && last > shown)
                shown = last;
        }

        Assert.Empty(Directory.GetFiles(folder, "*.damaged*"));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>This program again, as the game that is to be killed.</summary>
    private static Process Start(string folder)
    {
        var order = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Game.Tests")) { RedirectStandardOutput = true, RedirectStandardError = true };
        order.Environment[Order] = folder;
        return Process.Start(order)!;
    }

    private static int Next(Process game) =>
        int.Parse(game.StandardOutput.ReadLine() ?? throw new InvalidOperationException(game.StandardError.ReadToEnd()), CultureInfo.InvariantCulture);

    [ModuleInitializer]
    internal static void PlayIfOrdered()
    {
        if (Environment.GetEnvironmentVariable(Order) is not { } folder)
            return;

        TestGame.StartHub(folder);
        DataManager hub = DataManager.Instance;
        while (true)
        {
            Console.WriteLine(hub.gameData.GoldCoinCount);
            hub.AddGoldCoinCount(1, -1);
        }
    }
}
