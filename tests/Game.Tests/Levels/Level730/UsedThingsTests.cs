using Engine;

namespace Game.Tests.Levels.Level730;

/// <summary>The engine, the cupboards and other things that have done their part, but are still seen.</summary>
public sealed class UsedThingsTests
{
    [Fact]
    public void After_a_restart_too_what_has_no_close_up_any_more_answers_a_touch_with_a_remark()
    {
        using var game = new GuidedLevel(730);
        foreach (WalkthroughLine line in LevelTour.Of(730).Walkthrough.Lines.TakeWhile(line => line.Place != "ToMain").Where(line => !game.IsNotNeeded(line)))
            game.Do(line);
        game.Restart();
        CheckRoom(0, ("ToSteam", "L730_Plate"), ("ToEngine", "L730_Engine"), ("ToRed", "L730_Plant"));
        CheckRoom(1, ("ToFlasks", "L730_Rack"), ("ToSocket", "L730_Kettle"), ("ToFuses", "L730_Bone"));
        CheckRoom(2, ("ToGauge", "L730_GaugeLit"), ("ToBlue", "L730_Books"));

        void CheckRoom(int room, params (string Opener, string Remark)[] used)
        {
            game.Level.ChangeToBG(room);
            game.Player.Wait(2);
            foreach ((string opener, string remark) in used)
            {
                game.Player.Tap(game.Node(opener).Get<Button>()!.Middle);
                game.Player.Wait(0.5f);
                Assert.Equal(remark, game.Level.AlphaTextManager!.AlphaText!.LocalizationKey);
            }
        }
    }
}
