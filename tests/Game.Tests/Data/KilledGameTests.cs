using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using Engine;
using Korb_Mirel;

namespace Game.Tests.Data;

/// <summary>Kills the game again and again while it saves. What the player has seen must be there afterwards.</summary>
public sealed class KilledGameTests
{
    /// <summary>Environment variable with a save folder. A process that has it isn't a test run, but the game that gets killed.</summary>
    private const string SaveFolderVariable = "GAME_TESTS_SPEND_IN";
    /// <summary>Environment variable that is set if that game is to buy its coins.</summary>
    private const string BuyingVariable = "GAME_TESTS_BUY";
    private const int Changes = 1000;

    /// <param name="isBuying">Whether the coins are bought. Each pack must come once, whether the game was killed before it was paid, given or shown.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Coins_that_were_shown_are_there_after_the_game_was_killed(bool isBuying)
    {
        string folder = Directory.CreateTempSubdirectory("killed").FullName;
        int shown = 0;
        while (shown < Changes)
        {
            using Process game = Start(folder, isBuying);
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

    /// <summary>Starts this program again as the game that is to be killed. It writes how much the player has before each change.</summary>
    private static Process Start(string folder, bool isBuying)
    {
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Game.Tests.exe" : "Game.Tests")) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment[SaveFolderVariable] = folder;
        start.Environment[BuyingVariable] = isBuying ? "yes" : null;
        return Process.Start(start)!;
    }

    /// <summary>Reads the next number that the game writes.</summary>
    private static int Next(Process game) =>
        int.Parse(game.StandardOutput.ReadLine() ?? throw new InvalidOperationException(game.StandardError.ReadToEnd()), CultureInfo.InvariantCulture);

    /// <summary>Runs before any test. In a process that <see cref="Start"/> has started, it plays until the process is killed.</summary>
    [ModuleInitializer]
    internal static void PlayIfStartedAsGame()
    {
        if (Environment.GetEnvironmentVariable(SaveFolderVariable) is not { } folder)
            return;

        App app = TestGame.StartHub(folder);
        DataManager hub = DataManager.Instance;
        if (Environment.GetEnvironmentVariable(BuyingVariable) != null)
            Buy(app);
        while (true)
        {
            Console.WriteLine(hub.gameData.GoldCoinCount);
            hub.AddGoldCoinCount(1, -1);
        }
    }

    private static void Buy(App app)
    {
        const string Pack = MyIAPManager.ProductIDGoldCoin50;
        Node counter = app.Scenes.Active.Add("Counter");
        MyIAPManager shop = counter.Add(new MyIAPManager { PaymentDialog = counter.AddChild("Till").Add<PaymentDialog>(), Products = [new Product { Id = Pack }] });
        shop.InitializeIAP();
        shop.RestorePurchases();
        while (true)
        {
            Console.WriteLine(DataManager.Instance.gameData.GoldCoinCount / 50);
            // A dialog in which the player has just paid ignores further touches for a moment.
            PaymentDialog till = shop.PaymentDialog = counter.AddChild("Till").Add<PaymentDialog>();
            shop.PurchaseProduct(Pack);
            till.Pay();
        }
    }
}
