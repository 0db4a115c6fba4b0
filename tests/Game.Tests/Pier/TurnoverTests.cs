using System.Numerics;
using Quor.ExtraPuzzle_2;

namespace Game.Tests.Pier;

public sealed class TurnoverTests : IDisposable
{
    private readonly StallGame _game = new(2);

    private Manager Baker => _game.Player.App.Scenes.Find<Manager>()!;

    public void Dispose() => _game.Dispose();

    /// <summary>The rules, by which levels are made, know nothing of rays and falling; the scene knows nothing of them.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void The_tray_does_what_the_rules_say(int framesPerSecond)
    {
        var chance = new Random(3);
        foreach (int level in new[] { 2, 6, 14, 30 })
        {
            Baker.OpenLevel(level);
            Baker.CurrentMove = 99;
            string tray = Baker.Levels[level - 1].Board.Replace(" ", "");
            for (int i = 0; i < 25 && !TurnoverRules.IsWon(tray); i++)
            {
                var move = (TurnoverMove)chance.Next(3);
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
                Assert.Equal(tray, Seen(tray.Length));
            }
        }
    }

    [Theory]
    [InlineData("1... 1... 1... 2111", TurnoverMove.Flip, ".... .... .... 2...")] // A line of three and one round a corner go whole.
    [InlineData(".... ..1. .12. #12#", TurnoverMove.Left, "...# ...2 ..21 .11#")] // Two aren't enough, and nobody wants buns.
    [InlineData("#... #... #..1 2.11", TurnoverMove.Right, ".... .... .... 2###")] // What lay on them falls.
    public void Three_that_touch_are_sold(string before, TurnoverMove move, string after) =>
        Assert.Equal(after, string.Join(' ', TurnoverRules.After(before.Replace(" ", ""), move).Chunk(4).Select(row => new string(row))));

    [Fact]
    public void A_finger_turns_the_tray_or_flips_it()
    {
        Baker.OpenLevel(30);
        Vector2 low = new(0, -2.5f), high = new(0, 2), side = new(1.5f, 0.3f);
        Touch(low - side, low + side, "Left");
        Touch(high - side, high + side, "Right"); // The axle lies between.
        Touch(low, low + new Vector2(0.2f, 0.1f), "Flip"); // It only trembled.
        Touch(low, high, "Flip");

        int moves = Baker.CurrentMove;
        _game.Player.App.Pointer.Press(low);
        _game.Player.Frame();
        _game.Player.App.Pointer.Cancel(); // Another window comes to the front.
        _game.Player.Frame();
        Assert.Equal((moves, false), (Baker.CurrentMove, Baker.isMoving));

        void Touch(Vector2 from, Vector2 to, string expected)
        {
            string tray = Seen(36);
            _game.Player.Drag(from, to);
            _game.Player.Until(() => !Baker.isMoving);
            Assert.Equal(TurnoverRules.After(tray, Enum.Parse<TurnoverMove>(expected)), Seen(36));
        }
    }

    [Fact]
    public void No_moves_are_offered_for_a_tray_that_cannot_be_emptied()
    {
        Baker.OpenLevel(3);
        Baker.allcolors[0].Node.Hide(); // Two of its kind are left.
        Baker.CurrentMove = 1;
        Baker.Flip();
        _game.Player.Until(() => _game.Manager.ResetPanelObj!.IsOn);
        Assert.False(_game.Manager.OutOfMovesObj!.IsOn);
    }

    [Fact]
    public void Quick_fingers_neither_take_a_win_unseen_nor_turn_the_next_tray()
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
    public void Who_runs_out_of_moves_gets_more_or_begins_again_for_less()
    {
        Baker.OpenLevel(3);
        string tray = Seen(25);
        while (Baker.CurrentMove > 0)
            Move();
        _game.Player.Until(() => _game.Manager.OutOfMovesObj!.IsOn);
        _game.Host.GiveHintsWatchAds.Raise();
        Assert.Equal(5, Baker.CurrentMove);
        while (Baker.CurrentMove > 0)
            Move();
        _game.Player.Tap("OutOfMovesBtn");
        _game.Player.Frame();
        Assert.Equal((tray, 4, 2), (Seen(25), Baker.CurrentMove, Baker.Stall!.Stake));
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

    /// <summary>What lies where on the screen, written as the rules do.</summary>
    private string Seen(int cells)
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
