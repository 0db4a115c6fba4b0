using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common.Quor_Extra_3;
using SkiaSharp;
using Zeph;

namespace Game.Tests.Pier;

/// <summary>The barrows, which are small games that players download. Each is played in its real scene.</summary>
public sealed class BarrowGameTests
{
    [Theory]
    [InlineData(13)]
    [InlineData(14)]
    [InlineData(16)]
    [InlineData(17)]
    [InlineData(19)]
    public void A_win_pays_once_marks_the_level_as_won_and_Escape_leads_back_to_the_menu(int number)
    {
        using var game = new StallGame(number);
        Assert.True(game.Player.App.Screen.IsPortrait);
        new SolutionPlayer(game.Player).Play();
        game.Player.Until(() => game.Manager.HasWon);
        game.Player.Tap("collect");
        game.Player.Until(() => game.Stall.Level == 2);
        Assert.Equal((3, true), (game.Hub.gameData.TotalStarCount, IsMarked(game.Hub, number)));
        game.Restart();
        Assert.Equal((2, 3, true), (game.Stall.Level, game.Hub.gameData.TotalStarCount, IsMarked(game.Hub, number)));

        game.Player.Press(Key.Escape);
        game.Player.Until(() => game.Scene == UtilityData.newMainMenu);
        Assert.False(game.Player.App.Screen.IsPortrait);
    }

    /// <summary>Other games are tested in <see cref="EveryStallTests"/>, but these two are random.</summary>
    [Theory]
    [InlineData(14)]
    [InlineData(17)]
    public void Buttons_that_are_pressed_before_the_win_panel_opens_cost_no_stars(int number)
    {
        using var game = new StallGame(number);
        Vector2 replay = game.Player.TouchPoint(game.Player.UntilTouchable("Replay"))!.Value;
        GoalCounter goal = game.Player.App.Scenes.Find<GoalCounter>()!;
        while (!goal.CountOne())
            game.Player.Frame();
        game.Player.Tap(replay);
        game.Player.Press(Key.Escape);
        game.Player.Until(() => game.Manager.HasWon);
        Assert.Equal("3", game.Manager.oldCoinText!.Text);
    }

    [Fact]
    public void A_level_of_The_Last_Cart_still_fits_when_a_wide_window_becomes_upright()
    {
        using var game = new StallGame(19);
        App app = game.Player.App;
        using var picture = new SKBitmap(1280, 1280);
        using var canvas = new SKCanvas(picture);
        app.Draw(canvas, 1280, 720);
        game.Stall.OpenLevel(3);
        app.Draw(canvas, 720, 1280);
        game.Player.Frame();
        List<Bucket> stops = app.Scenes.Find<QuorBallBinManager>()!.stageManagers[2].allBuckets;
        Assert.All(stops,
            stop => Assert.True(app.Screen.Shows(stop.Node.ToScreen(stop.Node.WorldPosition + new Vector2(MathF.Sign(stop.Node.Position.X) * 1.4f, 0)))));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void The_banner_stays_at_the_upper_edge_when_the_shape_of_the_window_changes(int width, int height)
    {
        using var game = new StallGame(13);
        App app = game.Player.App;
        using var picture = new SKBitmap(1280, 1280);
        using var canvas = new SKCanvas(picture);
        app.Draw(canvas, height, width);
        Node banner = app.Scenes.Find<BannerAd>()!.Node;
        game.Player.Until(() => banner.IsShown, "the banner");
        app.Draw(canvas, width, height);
        game.Player.Frame();
        Assert.True(app.Screen.Shows(banner.WorldPosition));
        Assert.False(app.Screen.Shows(banner.WorldPosition + Vector2.UnitY));
    }

    /// <summary>The picture of a barrow has another size than those of all other scenes.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void An_ad_and_the_till_cover_all_buttons_of_a_barrow_but_not_their_own(int width, int height)
    {
        using var game = new StallGame(13);
        using var picture = new SKBitmap(width, height);
        using var canvas = new SKCanvas(picture);
        game.Player.App.Draw(canvas, width, height);
        game.Player.Wait(1);
        UtilityClass.ShowRewardedAds();
        game.Player.Wait(2);
        Assert.Equal(["Leave"], Buttons());

        game.Player.Tap("Leave");
        game.Player.Wait(1);
        MyIAPManager.GetInstance.PurchaseProduct("common_4x");
        game.Player.Wait(1);
        Assert.Equal(["Close", "No", "Yes"], Buttons().Order());

        IEnumerable<string> Buttons() => game.Player.Touchable().Where(node => game.Player.TouchPoint(node) != null).Select(node => node.Name);
    }

    private static bool IsMarked(DataManager hub, int number)
    {
        var won = hub.gameData.miniLevelData;
        int[] levels = number switch
        {
            13 => won.screwGameCount,
            14 => won.dotCount,
            16 => won.bubbleShooterCount,
            17 => won.tapToBlastCount,
            _ => won.busTrafficCount,
        };
        return levels[0] == 1 && levels[1] == 0;
    }
}
