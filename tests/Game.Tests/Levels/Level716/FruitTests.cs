using Quor_Common;
using Quor_Common.Quor_Level_716;

namespace Game.Tests.Levels.Level716;

public sealed class FruitTests : IDisposable
{
    private readonly Boards _boards = new();
    private readonly SolvManager _board;
    private readonly SolvingManager _frame;

    public FruitTests()
    {
        _board = _boards.Find<SolvManager>();
        _frame = _boards.Find<SolvingManager>();
        _board.Node.Show();
        _boards.Player.Frame();
    }

    public void Dispose() => _boards.Dispose();

    [Theory]
    [InlineData("")]
    [InlineData("reset")]
    [InlineData("close")]
    public void Every_fruit_finds_its_jar_whatever_interrupts_the_first(string interruption)
    {
        for (int i = 0; i < 2; i++)
        {
            _boards.Player.Tap("KnobRight");
            _boards.Player.Wait(1.3f);
        }

        _boards.Player.Tap("Lever");
        _boards.Player.Wait(0.5f); // It is in its gutter.
        Assert.True(_boards.IsBlocked);
        if (interruption == "reset")
            _frame.SolvingReset();
        if (interruption == "close")
        {
            _board.Node.Hide();
            Assert.False(_boards.IsBlocked);
            _board.Node.Show();
        }

        _boards.Player.Until(() => !_boards.IsBlocked);
        Assert.Equal(interruption == "" ? ["Plum"] : [], _board.allObject.Where(fruit => fruit.Get<SymbolMove>()!.reached).Select(fruit => fruit.Name));

        // The quince's jar stands on the other side: it stays until the last turn was to the left.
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

        Assert.True(_board.IsSolved && Boards.Remembers("BG3CustomSolvinghasCompleted"));
        Assert.All(_board.allObject, fruit => Assert.Equal($"{fruit.Name}Jar", fruit.Parent!.Name));
        Assert.False(_boards.IsBlocked);
    }

    [Fact]
    public void Hasty_hands_leave_the_board_straight()
    {
        foreach (string knob in (string[])["Lever", "KnobRight", "Lever", "KnobLeft", "KnobLeft", "Lever"])
            _boards.Player.Tap(knob);
        _boards.Player.Wait(3);
        Assert.Equal(0, _board.fruitToken.Turn % 45, 3);
        Assert.Equal(0.625f, _board.fruitToken.Position.Y, 3);
        Assert.All(_board.fruitToken.Children, fruit => Assert.Equal(0, MathF.IEEERemainder(fruit.Turn + _board.fruitToken.Turn, 360), 2));
    }

    [Fact]
    public void One_turn_at_a_time()
    {
        _boards.Player.Tap("KnobLeft");
        _boards.Player.Tap("KnobLeft");
        _boards.Player.Wait(2.5f);
        Assert.Equal(45, _board.fruitToken.Turn, 3);
    }

    [Fact]
    public void A_skip_fills_the_jars()
    {
        _boards.Player.Tap("KnobRight");
        _frame.SolvingSkip();
        _boards.Player.Wait(1);
        Assert.True(_board.IsSolved && Boards.Remembers("BG3CustomSolvinghasCompleted") && _board.skipframe!.IsOn);
        Assert.False(_boards.IsBlocked);
    }

    private SymbolMove Fruit(string name) => _board.allObject.Single(fruit => fruit.Name == name).Get<SymbolMove>()!;

    private void Press(string button)
    {
        _boards.Player.Tap(button);
        _boards.Player.Until(() => _board.CanMove || _board.IsSolved);
        _boards.Player.Wait(1.3f);
    }
}
