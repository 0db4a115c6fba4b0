using Korb_Mirel;

namespace Game.Tests.Levels.Level721;

/// <summary>Some of the moths on the wallpaper are real.</summary>
public sealed class MothTests : IDisposable
{
    private readonly BuiltLevel _game = new(721);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Only_the_last_one_at_the_lamps_brings_down_the_key()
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
