using Quor_Common;

namespace Game.Tests.Interactions;

public sealed class StoryTests
{
    [Fact]
    public void Flags_bring_steps_back_in_the_storys_order_and_as_they_were_saved()
    {
        using var game = new StudyGame();
        Assert.Equal(["begin"], Enter(game).Told);
        game.Level.AddCustomStringToSaveData("second");
        game.Level.AddCustomStringToSaveData("first");
        game.Level.AddCustomStringToSaveData("first");
        game.Level.AddCustomStringToSaveData(" third"); // Not the same as "third".

        game.Restart();
        Tale tale = Enter(game);
        Assert.Equal(["first", "second", "begin"], tale.Told);
        Assert.Equal(["second", "first", " third", "late"], SaveManager.LevelData.customSave);
        game.Player.Wait(2);
        Assert.Equal(1, game.Find<AnimationManager>().FindAnimations(1)!.CurrentIndex);

        game.Restart();
        Assert.Contains("late", Enter(game).Told);
        game.Player.Wait(2); // The drawer is open; its step isn't played again.
        Assert.Equal(1, game.Find<AnimationManager>().FindAnimations(1)!.CurrentIndex);
    }

    private static Tale Enter(StudyGame game)
    {
        Tale tale = game.Node("Managers").Add(new Tale());
        game.Player.Frame();
        return tale;
    }

    private sealed class Tale : LevelScript
    {
        public readonly List<string> Told = [];

        protected override IEnumerable<StoryStep> Story =>
        [
            new("first", () =>
            {
                Told.Add("first");
                SaveFlag("late");
                PlayOnce(1, 0);
            }),
            new("late", () => Told.Add(WasSaved("second") ? "late" : "never")),
            new("second", () => Told.Add("second")),
            new("third", () => Told.Add("third")),
        ];

        protected override void Begin() => Told.Add("begin");
    }
}
