using System.Numerics;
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
        CheckRoom(0, (5.9f, -2.6f, "L721_Crate"), (2.8f, 3.8f, "L721_Hen"), (2.7f, 2.95f, "L721_Hen"));
        CheckRoom(1, (-7.8f, 1.3f, "L721_Windows"), (-2.5f, -2.9f, "L721_ThrowerFired"), (2.8f, -2.9f, "L721_WinchHolds"));
        CheckRoom(2, (7.6f, -0.5f, "L721_MeterPaid"), (-3.2f, -1.8f, "L721_DrawerOpen"));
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
        CheckRoom(1, (5.3f, -2.1f, remark));
    }

    private void CheckRoom(int room, params (float X, float Y, string Remark)[] places)
    {
        _game.Player.Wait(8); // The shell with the tasks is open for a while.
        _game.Level.ChangeToBG(room);
        _game.Player.Wait(2);
        foreach ((float x, float y, string remark) in places)
        {
            _game.Player.Tap(new Vector2(x, y));
            _game.Player.Wait(0.5f);
            Assert.Equal(remark, _game.Level.AlphaTextManager!.AlphaText!.LocalizationKey);
        }
    }
}
