using Engine;
using Quor_Common;
using Quor_Common.Quor_Level_716;

namespace Game.Tests.Levels.Level716;

/// <summary>Hints for which the order of the list alone would mislead.</summary>
public sealed class HintChoiceTests : IDisposable
{
    private const int None = -2;

    private readonly BuiltLevel _game = new(716);
    private readonly HintManager_716 _hints;

    public HintChoiceTests() => _hints = _game.Find<HintManager_716>();

    public void Dispose() => _game.Dispose();

    /// <param name="done">Names of the hints that are completed.</param>
    /// <param name="expected">Name of the hint that must be shown next.</param>
    [Theory]
    [InlineData("scraper sea-horse plate cupboard", "table")]
    [InlineData("scraper sea-horse plate cupboard lay-sea-horse", "winch")]
    [InlineData("scraper sea-horse plate cupboard lay-sea-horse winch", "to-yard")]
    [InlineData("scraper sea-horse plate cupboard lay-sea-horse lay-soup lay-tea winch soup tea tub line", "to-larder")]
    public void The_next_hint_in_the_hall_depends_on_what_was_done(string done, string expected)
    {
        _game.Node("ToYard").Show();
        _game.Node("ToLarder").Show();
        Hold("winch-handle sea-horse");
        Complete(done);
        _hints.ShowBGHint();
        Assert.Equal(expected, _hints.GetHintClueObject(_hints.HintIndex)?.Name);
    }

    [Theory]
    [InlineData("table", "", "sea-horse", "lay-sea-horse")]
    [InlineData("table", "lay-sea-horse", "soup tea", "lay-soup")]
    [InlineData("table", "", "soup cheese", "lay-cheese")]
    [InlineData("table", "lay-bread", "sliced-bread", "lay-more-bread")]
    [InlineData("slicer", "blade-in", "loaf", "slice")]
    [InlineData("slicer", "blade-in slice slice-again", "loaf", null)]
    public void The_next_hint_in_a_close_up_depends_on_what_the_player_holds(string selected, string done, string held, string? expected)
    {
        if (done == "lay-sea-horse")
            _game.Find<LevelManager_716>().BG1kudaHasDropped(); // The sea horse lies on the table, so that hot things can stand on it.
        _game.Node("ToYard").Show(); // The slicer stands in the yard.
        Complete(done);
        Hold(held);
        _hints.SelectedHint = Hint(selected);
        _hints.HintIndex = None;
        _hints.ShowZoomShotHint();
        Assert.Equal(expected, _hints.GetHintClueObject(_hints.HintIndex)?.Name);
    }

    [Fact]
    public void A_hint_leads_through_no_door_that_is_still_locked()
    {
        Complete("scraper plate");
        _hints.SelectedHint = Hint("table"); // What belongs on the table is in the yard and in the larder.
        _hints.ShowZoomShotHint();
        Assert.Equal("sea-horse", _hints.GetHintClueObject(_hints.HintIndex)?.Name);
    }

    [Fact]
    public void When_a_close_up_has_nothing_more_its_hint_is_completed_and_the_lock_leads_to_what_was_behind_it()
    {
        Complete("loaf second-loaf case-lock");
        _hints.OnObjectHintCompleted(Hint("second-loaf"));
        Assert.True(_hints.SelectedHint is { Name: "chest", IsCompleted: true, IsClose: true });
        _game.Restart();
        HintManager_716 hints = _game.Find<HintManager_716>();
        Assert.Equal("blade", hints.GetHintClueObject(hints.HintClueObjects.Find(hint => hint.Name == "case")!.NextHintID)!.Name);
    }

    [Theory]
    [InlineData("scraper", false, "Hint_Text")]
    [InlineData("cupboard-lock", false, "Walkthrough_Text")]
    [InlineData("cupboard-lock", true, "Walkthrough_Text")]
    public void The_player_is_told_before_a_hint_gives_away_a_whole_solution(string hint, bool isFree, string expected)
    {
        _game.Hub.AddGoldCoinCount(20, 0);
        _game.Hub.gameData.IsFreeForNow = isFree;
        if (Hint(hint).Lock is { } frame)
        {
            ZoomShotManager closeUps = _game.Level.ZoomShotManager!;
            closeUps.OpenNewZoomShot(closeUps.ZoomShots.Find(view => frame.Node.IsWithin(view.ZoomShotObject!))!.UniqueID);
            _game.Player.Wait(1);
        }

        _hints.ShowPopUpHint(Hint(hint));
        _game.Player.UntilTouchable("ConfirmationHintPanel/Yes");
        Assert.Equal(expected, _game.Node("ConfirmationHintPanel").Child("Text")!.Get<Label>()!.Key);
    }

    private HintClueObjects Hint(string name) => _hints.HintClueObjects.Find(hint => hint.Name == name)!;

    private void Complete(string hints)
    {
        foreach (string hint in Split(hints))
            _hints.CompleteGivenHints(Hint(hint).UniqueID);
    }

    /// <summary>Puts things into the inventory.</summary>
    private void Hold(string things)
    {
        foreach (string thing in Split(things))
            _game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(_game.Level.InventoryObjectManager.InventoryObject.Find(kind => kind.Name == thing)!.UniqueID);
    }

    private static string[] Split(string words) => words.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
