using Quor_Common;
using Quor_Common.Quor_Level_716;

namespace Game.Tests.Levels.Level716;

/// <summary>The fruit puzzle: the player turns a round board by two knobs, and shakes the fruit under the spout into its jar by a lever.</summary>
public sealed class FruitTests : IDisposable
{
    private readonly PuzzleGame _game = new();
    private readonly SolvManager _board;
    private readonly SolvingManager _frame;

    public FruitTests()
    {
        _board = _game.Find<SolvManager>();
        _frame = _game.Find<SolvingManager>();
        _board.Node.Show();
        _game.Player.Frame();
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("")]
    [InlineData("reset")]
    [InlineData("close")]
    public void All_fruit_can_get_into_their_jars_after_a_reset_or_a_closed_board(string interruption)
    {
        for (int i = 0; i < 2; i++)
        {
            _game.Player.Tap("KnobRight");
            _game.Player.Wait(1.3f);
        }

        _game.Player.Tap("Lever");
        _game.Player.Wait(0.5f); // The plum is on its way to the jar.
        Assert.True(_board.isMoving);
        if (interruption == "reset")
            _frame.SolvingReset();
        if (interruption == "close")
        {
            _board.Node.Hide();
            Assert.False(_board.isMoving);
            _board.Node.Show();
        }

        _game.Player.Until(() => !_board.isMoving);
        Assert.Equal(interruption == "reset" ? [] : ["Plum"], _board.allObject.Where(fruit => fruit.Get<SymbolMove>()!.reached).Select(fruit => fruit.Name));

        // The quince's jar stands on the other side of the spout, which opens only when the last turn was to the left.
        for (int taps = 0; taps < 30 && _board.olmk.OverlapmakerToGetObject()?.Node.Name != "Quince"; taps++)
            Press(_board.olmk.OverlapmakerToGetObject() != null ? "Lever" : "KnobRight");
        Press("Lever");
        Assert.False(Fruit("Quince").reached);
        Press("KnobRight");
        Press("KnobLeft");
        Press("Lever");
        Assert.True(Fruit("Quince").reached);
        for (int taps = 0; taps < 30 && !_board.IsSolved; taps++)
            Press(_board.olmk.OverlapmakerToGetObject() != null ? "Lever" : "KnobRight");

        Assert.True(_board.IsSolved && PuzzleGame.HasFlag("BG3CustomSolvinghasCompleted"));
        Assert.All(_board.allObject, fruit => Assert.Equal($"{fruit.Name}Jar", fruit.Parent!.Name));
        Assert.False(_game.IsBlocked);
    }

    /// <summary>The text says: "From the start: right twice, lever …".</summary>
    [Fact]
    public void The_solution_that_can_be_bought_is_right_after_a_reset()
    {
        Press("KnobLeft");
        _game.Player.Tap("KnobLeft");
        _frame.SolvingReset();
        foreach (string button in "KnobRight KnobRight Lever KnobRight KnobRight Lever KnobRight KnobRight KnobRight KnobLeft Lever".Split(' '))
            Press(button);
        Assert.True(_board.IsSolved);
    }

    [Fact]
    public void Quick_touches_never_leave_the_board_between_two_positions()
    {
        foreach (string knob in (string[])["Lever", "KnobRight", "Lever", "KnobLeft", "KnobLeft", "Lever"])
            _game.Player.Tap(knob);
        _game.Player.Wait(3);
        Assert.Equal(0, _board.fruitToken.Turn % 45, 3);
        Assert.Equal(0.625f, _board.fruitToken.Position.Y, 3);
        Assert.All(_board.fruitToken.Children, fruit => Assert.Equal(0, MathF.IEEERemainder(fruit.Turn + _board.fruitToken.Turn, 360), 2));
    }

    [Fact]
    public void A_touch_during_a_turn_turns_the_board_further()
    {
        _game.Player.Tap("KnobLeft");
        _game.Player.Tap("KnobLeft");
        _game.Player.Wait(2.5f);
        Assert.Equal(90, _board.fruitToken.Turn, 3);
    }

    [Fact]
    public void A_skip_puts_all_fruit_into_their_jars()
    {
        _game.Player.Tap("KnobRight");
        _frame.SolvingSkip();
        _game.Player.Wait(1);
        Assert.True(_board.IsSolved && PuzzleGame.HasFlag("BG3CustomSolvinghasCompleted") && _board.skipframe!.IsOn);
        Assert.False(_game.IsBlocked);
    }

    private SymbolMove Fruit(string name) => _board.allObject.Single(fruit => fruit.Name == name).Get<SymbolMove>()!;

    private void Press(string button)
    {
        _game.Player.Tap(button);
        _game.Player.Until(() => _board.CanMove || _board.IsSolved);
        _game.Player.Wait(1.3f);
    }
}
