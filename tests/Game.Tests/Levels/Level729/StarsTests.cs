using Quor_Common;
using Quor_Common.Quor_Level_729;

namespace Game.Tests.Levels.Level729;

public sealed class StarsTests : IDisposable
{
    private readonly Fort _game = new();
    private readonly Manager _sky;

    public StarsTests()
    {
        _game.Find<PuzzleManager>().PuzzleOpen();
        _game.Player.Wait(1);
        _sky = _game.Find<Manager>();
    }

    private string Lamps => string.Join(' ', _sky.points.Select(static point => point.currentObject?.Name ?? "-"));

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Tail", "Tail Teeth Ear - Boot Paw Flea")] // No string leads from there to the free place.
    [InlineData("Waist", "Tail Teeth Ear - Boot Paw Flea")]
    [InlineData("Paw", "Tail Teeth - Ear Boot Paw Flea")]
    public void Lamps_slide_only_along_strings(string place, string lamps)
    {
        _game.Player.Tap($"Spots/{place}");
        _game.Player.Wait(1.5f);
        Assert.Equal(lamps, Lamps);
    }

    [Fact]
    public void A_lamp_on_its_way_is_stopped_by_a_reset_and_by_a_skip()
    {
        string start = Lamps;
        _game.Player.Tap("Spots/Paw");
        _game.Player.Wait(0.2f);
        _sky.RestartGame();
        _game.Player.Wait(1.5f);
        Assert.Equal(start, Lamps);

        _game.Player.Tap("Spots/Paw");
        _game.Player.Wait(0.2f);
        _sky.SkipGame();
        _game.Player.Wait(0.6f);
        Assert.Equal("Teeth Ear Paw - Flea Boot Tail", Lamps);
    }
}
