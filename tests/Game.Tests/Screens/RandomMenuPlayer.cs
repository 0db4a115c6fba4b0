using System.Text.RegularExpressions;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>Plays the pages around the levels by random touches. Levels are only opened for a moment, then left or completed at once.</summary>
internal partial class RandomMenuPlayer(TestGame game, int seed) : RandomPlayer(game, seed)
{
    private const int MaxStepsHome = 60;

    private readonly TestGame _game = game;

    private bool IsInLevel => _game.Scene.StartsWith(UtilityData.sceneName, StringComparison.Ordinal) && SmallGame.InScene(_game.Scene) == null;

    /// <summary>Leads back to the menu by the buttons and keys that every player has. Fails if there is no way.</summary>
    public void GoHome()
    {
        Player.Wait(1); // What the last touch opens may still be loading.
        for (int i = 0; Player.FindTouchable("Ways/Play") == null; i++)
        {
            Assert.True(i < MaxStepsHome, $"There is no way back to the menu from {string.Join(", ", Player.App.Scenes.Open.Select(scene => scene.Name))}.");
            string? way = Array.Find(["LevelQuitPanel/Yes", "ProgressLevelPanel/Yes", "Accept", "Confirm", "HomeInternet"], way => Player.FindTouchable(way) != null);
            if (Player.App.HasQuit)
                _game.Restart(isKilled: false);
            else if (way != null)
                Player.Tap(way);
            else
                Player.Press(Key.Escape);
            Player.Wait(1);
        }
    }

    public void EnterLevel()
    {
        Player.Tap("Ways/Play");
        Player.Until(() => IsInLevel, "a level");
    }

    protected override void Act()
    {
        if (!IsInLevel || Random.Next(10) > 0)
            base.Act();
        else if (Random.Next(2) == 0)
            Player.App.Scenes.Find<Quor_Common.BaseLevelManager>()!.Debug_CompleteLevel();
        else
            GoHome();
        CheckTexts();
    }

    /// <summary>Fails if the screen shows a text's key, a text with a place for a number, or a counter without its number.</summary>
    private void CheckTexts()
    {
        HashSet<Label?> counters = [.. FindAll<PursePage>().SelectMany(static page =>
            (Label?[])[page.GoldCoinCountText, page.KeyCountText, page.SkipCountText, page.SilverCoinCountText, page.SilverKeyCountText])];
        Assert.Empty(FindAll<Label>()
            .Where(label => label.Node.IsShown && (UnfinishedText().IsMatch(label.Text) || (label.Text == "" && counters.Contains(label))))
            .Select(static label => $"{label.Node}: {label.Text}"));
    }

    private IEnumerable<T> FindAll<T>() where T : Component => Player.App.Scenes.Open.SelectMany(static scene => scene.FindAll<T>());

    [GeneratedRegex(@"\{\d|^\w+_\w+$")]
    private static partial Regex UnfinishedText();
}
