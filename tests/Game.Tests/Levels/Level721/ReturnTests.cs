using Quor_Common;

namespace Game.Tests.Levels.Level721;

/// <summary>What a player finds who comes back.</summary>
public sealed class ReturnTests : IDisposable
{
    private readonly BuiltLevel _game = new(721);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("", 0, "Dusk", "AtTube")]
    [InlineData("Game0", 0, "ToShelf", "Opening Lever")]
    [InlineData("Game0 BaseSolvingCompleted", 0, "Oil StoreOpen", "ToStore Shutter")]
    [InlineData("Game0 MiniGameON", 0, "Orders Lever", "")]
    [InlineData("Game0 MiniGameON MiniCompleted", 1, "ToSpider", "Lever Orders")]
    [InlineData("Game0 MiniGameON MiniCompleted BG3", 0, "GateOpen", "Lever Orders")]
    [InlineData("Game0 puzzleCompleted", 0, "Z25", "")]
    [InlineData("Game0 TaskOneCompleted TaskTwoCompleted", 0, "Ending", "")]
    public void What_was_reached_is_there_again(string flags, int room, string shown, string hidden)
    {
        foreach (string flag in Split(flags))
            _game.Level.AddCustomStringToSaveData(flag);
        _game.Restart();
        _game.Player.Until(() => Split(shown).All(IsShown) && !Split(hidden).Any(IsShown), $"{shown} without {hidden}");
        Assert.Equal(room, _game.Level.CurrentBGIndex);
    }

    /// <summary>A game that ended between the strike and its flag.</summary>
    [Fact]
    public void A_strike_without_its_flag_still_lights_the_Spider()
    {
        SaveManager.LevelData.JSONCompletedAnimationTypesID.AddRange([new() { key = 17, values = [0] }, new() { key = 12, values = [0] }]);
        foreach (string flag in Split("Game0 MiniGameON MiniCompleted CanFire"))
            _game.Level.AddCustomStringToSaveData(flag);
        _game.Restart();
        _game.Player.Tap("ToSpider");
        _game.Player.Until(() => IsShown("Fire8"), "fire");
    }

    private static string[] Split(string words) => words.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private bool IsShown(string name) => _game.Player.Find(name)!.IsShown;
}
