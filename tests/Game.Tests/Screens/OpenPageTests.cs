using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>Much can change while a page is open: coins arrive, a pass ends. The page then has to show the same as if it were opened anew.</summary>
public sealed class OpenPageTests(MenuGame game) : IClassFixture<MenuGame>
{
    private static readonly string[] _moving = ["eyes-open", "eyes-shut", "GoldFlight"]; // Objects that come and go by themselves.

    private GameData Data => game.Hub.gameData;

    /// <param name="doors">The buttons that lead to the page from the home screen.</param>
    [Theory]
    [InlineData]
    [InlineData("OpenChapters")]
    [InlineData("OpenChapters", "Continue")]
    [InlineData("OpenChapters", "Continue", "Achieved")]
    [InlineData("OpenPier")]
    [InlineData("OpenSettings")]
    [InlineData("Paper")]
    [InlineData("Shop")]
    [InlineData("Shop", "ToFreeHelp")]
    [InlineData("Shop", "ToSkips")]
    [InlineData("Shop", "ToExchange")]
    [InlineData("Shop", "ToWheel")]
    [InlineData("Shop", "ToDrawers")]
    [InlineData("Shop", "ToBox")]
    [InlineData("Shop", "ToEncores")]
    [InlineData("Shop", "ToGazette")]
    public void An_open_page_shows_the_same_as_if_it_were_opened_anew(params string[] doors)
    {
        Data.DailyGiftOffer.completed = UtilityData.ONE_TIME_SHOW_DAILY_OFFER_CHECK = true; // So that no page opens by itself.
        Data.OneTimeRecommendedPopUp = false;
        game.FinishLevels(5, EnumLevelCategory.Quor1); // New players don't see everything yet.
        Data.SilverCoinCount = Data.SilverKeyCount = 0;
        Own(0);
        Open(doors);
        foreach (int amount in new[] { 100, 0 })
        {
            Own(amount);
            game.Player.Wait(1);
            string[] shown = Shown();
            Open(doors);
            Assert.Equal(Shown(), shown);
        }
    }

    /// <summary>Sets what the player has reached and bought.</summary>
    private void Own(int amount)
    {
        Data.GoldCoinCount = Data.KeyCount = Data.HintCount = Data.SkipCount = Data.VideoCount = Data.TotalStarCount = amount;
        if (amount > 0)
            Data.SilverCoinCount = Data.SilverKeyCount = amount; // Not taken away again: the exchange keeps its columns until it closes.
        Data.noAds = amount > 0;
        Data.GoldenPass = amount > 0 ? 1 : 0;
        Data.achievementData.allAchievements[47] = amount > 0;
        Array.Fill(game.Hub.levelData[EnumLevelCategory.Quor37]!.LevelCompleted, amount > 0 ? UtilityData.COMPLETED_STATE : 0, 3, 5);
        if (amount > 0)
            game.Hub.PurchaseOffer5Hr();
        else
            game.Hub.OnPackOfferOver();
        game.Hub.InvokeUIUpdate();
    }

    private void Open(string[] doors)
    {
        game.Open(UtilityData.newMainMenuSceneName);
        foreach (string door in doors)
        {
            game.Player.Tap(door);
            game.Player.Wait(1);
        }
    }

    /// <summary>Everything that can be seen now, with texts and pictures.</summary>
    private string[] Shown() => [.. game.Player.App.Scenes.Active.FindAll<Component>().Select(static part => part.Node).Distinct()
        .Where(static node => node.IsShown && !_moving.Contains(node.Name)).Select(Describe)];

    private static string Describe(Node node) =>
        $"{node} {node.Get<Label>()?.Text} {node.Get<Picture>()?.Art?.Name} {node.Get<Picture>()?.Fill} {node.Get<Button>()?.Interactable}";
}
