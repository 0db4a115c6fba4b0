using Korb_Mirel;

namespace Game.Tests.Data;

public sealed class FriendTests : IDisposable
{
    private readonly ServerGame _game = new();

    private DataManager Hub => _game.Hub;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_valid_invitation_makes_two_players_friends_once()
    {
        using var bea = new OtherPlayer(_game);
        string link = Zeph.UtilityData.AddFriendsLink + ShareToken.Write(new AddFriendsShareData { playerId = bea.Id, invitation = bea.Harbour.Invitation }) + "&from=letter";
        AddFriendsShareData inviter = ShareToken.Read<AddFriendsShareData>(ShareToken.InLink(link))!;
        // An invitation works once.
        foreach ((string invitation, bool isFriend) in new[] { ("", false), (Hub.Harbour.Invitation, false), (inviter.invitation, true), (inviter.invitation, false) })
            Assert.Equal(isFriend, _game.WaitFor(Hub.AddFriendInDB(inviter.playerId, invitation)));
        DataManager.GetFriendsData(out List<string> ids, out List<string> names, out List<int> avatars);
        Assert.Equal((bea.Id, "Bea", 0), (ids.Single(), names.Single(), avatars.Single()));
        Assert.StartsWith(Hub.Account.PlayerId, bea.Ask("getfriends"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("MZXW6")] // Too short for a block of Base32.
    [InlineData("mzxw6===")]
    [InlineData("AAAAAAAAAAAAAAAAAAAAAAAAAA")]
    public void Links_that_the_game_has_not_made_are_ignored(string token)
    {
        Assert.Null(ShareToken.Read<AddFriendsShareData>(token));
        Assert.Equal("", ShareToken.InLink("http://elsewhere.example/?friends=" + token));
    }

    [Fact]
    public void A_players_rating_of_a_chapter_counts_in_the_average_that_all_see()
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
