using Quor_Common;
using Quor_Common.Quor_Level_732.SG1;

namespace Game.Tests.Levels.Level732;

/// <summary>The puzzle of the torn tickets: the player turns over two halves at a time, until all that belong together are found.</summary>
public sealed class TicketsTests : IDisposable
{
    private const int Hatch = 3;

    private readonly BargeGame _game = new();
    private readonly Flip_manager _tickets;

    public TicketsTests()
    {
        _game.OpenCloseUp(Hatch);
        _tickets = _game.Find<Flip_manager>();
    }

    /// <summary>Names of the halves that lie face up.</summary>
    private string Open => string.Join(' ', _tickets.woodPices.Where(static card => card.isFlipped).Select(static card => card.Node.Name));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_mistake_turns_all_halves_face_down_again()
    {
        Turn("Ladle1 Ladle2 Cap1");
        Assert.Equal("Cap1 Ladle1 Ladle2", string.Join(' ', Open.Split(' ').Order(StringComparer.Ordinal)));
        Turn("Cap1"); // Ignored, because this half lies face up already.
        Turn("Fan1");
        _game.Player.Wait(1);
        Assert.Equal("", Open);
        Assert.DoesNotContain(_tickets.woodPices, static card => card.isMatched);

        Turn("Ladle2 Ladle1");
        Assert.Equal(2, _tickets.woodPices.Count(static card => card.isMatched));
    }

    /// <summary>The puzzle plays the sound of the paper. That of buttons would be heard as well, even if a touch does nothing.</summary>
    [Fact]
    public void The_halves_dont_sound_like_buttons()
    {
        int clicks = 0;
        _game.Player.App.Clicked += _ => clicks++;
        Turn("Ladle1 Ladle1 Ladle2");
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void Quick_taps_count_in_their_order()
    {
        foreach (string card in "Ladle1 Ladle2 Cap1 Cap2 Boat1 Boat2 Fan1 Fan2 Glasses1 Glasses2 Ears1 Ears2".Split(' '))
        {
            _game.Player.Tap($"Halves/{card}");
            _game.Player.Wait(0.2f);
        }

        _game.Player.Until(() => _tickets.IsSolved);
    }

    /// <summary>The skip was paid for, so it must not be ignored.</summary>
    [Fact]
    public void A_skip_works_while_halves_are_being_turned()
    {
        Turn("Ladle1");
        _game.Player.Tap("Fan2");
        _game.Player.Wait(0.1f);
        _tickets.Node.Find<SolvingManager>()!.SolvingSkip();
        _game.Player.Wait(0.2f);
        Assert.Contains(_tickets.woodPices, static card => card.Node.Scale.X < 0.5f); // The halves turn over gradually.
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
