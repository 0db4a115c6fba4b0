using Quor_Common;
using Quor_Common.Quor_Level_732.SG1;

namespace Game.Tests.Levels.Level732;

public sealed class TicketsTests : IDisposable
{
    private const int Hatch = 3;

    private readonly Barge _game = new();
    private readonly Flip_manager _tickets;

    public TicketsTests()
    {
        _game.Look(Hatch);
        _tickets = _game.Find<Flip_manager>();
    }

    private string Open => string.Join(' ', _tickets.woodPices.Where(static card => card.isFlipped).Select(static card => card.Node.Name));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void One_mistake_turns_all_of_them_back()
    {
        Turn("Ladle1 Ladle2 Cap1");
        Assert.Equal("Cap1 Ladle1 Ladle2", string.Join(' ', Open.Split(' ').Order(StringComparer.Ordinal)));
        Turn("Cap1"); // It lies open already.
        Turn("Fan1");
        _game.Player.Wait(1);
        Assert.Equal("", Open);
        Assert.DoesNotContain(_tickets.woodPices, static card => card.isMatched);

        Turn("Ladle2 Ladle1");
        Assert.Equal(2, _tickets.woodPices.Count(static card => card.isMatched));
    }

    /// <summary>It was paid for.</summary>
    [Fact]
    public void A_skip_goes_through_while_tickets_turn()
    {
        Turn("Ladle1");
        _game.Player.Tap("Fan2");
        _game.Player.Wait(0.1f);
        _tickets.Node.Find<SolvingManager>()!.SolvingSkip();
        _game.Player.Wait(0.2f);
        Assert.Contains(_tickets.woodPices, static card => card.Node.Scale.X < 0.5f); // They turn over before one's eyes.
        _game.Player.Wait(0.4f);
        Assert.All(_tickets.woodPices, static card => Assert.Equal((true, 1), (card.isFlipped, card.Node.Scale.X)));
        _game.Player.Until(() => _game.Player.FindTouchable("Otter3") != null);
    }

    private void Turn(string cards)
    {
        foreach (string card in cards.Split(' '))
        {
            _game.Player.Tap($"Halves/{card}");
            _game.Player.Wait(0.6f);
        }
    }
}
