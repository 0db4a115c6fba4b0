using System.Numerics;
using Quor.ExtraPuzzle_2;

namespace Game.Tests.Pier;

/// <summary>The small game Turnover: the player turns or flips a tray, and the tarts on it fall. Three of one filling that touch are sold.</summary>
public sealed class TurnoverTests : IDisposable
{
    private readonly StallGame _game = new(2);

    private Manager Baker => _game.Player.App.Scenes.Find<Manager>()!;

    public void Dispose() => _game.Dispose();

    /// <summary>Levels are made by <see cref="TurnoverRules"/>, but the scene computes by itself what falls where. Both must agree.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void The_scene_agrees_with_the_rules_by_which_levels_are_made(int framesPerSecond)
    {
        var random = new Random(3);
        foreach (int level in new[] { 2, 6, 14, 30 })
        {
            Baker.OpenLevel(level);
            Baker.CurrentMove = 99;
            string tray = Baker.Levels[level - 1].Board.Replace(" ", "");
            for (int i = 0; i < 25 && !TurnoverRules.IsWon(tray); i++)
            {
                var move = (TurnoverMove)random.Next(3);
                tray = TurnoverRules.After(tray, move);
                if (move == TurnoverMove.Flip)
                    Baker.Flip();
                else
                    Baker.Turn(move == TurnoverMove.Left ? 90 : -90);
                do
                {
                    _game.Player.App.BeginFrame(1f / framesPerSecond);
                    _game.Player.App.EndFrame();
                }
                while (Baker.isMoving);
                Assert.Equal(tray, ReadTray(tray.Length));
            }
        }
    }

    [Theory]
    [InlineData("1... 1... 1... 2111", TurnoverMove.Flip, ".... .... .... 2...")] // Also three round a corner are sold.
    [InlineData(".... ..1. .12. #12#", TurnoverMove.Left, "...# ...2 ..21 .11#")] // Two aren't enough, and buns aren't sold.
    [InlineData("#... #... #..1 2.11", TurnoverMove.Right, ".... .... .... 2###")] // What lay on the sold tarts falls.
    public void Three_of_a_filling_that_touch_are_sold(string before, TurnoverMove move, string after) =>
        Assert.Equal(after, string.Join(' ', TurnoverRules.After(before.Replace(" ", ""), move).Chunk(4).Select(row => new string(row))));

    [Fact]
    public void A_swipe_turns_the_tray_and_a_touch_or_a_vertical_swipe_flips_it()
    {
        Baker.OpenLevel(30);
        Vector2 low = new(0, -2.5f), high = new(0, 2), side = new(1.5f, 0.3f);
        Touch(low - side, low + side, "Left");
        Touch(high - side, high + side, "Right"); // Above the middle of the tray, the same swipe turns it the other way.
        Touch(low, low + new Vector2(0.2f, 0.1f), "Flip"); // Such a short movement counts as a touch.
        Touch(low, high, "Flip");

        int moves = Baker.CurrentMove;
        _game.Player.App.Pointer.Press(low);
        _game.Player.Frame();
        _game.Player.App.Pointer.Cancel(); // As when another window comes to the front.
        _game.Player.Frame();
        Assert.Equal((moves, false), (Baker.CurrentMove, Baker.isMoving));

        void Touch(Vector2 from, Vector2 to, string expected)
        {
            string tray = ReadTray(36);
            _game.Player.Drag(from, to);
            _game.Player.Until(() => !Baker.isMoving);
            Assert.Equal(TurnoverRules.After(tray, Enum.Parse<TurnoverMove>(expected)), ReadTray(36));
        }
    }

    [Fact]
    public void No_more_moves_are_sold_for_a_tray_that_cannot_be_emptied_any_more()
    {
        Baker.OpenLevel(3);
        Baker.allcolors[0].Node.Hide(); // Two tarts of this filling are left, which can't be sold.
        Baker.CurrentMove = 1;
        Baker.Flip();
        _game.Player.Until(() => _game.Manager.ResetPanelObj!.IsOn);
        Assert.False(_game.Manager.OutOfMovesObj!.IsOn);
    }

    [Fact]
    public void Quick_touches_neither_close_the_panel_of_a_win_too_soon_nor_turn_the_next_tray()
    {
        new Korb_Mirel.SolutionPlayer(_game.Player).Play();
        _game.Player.Until(() => _game.Manager.HasWon);
        var tray = new Vector2(0, -2.5f);
        for (int i = 0; i < 3; i++)
            _game.Player.Tap(tray);
        Assert.Equal((true, 0), (_game.Manager.HasWon, _game.Hub.gameData.TotalStarCount));
        while (Baker.Level == 1)
            _game.Player.Tap(tray);
        int moves = Baker.CurrentMove;
        _game.Player.Tap(tray);
        Assert.Equal((3, moves), (_game.Hub.gameData.TotalStarCount, Baker.CurrentMove));
        _game.Player.Until(() => Baker.CanMove);
        _game.Player.Tap(tray);
        Assert.Equal(moves - 1, Baker.CurrentMove);
    }

    [Fact]
    public void A_player_without_moves_can_get_more_or_restart_the_level_for_fewer_stars()
    {
        Baker.OpenLevel(3);
        string tray = ReadTray(25);
        while (Baker.CurrentMove > 0)
            Move();
        _game.Player.Until(() => _game.Manager.OutOfMovesObj!.IsOn);
        _game.Host.GiveHintsWatchAds.Raise();
        Assert.Equal(5, Baker.CurrentMove);
        while (Baker.CurrentMove > 0)
            Move();
        _game.Player.Tap("OutOfMovesBtn");
        _game.Player.Frame();
        Assert.Equal((tray, 4, 2), (ReadTray(25), Baker.CurrentMove, Baker.Stall!.Stake));
        new Korb_Mirel.SolutionPlayer(_game.Player).Play();
        _game.Player.Tap("collect");
        _game.Player.Until(() => Baker.Level == 4);
        Assert.Equal((2, 3), (_game.Hub.gameData.TotalStarCount, Baker.Stall.Stake));
        _game.Restart();
        Assert.Equal(4, Baker.Level);

        Baker.OpenLevel(30);
        Baker.nextLevel();
        Assert.Equal(1, Baker.Level);
        _game.Host.SaveCurrentEarnedCoinsPuzzleState(99);
        _game.Restart();
        Assert.Equal(1, Baker.Level);

        void Move()
        {
            Baker.Flip();
            _game.Player.Until(() => !Baker.isMoving);
        }
    }

    /// <summary>What lies on the tray, in the form in which <see cref="TurnoverRules"/> writes it. Fails if a piece lies between two places.</summary>
    private string ReadTray(int cells)
    {
        int size = (int)Math.Sqrt(cells);
        char[] tray = [.. Enumerable.Repeat(TurnoverRules.Nothing, cells)];
        foreach (Colors piece in Baker.allcolors.Concat(Baker.blocks).Where(piece => piece.Node.IsShown))
        {
            Vector2 place = piece.Node.WorldPosition - Baker.board!.Node.WorldPosition + new Vector2((size - 1) / 2f, -(size - 1) / 2f);
            Assert.True(Vector2.Distance(place, new Vector2(MathF.Round(place.X), MathF.Round(place.Y))) < 0.01f, $"between two places: {place}");
            tray[(-(int)MathF.Round(place.Y) * size) + (int)MathF.Round(place.X)] = piece.isBlock ? TurnoverRules.Bun : (char)('0' + piece.ColorCode);
        }

        return new string(tray);
    }
}
