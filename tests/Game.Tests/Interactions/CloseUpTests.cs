using System.Numerics;
using Quor_Common;

namespace Game.Tests.Interactions;

public sealed class CloseUpTests
{
    [Fact]
    public void Closing_an_inner_close_up_leads_back_to_the_outer_one()
    {
        using var game = new StudyGame();
        ZoomShotManager views = game.Find<ZoomShotManager>();
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Player.Tap("ToNote");
        game.UntilFree();
        Assert.Equal("note", views.OpenedZoomShot!.Name);
        Assert.False(game.Node("Shelf").IsOn);

        game.Player.Tap("CloseUps/Frame/Corner/Close");
        Assert.Equal("shelf", views.OpenedZoomShot!.Name);
        game.Player.Tap(new Vector2(0, 5)); // Beside it.
        game.UntilFree();
        Assert.Null(views.OpenedZoomShot);
        Assert.False(game.Level.IsInZoomShot);
    }

    [Fact]
    public void Only_what_the_touch_itself_says_stays_over_the_close_up_that_it_opens()
    {
        using var game = new StudyGame("""
            in ToNote
              OnClick = AlphaTextManager.ShowAlphaText("Study_Key")
            """);
        AlphaTextManager remarks = game.Find<AlphaTextManager>();
        remarks.ShowAlphaText("Study_Coin");
        game.Player.Wait(0.5f);
        game.Player.Tap("ToShelf");
        game.UntilFree();
        Assert.False(remarks.IsShowingText);

        game.Player.Tap("ToNote");
        game.UntilFree();
        Assert.True(remarks.IsShowingText);

        game.Player.Tap("CloseUps/Frame/Corner/Close");
        game.UntilFree();
        Assert.False(remarks.IsShowingText);
    }

    [Fact]
    public void What_a_held_touch_has_said_goes_like_any_other_remark()
    {
        using var game = new StudyGame();
        AlphaTextManager remarks = game.Find<AlphaTextManager>();
        remarks.ShowAlphaTextHeld("Study_Coin");
        game.Player.Wait(0.5f);
        remarks.HideAlphaText();
        game.Player.Tap("ToShelf");
        game.UntilFree();
        Assert.False(remarks.IsShowingText);
    }

    [Fact]
    public void Escape_closes_nothing_that_cannot_be_touched()
    {
        using StudyGame game = StudyGame.Gallery();
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Node("Interface/AnimationCanvas").Show();
        game.Player.Press(Engine.Key.Escape);
        game.UntilFree();
        Assert.True(game.Level.IsInZoomShot);
        game.Node("Interface/AnimationCanvas").Hide();
        game.Player.Press(Engine.Key.Escape);
        game.UntilFree();
        Assert.False(game.Level.IsInZoomShot);
    }

    [Fact]
    public void A_clue_opens_up_what_it_tells_of_for_good()
    {
        using var game = new StudyGame();
        game.Find<ZoomShotManager>().OpenNewZoomShot(2);
        game.UntilFree();
        game.Restart();
        Assert.True(game.Find<ZoomShotManager>().FindZoomShot(3)!.CanClick);
    }

    [Fact]
    public void A_touch_meant_for_a_view_that_closes_by_itself_meets_nothing_behind_it()
    {
        var cross = new Vector2(6.69f, 4.14f);
        using var game = new StudyGame("""
            in Coin
              at = 6.69,4.14
            """);

        // Who doesn't wait for it closes it at once, and goes on at once.
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Level.DoNextOnComplete(DoNextOnComplete.CloseZS, -1, 1.6f);
        game.Player.Wait(0.2f);
        game.Player.Tap(cross);
        game.Player.Wait(0.5f);
        Assert.False(game.Level.IsInZoomShot);
        game.Player.Tap(game.Node("Letter").WorldPosition);
        Assert.False(game.Node("Letter").IsOn);
        game.Player.Wait(2);

        // Who comes too late for the cross opens nothing in the room.
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Level.DoNextOnComplete(DoNextOnComplete.CloseZS, -1, 0.2f);
        game.UntilFree();
        game.Player.Tap(game.Node("ToShelf").WorldPosition);
        game.Player.Wait(1);
        Assert.False(game.Level.IsInZoomShot);
        game.Player.Tap(cross);
        Assert.True(game.Node("Coin").IsOn);
        game.Player.Tap(cross);
        Assert.False(game.Node("Coin").IsOn);
    }

    /// <summary>Scripts may open and close whatever they like, whenever they like: the last word counts and touches always come back.</summary>
    [Theory]
    [InlineData("a view that can't be opened yet", null)]
    [InlineData("closing what is still opening", null)]
    [InlineData("opening another one while one closes", "note")]
    [InlineData("a late close that finds another view", "note")]
    [InlineData("a panel over a close-up", null)]
    public void Touches_always_come_back(string what, string? open)
    {
        using var game = new StudyGame();
        ZoomShotManager views = game.Find<ZoomShotManager>();
        switch (what)
        {
            case "a view that can't be opened yet":
                views.OpenNewZoomShot(3, 0.2f);
                break;
            case "closing what is still opening":
                views.OpenNewZoomShot(1);
                game.Player.Wait(0.1f);
                views.CloseCurrentZoomShot();
                break;
            case "opening another one while one closes":
                views.OpenNewZoomShot(1, false);
                game.Player.Frame();
                views.CloseCurrentZoomShot();
                game.Player.Wait(0.1f);
                views.OpenNewZoomShot(2);
                break;
            case "a late close that finds another view":
                views.OpenNewZoomShot(1, false);
                game.Player.Frame();
                views.CloseCurrentZoomShot(0.5f);
                views.OpenNewZoomShot(2);
                break;
            case "a panel over a close-up":
                views.OpenNewZoomShot(1, false);
                game.Player.Frame();
                game.Find<InnerPanelManager>().OpenNewInnerPanel(1);
                break;
        }

        game.Player.Wait(1);
        Assert.True(game.IsFree);
        Assert.Equal(open, views.OpenedZoomShot?.Name);
        Assert.Equal(open != null, game.Level.IsInZoomShot);
    }
}
