using System.Numerics;

namespace Game.Tests.Levels.Level719;

/// <summary>What things say that the player has already used.</summary>
public sealed class RemarkTests
{
    [Fact]
    public void After_a_restart_too_what_the_player_has_used_answers_a_touch_with_a_remark()
    {
        using var game = new BuiltLevel(719);
        foreach (WalkthroughLine line in Walkthrough.Of(719).Lines.TakeWhile(line => line.Place != "LargeRing"))
            line.Play(game.Player);
        game.Restart();
        CheckRoom(1, (-5, -1.8f, "L719_HandOpen"));
        CheckRoom(0, (-1.5f, 3.1f, "L719_EelsAtKerb"), (0, 0.5f, "L719_MapRead"), (-3.3f, -0.5f, "L719_NinepenceRobed"));

        void CheckRoom(int room, params (float X, float Y, string Remark)[] places)
        {
            game.Level.ChangeToBG(room);
            game.Player.Wait(2);
            foreach ((float x, float y, string remark) in places)
            {
                game.Player.Tap(new Vector2(x, y));
                game.Player.Wait(0.5f);
                Assert.Equal(remark, game.Level.AlphaTextManager!.AlphaText!.LocalizationKey);
            }
        }
    }
}
