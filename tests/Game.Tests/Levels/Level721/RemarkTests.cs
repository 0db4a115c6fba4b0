using Quor_Common;

namespace Game.Tests.Levels.Level721;

/// <summary>What scenery says that has done its part, or still waits for something.</summary>
public sealed class RemarkTests : IDisposable
{
    private readonly BuiltLevel _game = new(721);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void After_a_restart_too_what_the_player_has_used_answers_a_touch_with_a_remark()
    {
        foreach (WalkthroughLine line in Walkthrough.Of(721).Lines.TakeWhile(line => line.Place != "Z16/Ring"))
            line.Play(_game.Player);
        _game.Restart();
        _game.CheckRemarks(0, (5.9f, -2.6f, "L721_Crate"), (2.8f, 3.8f, "L721_Hen"), (2.7f, 2.95f, "L721_Hen"));
        _game.CheckRemarks(1, (-7.8f, 1.3f, "L721_Windows"), (-2.5f, -2.9f, "L721_ThrowerFired"), (2.8f, -2.9f, "L721_WinchHolds"));
        _game.CheckRemarks(2, (7.6f, -0.5f, "L721_MeterPaid"), (-3.2f, -1.8f, "L721_DrawerOpen"));
    }

    [Theory]
    [InlineData(false, false, "L721_Striker")]
    [InlineData(true, false, "L721_StrikerBlind")]
    [InlineData(false, true, "L721_StrikerLow")]
    public void The_box_with_the_flint_wheel_names_only_what_the_chandelier_still_needs(bool isUp, bool hasPrism, string remark)
    {
        if (isUp)
            SaveManager.LevelData.JSONCompletedAnimationTypesID.Add(new() { key = 14, values = [0, 1] });
        if (hasPrism)
            SaveManager.LevelData.JSONCompletedAnimationTypesID.Add(new() { key = 15, values = [0] });
        foreach (string flag in (string[])["Game0", "MiniGameON", "MiniCompleted"])
            _game.Level.AddCustomStringToSaveData(flag);
        _game.Restart();
        _game.CheckRemarks(1, (5.3f, -2.1f, remark));
    }
}
