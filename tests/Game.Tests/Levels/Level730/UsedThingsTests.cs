using System.Numerics;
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
        CheckRoom(2, ("ToGauge", "L730_GaugeLit"), ("ToBlue", "L730_SeaBook"));

        void CheckRoom(int room, params (string Opener, string Remark)[] used) => game.CheckRemarks(room,
            [.. from thing in used let place = game.Node(thing.Opener).Get<Button>()!.Middle select (place.X, place.Y, thing.Remark)]);
    }

    [Theory]
    [InlineData(0, "ShutValve", "Sign", "Runner", "ShelfBooks", "ShelfPlant")]
    [InlineData(1, "RackBooks", "Rack", "RackJar", "Bone")]
    [InlineData(2, "Tube", "ShelfJar", "ShelfBook", "Joined")]
    public void Until_then_not_even_a_touch_beside_the_button_of_the_close_up_reaches_these_remarks(int room, params string[] remarks)
    {
        using var game = new PumpHouseGame();
        game.Level.ChangeToBG(room);
        game.Player.Wait(1);
        foreach (string name in remarks)
        {
            Button remark = game.Level.BGs[room].Children.First(part => part.Name == name).Get<Button>()!;
            IEnumerable<Vector2> touches = Enumerable.Range(-250, 501).Select(static i => i * 0.04f)
                .SelectMany(offset => new[] { new Vector2(offset, remark.Middle.Y), new Vector2(remark.Middle.X, offset) });
            Assert.DoesNotContain(touches, touch => game.Player.App.Pointer.HandlerAt(touch) == remark.Node);
        }
    }
}
