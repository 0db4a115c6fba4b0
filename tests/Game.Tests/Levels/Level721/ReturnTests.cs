using Quor_Common;

namespace Game.Tests.Levels.Level721;

/// <summary>What the level shows after a restart, depending on the flags that were saved.</summary>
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
    public void Saved_flags_decide_what_is_shown_after_a_restart(string flags, int room, string shown, string hidden)
    {
        foreach (string flag in Split(flags))
            _game.Level.AddCustomStringToSaveData(flag);
        _game.Restart();
        _game.Player.Until(() => Split(shown).All(IsShown) && !Split(hidden).Any(IsShown), $"{shown} without {hidden}");
        Assert.Equal(room, _game.Level.CurrentBGIndex);
    }

    /// <summary>The game was killed after the step in which the lighter is struck, but before that step's flag was saved.</summary>
    [Fact]
    public void The_chandelier_is_lit_although_the_flag_for_it_was_not_saved()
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
