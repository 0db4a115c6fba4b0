using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Screens;

public sealed class MenuQueueTests : IDisposable
{
    private readonly BuiltGame _game = new();

    private ScriptedPlayer Player => _game.Player;
    private GameData Data => _game.Hub.gameData;
    private bool IsAsked => _game.Node("Question/Sheet").IsShown;
    private bool IsAnnounced => _game.Node("FrontPage").IsShown;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void One_thing_at_a_visit_and_nothing_for_who_is_on_their_way()
    {
        Data.IsFrontPageDue = Data.DailyGiftOffer.completed = true;
        UtilityData.defaultPromotionImgUrl = "game:minigame/1";
        Player.Tap("OpenSettings");
        Player.Press(Key.Escape);
        Player.Wait(6);
        Assert.False(IsAsked || IsAnnounced);

        ComeBack();
        Assert.Equal((true, false), (IsAsked, IsAnnounced));
        Player.Press(Key.Escape); // As good an answer as any: the hour begins.
        Assert.Equal((true, true, false), (Data.PackType1, Data.DifficultBeginner, IsAsked));
        Player.Press(Key.Escape);
        Player.Wait(6);
        Assert.False(PopUpPage.isPopuP || IsAnnounced);

        ComeBack();
        Assert.True(IsAnnounced);
        Player.Tap("InstallNowBtn");
        Player.Wait(1);
        Assert.True(_game.Node("PierPlay").IsShown);
        Assert.Equal(1, Data.MiniGameIndex);

        ComeBack();
        Assert.False(IsAsked || IsAnnounced);
    }

    [Fact]
    public void What_the_Gazette_recommends_is_not_covered_by_the_store()
    {
        Player.Tap("Shop");
        Player.Tap("ToGazette");
        Player.Tap("recommendedGamesBtn");
        Player.Tap("Short1");
        Player.UntilTouchable("PierPlay");
        Assert.Equal(1, Data.MiniGameIndex);
    }

    private void ComeBack()
    {
        _game.Open("Quor_716");
        _game.Open(UtilityData.newMainMenuSceneName);
    }
}
