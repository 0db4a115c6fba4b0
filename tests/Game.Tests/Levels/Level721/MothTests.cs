using Korb_Mirel;

namespace Game.Tests.Levels.Level721;

/// <summary>Five of the moths on the wallpaper are real. Touched, they fly to the lamps.</summary>
public sealed class MothTests : IDisposable
{
    private readonly BuiltLevel _game = new(721);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_silver_key_falls_when_the_last_moth_was_touched()
    {
        _game.Level.AddCustomStringToSaveData("Game0");
        _game.Restart();
        _game.Level.ChangeToBG(2, false);
        _game.Player.Find("BG3/Moths")!.Show();
        foreach (string moth in (string[])["Moth4", "Moth1", "Moth5", "Moth3", "Moth2"])
        {
            Assert.Null(_game.Player.FindTouchable("MothKey"));
            _game.Player.Tap($"{moth}/Sits");
        }

        _game.Player.Tap("MothKey");
        Assert.Equal(5, DataManager.Instance.gameData.SilverKeyCount);
    }
}
