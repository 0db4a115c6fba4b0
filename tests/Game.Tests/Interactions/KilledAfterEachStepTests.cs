using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Interactions;

/// <summary>Kills the game after each thing that a player does in the sample level. What was done once must stay done.</summary>
public sealed class KilledAfterEachStepTests
{
    /// <summary>What the player does, one after the other, as lines of a play script; and how to see that it is done.</summary>
    private static readonly (string[] Play, Func<SampleLevelGame, bool> IsDone)[] _acts =
    [
        (["tap Drawer"], game => Steps(game, 1) == 1 && (Has(game, "key") || Steps(game, 2) > 1)),
        (["tap Coin", "tap Letter"], game => Has(game, "coin") && Has(game, "letter")),
        (["drag coin Chest", "drag letter Chest"], game => Has(game, "coin") && Has(game, "letter")),
        (["drag key Chest"], game => Steps(game, 2) > 0),
        (["drag key Chest"], game => Steps(game, 2) == 3 && !Has(game, "key")),
        (["tap ToShelf", "tap Lens"], game => Has(game, "lens") || Steps(game, 3) == 1),
        (["tap ToShelf", "drag lens Lock"], game => Steps(game, 3) == 1 && !Has(game, "lens")),
        (["tap ToShelf", "tap ToNote", "wait 1"], game => game.Find<ZoomShotManager>().FindZoomShot("barrel")!.CanClick),
        (["tap letter", "wait 1", "tap Panels/Close"], game => !game.Level.IsInInnerPanel),
        (["tap Rug"], game => Steps(game, 9) == 1),
        (["tap Penny"], game => DataManager.Instance.gameData.SilverCoinCount == 25 && game.Player.App.Scenes.Active.Find("Penny") is null or { IsOn: false }),
        (["tap ToHeap", "tap Jar"], game => game.Node("SlotJar").Child("Found")!.IsOn),
        (["tap ToHeap", "tap Bird"], game => game.Node("SlotBird").Child("Found")!.IsOn),
        (["tap ToHeap", "tap Take"], game => TestGame.HasFlag("Taken")),
        (["tap ToPair", "tap Lens2", "tap Jar2", "tap Key2"], game => game.Find<SpotDifferenceManager>().IsCompleted),
        (["tap ToSafe", "tap Wheel1/Up", "tap Wheel3/Down", "tap Bolt"], game => TestGame.HasFlag("SafeIsOpen")),
        (["tap ToTalk", "tap Next", "press Space", "tap Talk/Panel/Skip"], game => !game.Node("Drawer").IsOn),
        (["tap ToDucks", "tap Duck", "tap Duck", "tap OutOfMovesResetButton", "wait 2", "tap Duck", "tap ClosePuzzleButton"],
            game => !game.Node("Ducks").Child("PuzzleGameObject")!.IsOn),
        (["tap ToBoat", "tap Storm", "tap ResetLost", "wait 2", "tap Calm"], game => TestGame.HasFlag("Sailed")),
        (["tap ToFerry", "wait 5", "tap Talk/Panel/Speech/Next", "tap SkipFerry"], game => game.Level.CurrentBGIndex == 1),
    ];

    [Fact]
    public void Everything_that_was_done_is_still_done_after_the_game_was_killed()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        for (int done = 0; done < _acts.Length; done++)
        {
            Enter(game);
            new PlayScript($"act {done}", _acts[done].Play).Play(game.Player, "");
            game.Restart();
            Enter(game);
            for (int i = 0; i <= done; i++)
                Assert.True(_acts[i].IsDone(game), $"After act {done}, '{string.Join(", ", _acts[i].Play)}' is forgotten.");
        }
    }

    private static bool Has(SampleLevelGame game, string thing) => game.ThingsInTray.Contains(thing);

    /// <summary>How many steps of an object were played.</summary>
    private static int Steps(SampleLevelGame game, int id) => game.Find<Quor_Common.AnimationManager>().FindAnimations(id)!.CurrentIndex;

    /// <summary>Adds the level's script after each start, as long as it isn't there.</summary>
    private static void Enter(SampleLevelGame game)
    {
        if (game.Node("Managers").Get<SampleScript>() != null)
            return;
        game.Node("Managers").Add(new SampleScript());
        game.Player.Wait(0.5f);
    }

    /// <summary>The script that every level has: it restores what flags have saved, and saves what has no other record.</summary>
    private sealed class SampleScript : LevelScript
    {
        protected override IEnumerable<StoryStep> Story =>
        [
            new("FoundJar", () => Search.LoadOnObjectCollected(0)),
            new("FoundBird", () => Search.LoadOnObjectCollected(1)),
            new("WasTold", () => BaseLevelManager.Node.Scene!.Find("Drawer")!.Hide()),
        ];

        private HiddenGameManager Search => BaseLevelManager.Node.Scene!.Find<HiddenGameManager>()!;

        protected override void Begin()
        {
            BaseLevelManager.Node.Scene!.Find<BaseNumberSolving>()!.ClueViewed(0);
            Search.OnCompleted.Add(() => SaveFlag("Taken"));
            BaseLevelManager.Node.Scene!.Find<MiniGameManager>()!.OnMiniGameCompleted.Add(() => SaveFlag("Sailed"));
        }
    }
}
