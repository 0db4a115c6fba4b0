using Game.Tests.Screens;
using Korb_Mirel;

namespace Game.Tests.Pier;

/// <summary>Plays one small game by random touches, and comes back to it whenever a touch has led elsewhere.</summary>
internal sealed class RandomSmallGamePlayer(StallGame game, int number, int seed) : RandomMenuPlayer(game, seed)
{
    protected override void Act()
    {
        if (Player.App.Scenes.IsOpen(StallGame.SceneOf(number)) || LoadingPage.Shown != null)
        {
            base.Act();
            return;
        }

        GoHome();
        game.Open(number);
    }
}
