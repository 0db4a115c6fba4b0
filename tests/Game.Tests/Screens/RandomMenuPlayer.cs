using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>Plays the pages around the levels by random touches. Levels are only opened for a moment, then left or completed at once.</summary>
internal class RandomMenuPlayer(TestGame game, int seed) : RandomPlayer(game, seed)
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
        {
            base.Act();
            return;
        }

        if (Random.Next(2) == 0)
            Player.App.Scenes.Find<Quor_Common.BaseLevelManager>()!.Debug_CompleteLevel();
        else
            GoHome();
    }
}
