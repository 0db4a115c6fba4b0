using System.Net;
using Platform;

namespace Server.Tests;

public sealed class PlayerTests : IDisposable
{
    private readonly TestHarbour _harbour = new();

    public void Dispose() => _harbour.Dispose();

    [Fact]
    public async Task A_player_is_known_by_the_key_alone_and_comes_back_after_a_restart()
    {
        Caller player = _harbour.Stranger();
        Assert.Equal("ID Does Not Exist", await player.Ask("checkplayerdeviceid", ("DeviceID", "d1")));
        string id = await player.Ask("addplayer", ("PlayerUserName", "Bea"));
        Assert.Equal(id, await player.Ask("addplayer", ("PlayerUserName", "Bea"))); // The first answer was lost.

        _harbour.Restart();
        Assert.Equal(id, await player.Ask("checkplayerdeviceid", ("DeviceID", "d1")));
        Assert.Equal("ID Does Not Exist", await _harbour.Stranger().Ask("checkplayerdeviceid", ("DeviceID", "d1")));

        player.Id = id;
        Assert.Equal("Successful", await player.Ask("deleteplayer"));
        Assert.Equal("ID Does Not Exist", await player.Ask("checkplayerdeviceid"));
    }

    [Fact]
    public async Task Players_find_each_other_become_friends_and_are_ranked()
    {
        Caller bea = await _harbour.Player("Bea Öst", stars: 5), rolf = await _harbour.Player("Rolf", stars: 9), far = await _harbour.Player("Fern", 7, "Ebb");
        Assert.Equal([bea.Id], Ids(await rolf.Ask("findplayer", ("PlayerUserName", "öst"), ("SearchIndex", "0"))));
        Assert.Equal("Player does not exist", await rolf.Ask("findplayer", ("PlayerUserName", "%"), ("SearchIndex", "0")));
        Assert.Equal([rolf.Id], Ids(await bea.Ask("findfriends", ("SearchIndex", "1"), ("PlayerCountry", "Neap"))));

        Assert.Equal("You Have No Friends", await bea.Ask("getfriends"));
        Assert.Equal("Enter valid Friend Player ID", await bea.Ask("addfriend", ("FriendPlayerID", bea.Id)));
        Assert.Equal("Added Friend", await bea.BeFriends(rolf));
        Assert.Equal("Already Friends", await rolf.BeFriends(bea));
        Assert.Equal([bea.Id], Ids(await rolf.Ask("getfriends")));
        Assert.Equal([far.Id], Ids(await bea.Ask("findfriends", ("SearchIndex", "0"))));

        Assert.Equal([rolf.Id, far.Id, bea.Id], Ids(await bea.Ask("getallplayersfriendsrank", ("SearchBy", "00"))));
        Assert.Equal(("3", "2"), (await rolf.Ask("getplayerfriendrank", ("PlayerID", bea.Id), ("SearchBy", "00")), await bea.Ask("getplayerfriendrank", ("SearchBy", "01"))));
        Assert.Equal("ERROR", await bea.Ask("getplayerfriendrank", ("SearchBy", "40")));

        await rolf.Ask("deleteplayer");
        Assert.Equal("You Have No Friends", await bea.Ask("getfriends"));
    }

    [Fact]
    public async Task Whoever_hides_their_country_is_found_in_none()
    {
        Caller bea = await _harbour.Player("Bea"), rolf = await _harbour.Player("Rolf");
        await rolf.Ask("updateplayerlocation", ("PlayerCountry", "Neap"), ("PlayerCity", "Quay"), ("PlayerCountryVisibility", "0"));
        string told = await bea.Ask("getplayer", ("PlayerID", rolf.Id)) + await bea.Ask("findfriends", ("SearchIndex", "0"));
        Assert.DoesNotContain("Neap", told, StringComparison.Ordinal);
        Assert.DoesNotContain("Quay", told, StringComparison.Ordinal);
        Assert.Empty(await bea.Ask("findfriends", ("SearchIndex", "1"), ("PlayerCountry", "Neap")));
        Assert.Equal("2", await rolf.Ask("getplayerfriendrank", ("SearchBy", "10"), ("PlayerCountry", "Neap"))); // To themselves, they live there.
    }

    [Fact]
    public async Task Nobody_acts_in_anothers_name()
    {
        Caller bea = await _harbour.Player("Bea", stars: 5), rolf = await _harbour.Player("Rolf");
        await bea.BeFriends(rolf);
        string before = await bea.Ask("getplayer") + await bea.Ask("getfriends");
        foreach (string page in (string[])["addplayerdeviceid", "updateplayer", "updateplayergoldcoincount", "updateplayerlocation", "updateadblockuser", "deleteplayer",
            "findfriends", "addfriend", "removefriend", "getfriendrequest", "getallplayersfriendsrank", "getplayerchallengeclaimcount", "getchallenges"])
        {
            (string, string)[] form = [("PlayerID", bea.Id), ("FriendPlayerID", rolf.Id), ("SearchIndex", "0"), ("SearchBy", "00")];
            Assert.Equal((page, "403", "401", "401"), (page, await rolf.Ask(page, form), await bea.WithoutKey().Ask(page, form), await _harbour.Stranger().Ask(page, form)));
        }

        Assert.Equal("403", await rolf.Ask("updateplayerchallengeclaimcount", ("PlayerID", bea.Id), ("SetCount", "Reset")));
        Assert.Equal(before, await bea.Ask("getplayer") + await bea.Ask("getfriends"));
    }

    [Theory]
    [InlineData("A|--|--|B|---|---|C", "A/--/--/B/---/---/C")]
    [InlineData(" \u0007Bea\r\n\u202ebackwards ", "Bea  backwards")]
    [InlineData("nnnnnnnnnnnnnnnnnnnnnnnnnnnnnn", "nnnnnnnnnnnnnnnnnnnnnnnn")]
    [InlineData("👩‍👩‍👧‍👦 แม่น้ำ", "👩‍👩‍👧‍👦 แม่น้ำ")]
    [InlineData("'); DROP TABLE players; --", "'); DROP TABLE players;")]
    [InlineData("", "Player")]
    public async Task No_name_spoils_a_list(string name, string shown)
    {
        Caller bea = await _harbour.Player("Bea"), other = await _harbour.Player(name);
        string[] record = (await bea.Ask("findfriends", ("SearchIndex", "0"))).Split(PlayerText.RecordSeparator).Single().Split(PlayerText.FieldSeparator);
        Assert.Equal((9, other.Id, shown), (record.Length, record[0], record[1]));
    }

    [Fact]
    public async Task A_form_that_is_none_is_refused()
    {
        Caller bea = await _harbour.Player("Bea");
        using var nothing = new StringContent("PlayerID=%00", null, "application/x-www-form-urlencoded");
        Assert.Equal(HttpStatusCode.BadRequest, (await bea.Send(HttpMethod.Post, "/vespary/new/getplayer.php", nothing)).Status);
    }

    [Fact]
    public async Task Chapters_are_rated_by_all_who_gave_stars()
    {
        Caller bea = await _harbour.Player("Bea"), rolf = await _harbour.Player("Rolf");
        foreach ((Caller player, char stars) in new[] { (bea, '5'), (rolf, '4') })
            Assert.Equal(HttpStatusCode.OK, await Rate(player, player.Id, "0" + stars + new string('0', 48)));
        Assert.Equal((HttpStatusCode.OK, """{"average":4.5}"""), await bea.WithoutKey().Send(HttpMethod.Get, "/vespary/chapter_rating/get_avg_chapter_rating.php?chapter_id=1"));
        Assert.Equal(HttpStatusCode.NotFound, (await bea.Send(HttpMethod.Get, "/vespary/chapter_rating/get_avg_chapter_rating.php?chapter_id=0")).Status);
        Assert.Equal(HttpStatusCode.Forbidden, await Rate(rolf, bea.Id, new string('1', 50)));
        Assert.Equal(HttpStatusCode.BadRequest, await Rate(rolf, rolf.Id, new string('9', 50)));

        static async Task<HttpStatusCode> Rate(Caller by, string player, string ratings) => (await by.Send(HttpMethod.Post, "/vespary/chapter_rating/submit_chapter_rating1_50.php",
            new FormUrlEncodedContent(Caller.Fields(("user_id", player), ("chapter_id", "1"), ("ratings", ratings))))).Status;
    }

    private static string[] Ids(string records) => [.. records.Split(PlayerText.RecordSeparator).Select(record => record.Split(PlayerText.FieldSeparator)[0])];
}
