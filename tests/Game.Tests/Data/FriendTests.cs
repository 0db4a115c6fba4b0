using Korb_Mirel;

namespace Game.Tests.Data;

public sealed class FriendTests : IDisposable
{
    private readonly HarbourGame _game = new();

    private DataManager Hub => _game.Hub;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_link_makes_friends()
    {
        using var bea = new Visitor(_game);
        string link = Zeph.UtilityData.AddFriendsLink + ShareToken.Write(new AddFriendsShareData { playerId = bea.Id, invitation = bea.Harbour.Invitation }) + "&from=letter";
        AddFriendsShareData inviter = ShareToken.Read<AddFriendsShareData>(ShareToken.InLink(link))!;
        foreach ((string invitation, bool isFriend) in new[] { ("", false), (Hub.Harbour.Invitation, false), (inviter.invitation, true), (inviter.invitation, false) }) // Once is enough.
            Assert.Equal(isFriend, _game.WaitFor(Hub.AddFriendInDB(inviter.playerId, invitation)));
        DataManager.GetFriendsData(out List<string> ids, out List<string> names, out List<int> avatars);
        Assert.Equal((bea.Id, "Bea", 0), (ids.Single(), names.Single(), avatars.Single()));
        Assert.StartsWith(Hub.Account.PlayerId, bea.Ask("getfriends"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("MZXW6")] // Not a whole block.
    [InlineData("mzxw6===")]
    [InlineData("AAAAAAAAAAAAAAAAAAAAAAAAAA")]
    public void Links_that_were_not_made_by_the_game_say_nothing(string token)
    {
        Assert.Null(ShareToken.Read<AddFriendsShareData>(token));
        Assert.Equal("", ShareToken.InLink("http://elsewhere.example/?friends=" + token));
    }

    [Fact]
    public void Stars_for_a_chapter_reach_everybody()
    {
        Hub.gameData.CurrentLevelCategory = EnumLevelCategory.Quor37;
        Hub.gameData.ratingValues.rating_1_50 = new string('0', 36) + "4" + new string('0', 13);
        ChapterRatingManager.SubmitRating();
        float average = 0;
        _game.WaitFor(() =>
        {
            ChapterRatingManager.FetchChapterRating((int)EnumLevelCategory.Quor37, found => average = found);
            return average > 0;
        });
        Assert.Equal(4, average);
    }
}
