using Quor_Common;

namespace Game.Tests.Levels.Level716;

/// <summary>What a player finds who comes back.</summary>
public sealed class ReturnTests : IDisposable
{
    private const string Welcome = "IsFirstCutscneHasEnded1";
    private const string Food = "BG1TableHasFilled0 BG1TableHasFilled1 BG1TableHasFilled2 BG1TableHasFilled3 BG1TableHasFilled4 BG1TableHasFilled5";

    private readonly BuiltLevel _game = new(716);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("", "Arrival SkipBTNA", "Kitchen")]
    [InlineData("IsOldCutscneHasEnded0", "Kitchen SkipBTNA", "Arrival")]
    [InlineData(Welcome, "Kitchen SkipBTNA", "Arrival")] // An older game was left in the second cut-scene.
    [InlineData($"IsOldCutscneHasEnded0 {Welcome}", "Talk/Panel", "Arrival Kitchen SkipBTNA")]
    [InlineData($"{Welcome} IsDiaologuPlayed", "", "Arrival Kitchen SkipBTNA Talk/Panel")]
    [InlineData($"{Food} BG1TableHasFilled6", "Z3/Bell Z3/Latch MenuText", "")]
    [InlineData(Food, "MenuText", "Z3/Bell Z3/Latch")]
    public void What_was_reached_is_there_again(string flags, string shown, string hidden)
    {
        ReturnWith(flags);
        Assert.All(Split(shown), name => Assert.True(IsOn(name), name));
        Assert.All(Split(hidden), name => Assert.False(IsOn(name), name));
    }

    [Fact]
    public void Two_skips_lead_to_the_first_task()
    {
        _game.Player.Tap("SkipBTNA");
        Assert.True(IsOn("Kitchen"));
        _game.Player.Tap("SkipBTNA");
        _game.Player.Frame();
        Assert.False(IsOn("Kitchen") || IsOn("SkipBTNA"));
        Assert.Equal(14, _game.Find<BaseCutsceneManager>().CurrentCount); // "Lay my table."
    }

    [Fact]
    public void A_box_that_was_seen_open_stays_out_of_the_way()
    {
        ReturnWith($"{Welcome} IsDiaologuPlayed BG3LaderAMoved");
        Assert.True(IsOn("Z17")); // The player left before it tipped.
        _game.Player.Wait(2);
        _game.Restart();
        Assert.False(IsOn("Z17"));
    }

    [Fact]
    public void Who_was_in_the_yard_can_turn_the_knife_boxs_wheels()
    {
        ReturnWith($"{Welcome} IsDiaologuPlayed");
        BaseNumberSolving wheels = _game.Node("Z15").Find<BaseNumberSolving>()!;
        Assert.False(wheels.IsAllCluesViewed);
        _game.Level.ChangeToBG(1);
        _game.Player.Wait(1);
        Assert.True(wheels.IsAllCluesViewed);
    }

    private bool IsOn(string name) => _game.Player.Find(name)!.IsOn;

    private void ReturnWith(string flags)
    {
        foreach (string flag in Split(flags))
            _game.Level.AddCustomStringToSaveData(flag);
        _game.Restart();
    }

    private static string[] Split(string words) => words.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
