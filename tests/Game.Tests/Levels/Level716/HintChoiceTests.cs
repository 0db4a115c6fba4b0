using Quor_Common.Quor_Level_716;

namespace Game.Tests.Levels.Level716;

/// <summary>Where the order of the list alone would mislead. Hints are named by their ids.</summary>
public sealed class HintChoiceTests : IDisposable
{
    private const int None = -2;

    private readonly BuiltLevel _game = new(716);
    private readonly HintManager_716 _hints;

    public HintChoiceTests() => _hints = _game.Find<HintManager_716>();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("0 4 6 7", 11)]
    [InlineData("0 4 6 7 12", 20)]
    [InlineData("0 4 6 7 12 20", 22)]
    [InlineData("0 4 6 7 12 13 14 20 24 26 32 34", 23)]
    public void In_the_hall(string done, int expected)
    {
        _game.Node("ToYard").Show();
        _game.Node("ToLarder").Show();
        Hold("10");
        Complete(done);
        _hints.ShowBGHint();
        Assert.Equal(expected, _hints.HintIndex);
    }

    [Theory]
    [InlineData(11, "", "3", 12)]
    [InlineData(11, "12", "6 7", 13)]
    [InlineData(11, "", "6 1", 16)]
    [InlineData(11, "17", "9", 18)]
    [InlineData(35, "36", "8", 37)]
    [InlineData(35, "36 37 38", "8", None)]
    public void In_a_close_up(int selected, string done, string held, int expected)
    {
        Complete(done);
        Hold(held);
        _hints.ChangeValue(selected);
        _hints.HintIndex = None;
        _hints.ShowZoomShotHint();
        Assert.Equal(expected, _hints.HintIndex);
    }

    [Fact]
    public void What_is_found_leads_on()
    {
        Complete("30 31 59");
        _hints.OnObjectHintCompleted(_hints.GetHintClueObject(31)!);
        Assert.True(_hints.SelectedHint is { UniqueID: 28, IsCompleted: true, IsClose: true });
        _game.Restart();
        Assert.Equal(60, _game.Find<HintManager_716>().GetHintClueObject(57)!.NextHintID);
    }

    private void Complete(string ids)
    {
        foreach (string id in Split(ids))
            _hints.CompleteGivenHints(int.Parse(id));
    }

    private void Hold(string things)
    {
        foreach (string thing in Split(things))
            _game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(int.Parse(thing), 0);
    }

    private static string[] Split(string words) => words.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
