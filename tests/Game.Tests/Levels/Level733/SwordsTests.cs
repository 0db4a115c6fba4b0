using Zeph;

namespace Game.Tests.Levels.Level733;

public sealed class SwordsTests
{
    private const int Sword = 11, Key = 12, Shield = 17;

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void Two_swords_in_the_shield_bring_the_key_although_the_game_was_restarted_in_between(int first, int second)
    {
        using var game = new BuiltLevel(733);
        Insert(first);
        Assert.False(game.Player.Find("Z17/Behind")!.IsOn);
        game.Restart();
        Insert(second);
        game.Player.Wait(0.4f); // The shield begins to open while the second sword is still being put in.
        game.Player.Press(Engine.Key.Escape);
        game.Player.Until(() => game.Player.FindTouchable("Speech/Next") != null);
        game.Player.Press(Engine.Key.Escape); // Asks whether to leave the level. The close-up lies behind the talk, and stays open.
        game.Player.Wait(1);
        Assert.True(game.Player.App.Scenes.IsOpen(UtilityData.popSceneName));
        game.Player.Press(Engine.Key.Escape);
        game.Player.Wait(1);
        Assert.True(game.Player.Find("Z17/Key")!.IsShown); // The talk is about the key.
        while (game.ReadNextLine())
            game.Player.Wait(0.5f);
        game.Player.Tap("Z17/Key");
        Assert.True(game.Level.InventoryObjectManager!.FindInventoryObjectCollectable(Key, 0)!.IsCollected);

        void Insert(int piece)
        {
            while (game.ReadNextLine())
                game.Player.Wait(0.5f);
            game.Player.Wait(8); // By then, the phone has shown the task.
            game.AddToTray(Sword, piece);
            game.OpenCloseUp(Shield);
            game.Player.Drag("sword", "Slots");
            game.Player.Wait(0.2f);
        }
    }
}
