using Quor_Common;

namespace Game.Tests.Levels.Level716;

/// <summary>What the level shows after a restart, depending on the flags that were saved.</summary>
public sealed class ReturnTests : IDisposable
{
    private const string Welcome = "IsFirstCutscneHasEnded1";
    private const string Food = "BG1TableHasFilled0 BG1TableHasFilled1 BG1TableHasFilled2 BG1TableHasFilled3 BG1TableHasFilled4 BG1TableHasFilled5";

    private readonly BuiltLevel _game = new(716);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("", "Arrival SkipBTNA", "Kitchen")]
    [InlineData("IsOldCutscneHasEnded0", "Kitchen SkipBTNA", "Arrival")]
    [InlineData(Welcome, "Kitchen SkipBTNA", "Arrival")] // A save of an older version, left in the second cut-scene.
    [InlineData($"IsOldCutscneHasEnded0 {Welcome}", "Talk/Panel", "Arrival Kitchen SkipBTNA")]
    [InlineData($"{Welcome} IsDiaologuPlayed", "", "Arrival Kitchen SkipBTNA Talk/Panel")]
    [InlineData($"{Food} BG1TableHasFilled6", "Z3/Bell Z3/Latch MenuText", "")]
    [InlineData(Food, "MenuText", "Z3/Bell Z3/Latch")]
    public void Saved_flags_decide_what_is_shown_after_a_restart(string flags, string shown, string hidden)
    {
        ReturnWith(flags);
        Assert.All(Split(shown), name => Assert.True(IsOn(name), name));
        Assert.All(Split(hidden), name => Assert.False(IsOn(name), name));
    }

    [Fact]
    public void Skipping_both_cut_scenes_leads_to_the_first_task()
    {
        _game.Player.Tap("SkipBTNA");
        Assert.True(IsOn("Kitchen"));
        _game.Player.Tap("SkipBTNA");
        _game.Player.Frame();
        Assert.False(IsOn("Kitchen") || IsOn("SkipBTNA"));
        Assert.Equal(14, _game.Find<BaseCutsceneManager>().CurrentCount); // This is the line that tells the first task.
    }

    [Fact]
    public void A_box_that_has_tipped_over_is_gone_after_the_next_restart()
    {
        ReturnWith($"{Welcome} IsDiaologuPlayed BG3LaderAMoved");
        Assert.True(IsOn("Z17")); // The player left before the box tipped over.
        _game.Player.Wait(2);
        _game.Restart();
        Assert.False(IsOn("Z17"));
    }

    [Fact]
    public void The_wheels_of_the_knife_box_can_be_turned_after_a_visit_to_the_yard()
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
