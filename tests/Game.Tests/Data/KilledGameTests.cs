using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using Engine;
using Korb_Mirel;

namespace Game.Tests.Data;

/// <summary>The game is killed while it saves, again and again. What the player has seen must be there afterwards.</summary>
public sealed class KilledGameTests
{
    private const string Order = "GAME_TESTS_SPEND_IN";
    private const string Buying = "GAME_TESTS_BUY";
    private const int Changes = 1000;

    /// <param name="isBuying">Each coin is bought: it comes once, whether the game was killed before it was paid, given or shown.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_that_was_shown_is_lost(bool isBuying)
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

    /// <summary>This program again, as the game that is to be killed.</summary>
    private static Process Start(string folder, bool isBuying)
    {
        var order = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Game.Tests.exe" : "Game.Tests")) { RedirectStandardOutput = true, RedirectStandardError = true };
        order.Environment[Order] = folder;
        order.Environment[Buying] = isBuying ? "yes" : null;
        return Process.Start(order)!;
    }

    private static int Next(Process game) =>
        int.Parse(game.StandardOutput.ReadLine() ?? throw new InvalidOperationException(game.StandardError.ReadToEnd()), CultureInfo.InvariantCulture);

    [ModuleInitializer]
    internal static void PlayIfOrdered()
    {
        if (Environment.GetEnvironmentVariable(Order) is not { } folder)
            return;

        App app = TestGame.StartHub(folder);
        DataManager hub = DataManager.Instance;
        if (Environment.GetEnvironmentVariable(Buying) != null)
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
            PaymentDialog till = shop.PaymentDialog = counter.AddChild("Till").Add<PaymentDialog>(); // One that was just paid ignores whoever presses on.
            shop.PurchaseProduct(Pack);
            till.Pay();
        }
    }
}
