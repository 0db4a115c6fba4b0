using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>The skip buttons of the cut-scenes that begin and end levels.</summary>
public sealed class SkippedCutsceneTests
{
    /// <summary>The line itself ignores touches for up to two seconds, so that nobody ends it unread.</summary>
    [Theory]
    [InlineData(720, "DialougeEndedFist FinalCutSceneStarted", "SkipEnding")]
    [InlineData(721, "Game0 LevelEndInvoke", "SkipBTNA")]
    public void A_cutscene_can_be_skipped_as_soon_as_its_first_line_appears(int level, string flags, string skip)
    {
        using var game = new BuiltLevel(level);
        foreach (string flag in flags.Split(' '))
            game.Level.AddCustomStringToSaveData(flag);
        game.Restart();
        game.Player.Until(() => game.Player.FindAll("Panel/Shield").Any(static shield => shield.IsShown), "the first line");
        Assert.NotNull(game.Player.FindTouchable(skip));
    }

    /// <param name="thing">An object in the first room, which the player can touch as soon as the cut-scene is over.</param>
    [Theory]
    [InlineData(728, "SkipCut", "FirstTouch")]
    [InlineData(731, "Skipbtn", "Can")]
    public void The_first_cutscene_can_be_skipped_and_isnt_shown_again(int level, string skip, string thing)
    {
        using var game = new BuiltLevel(level);
        for (; game.Player.FindTouchable(skip) == null; game.Player.Wait(0.3f))
            game.ReadNextLine();
        game.Player.Tap(skip);
        game.Player.UntilTouchable(thing);
        game.Restart(keepsOpening: true);
        game.Player.UntilTouchable(thing);
        Assert.Null(game.Player.FindTouchable(skip));
    }

    [Fact]
    public void A_cutscene_waits_while_a_dialog_covers_it()
    {
        using var game = new BuiltLevel(721);
        game.Player.Wait(1);
        game.Hub.EscapeGame();
        game.Player.Wait(9); // Without the dialog, the cut-scene would end after five seconds, and save a flag.
        Assert.True(PopUpPage.isPopuP);
        Assert.Empty(SaveManager.LevelData.customSave);
    }

    [Theory]
    [InlineData(716, true)]
    [InlineData(722, true)]
    [InlineData(731, true)]
    [InlineData(731, false)]
    public void An_opening_that_was_left_before_its_end_plays_again(int level, bool isKilled)
    {
        using var game = new BuiltLevel(level);
        string first = Line();
        do
            game.Player.Until(game.ReadNextLine, "the next line");
        while (SaveManager.LevelData.customSave.Count == 0);
        if (isKilled)
            game.Restart(keepsOpening: true);
        else
            game.Enter(); // From the menu, the same game enters the level again.
        Assert.Equal(first, Line());

        string Line()
        {
            Node? words = null;
            game.Player.Until(() => (words = game.Player.FindAll("Speech/Words").FirstOrDefault(static node => node.IsShown)) != null, "somebody to speak");
            return words!.Get<Label>()!.Text;
        }
    }
}
