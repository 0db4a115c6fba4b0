using Quor_Common;

namespace Game.Tests.Interactions;

public sealed class StoryTests
{
    [Fact]
    public void After_a_restart_the_steps_of_saved_flags_run_once_in_the_storys_order()
    {
        using var game = new SampleLevelGame();
        Assert.Equal(["begin"], Enter(game).Events);
        game.Level.AddCustomStringToSaveData("second");
        game.Level.AddCustomStringToSaveData("first");
        game.Level.AddCustomStringToSaveData("first");
        game.Level.AddCustomStringToSaveData(" third"); // With a blank, this is another flag than "third".

        game.Restart();
        TestScript script = Enter(game);
        Assert.Equal(["first", "second", "begin"], script.Events);
        Assert.Equal(["second", "first", " third", "late"], SaveManager.LevelData.customSave);
        game.Player.Wait(2);
        Assert.Equal(1, game.Find<AnimationManager>().FindAnimations(1)!.CurrentIndex);

        game.Restart();
        Assert.Contains("late", Enter(game).Events);
        game.Player.Wait(2); // The drawer is open; its step isn't played again.
        Assert.Equal(1, game.Find<AnimationManager>().FindAnimations(1)!.CurrentIndex);
    }

    [Fact]
    public void A_step_that_was_done_at_an_earlier_visit_is_done_again_in_the_same_way()
    {
        using var game = new SampleLevelGame();
        TestScript script = Enter(game);
        script.DoAndSave("second");
        Assert.Equal(["begin", "second"], script.Events);

        game.Restart();
        Assert.Equal(["second", "begin"], Enter(game).Events);
    }

    [Fact]
    public void A_script_names_the_template_that_its_scene_lacks()
    {
        using var game = new SampleLevelGame(); // Without the files that it doesn't open here, the level has no tasks.
        game.Node("Managers").Add(new ScriptWithTasks());
        game.Player.Frame();
        Assert.Contains("template TaskPhone", Assert.Single(game.Player.TakeFaults()).Message, StringComparison.Ordinal);
    }

    /// <summary>Adds the script to the level, as if the level had it from its start.</summary>
    private static TestScript Enter(SampleLevelGame game)
    {
        TestScript script = game.Node("Managers").Add(new TestScript());
        game.Player.Frame();
        return script;
    }

    private sealed class TestScript : LevelScript
    {
        public readonly List<string> Events = [];

        protected override IEnumerable<StoryStep> Story =>
        [
            new("first", () =>
            {
                Events.Add("first");
                SaveFlag("late");
                PlayOnce(1, 0);
            }),
            new("late", () => Events.Add(WasSaved("second") ? "late" : "never")),
            new("second", () => Events.Add("second")),
            new("third", () => Events.Add("third")),
        ];

        protected override void Begin() => Events.Add("begin");
    }

    private sealed class ScriptWithTasks : LevelScript
    {
        protected override IEnumerable<StoryStep> Story => [];

        protected override void Begin() => EndTask(0, -1);
    }
}
