using System.Net;
using Platform;

namespace Server.Tests;

/// <summary>Players' accounts on the server, their friends, ranks and ratings.</summary>
public sealed class PlayerTests : IDisposable
{
    private readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task A_player_is_recognised_by_their_key_also_after_a_restart()
    {
        TestClient player = _server.NewClient();
        Assert.Equal("ID Does Not Exist", await player.Ask("checkplayerdeviceid", ("DeviceID", "d1")));
        string id = await player.Ask("addplayer", ("PlayerUserName", "Bea"));
        Assert.Equal(id, await player.Ask("addplayer", ("PlayerUserName", "Bea"))); // Sent again, as if the first answer had been lost.

        _server.Restart();
        Assert.Equal(id, await player.Ask("checkplayerdeviceid", ("DeviceID", "d1")));
        Assert.Equal("ID Does Not Exist", await _server.NewClient().Ask("checkplayerdeviceid", ("DeviceID", "d1")));

        player.Id = id;
        Assert.Equal("Successful", await player.Ask("deleteplayer"));
        Assert.Equal("ID Does Not Exist", await player.Ask("checkplayerdeviceid"));
    }

    [Fact]
    public async Task Players_find_each_other_become_friends_and_are_ranked()
    {
        TestClient bea = await _server.AddPlayer("Bea Öst", stars: 5),
            rolf = await _server.AddPlayer("Rolf", stars: 9), far = await _server.AddPlayer("Fern", 7, "Ebb");
        Assert.Equal([bea.Id], Ids(await rolf.Ask("findplayer", ("PlayerUserName", "öst"), ("SearchIndex", "0"))));
        Assert.Equal("Player does not exist", await rolf.Ask("findplayer", ("PlayerUserName", "%"), ("SearchIndex", "0")));
        string known = await bea.Ask("findfriends", ("SearchIndex", "1"), ("PlayerCountry", "Neap"));
        Assert.Equal([rolf.Id], Ids(known));
        Assert.Equal(known, await bea.Ask("findplayer", ("PlayerUserName", "Rolf"), ("SearchIndex", "0"))); // Both also tell region and town.

        Assert.Equal("You Have No Friends", await bea.Ask("getfriends"));
        Assert.Equal("Enter valid Friend Player ID", await bea.Ask("addfriend", ("FriendPlayerID", bea.Id)));
        Assert.Equal("Added Friend", await bea.BeFriends(rolf));
        Assert.Equal("Already Friends", await rolf.BeFriends(bea));
        Assert.Equal([bea.Id], Ids(await rolf.Ask("getfriends")));
        Assert.Equal([far.Id], Ids(await bea.Ask("findfriends", ("SearchIndex", "0"))));

        Assert.Equal([rolf.Id, far.Id, bea.Id], Ids(await bea.Ask("getallplayersfriendsrank", ("SearchBy", "00"))));
        Assert.Equal(("3", "2"), (await rolf.Ask("getplayerfriendrank", ("PlayerID", bea.Id), ("SearchBy", "00")),
            await bea.Ask("getplayerfriendrank", ("SearchBy", "01"))));
        Assert.Equal("ERROR", await bea.Ask("getplayerfriendrank", ("SearchBy", "40")));

        await rolf.Ask("deleteplayer");
        Assert.Equal("You Have No Friends", await bea.Ask("getfriends"));
    }

    [Fact]
    public async Task A_player_who_hides_their_country_is_not_found_by_it()
    {
        TestClient bea = await _server.AddPlayer("Bea"), rolf = await _server.AddPlayer("Rolf");
        await rolf.Ask("updateplayerlocation", ("PlayerCountry", "Neap"), ("PlayerCity", "Quay"), ("PlayerCountryVisibility", "0"));
        string told = await bea.Ask("getplayer", ("PlayerID", rolf.Id)) + await bea.Ask("findfriends", ("SearchIndex", "0"));
        Assert.DoesNotContain("Neap", told, StringComparison.Ordinal);
        Assert.DoesNotContain("Quay", told, StringComparison.Ordinal);
        Assert.Empty(await bea.Ask("findfriends", ("SearchIndex", "1"), ("PlayerCountry", "Neap")));
        // Their own rank in the country is still told to them.
        Assert.Equal("2", await rolf.Ask("getplayerfriendrank", ("SearchBy", "10"), ("PlayerCountry", "Neap")));
    }

    [Theory]
    [InlineData("Tyrol", "Hall in Tirol", "tyrol", "hall  IN tirol")]
    [InlineData("Île-de-France", "Évry", " ÎLE-DE-FRANCE", "évry ")]
    [InlineData("İzmir", "Ilıca", "izmir", "ılıca")] // In Turkish, the capital of i has a dot, and that of ı has none.
    public async Task Places_that_differ_only_in_case_or_spaces_are_one_but_shown_as_written(string region, string town, string otherRegion, string otherTown)
    {
        TestClient bea = await _server.AddPlayer("Bea", stars: 5), rolf = await _server.AddPlayer("Rolf"), far = await _server.AddPlayer("Fern");
        await Move(bea, region, town);
        await Move(rolf, otherRegion, otherTown);
        await Move(far, region + "s", town + "s");
        foreach (string scope in (string[])["2", "3"])
        {
            (string, string)[] place = [("PlayerCountry", "Neap"), ("PlayerState", otherRegion), ("PlayerCity", scope == "3" ? otherTown : "")];
            string ranks = await rolf.Ask("getallplayersfriendsrank", [("SearchBy", scope + "0"), .. place]);
            Assert.Equal([bea.Id, rolf.Id], Ids(ranks));
            Assert.Contains(region + PlayerText.FieldSeparator + town, ranks, StringComparison.Ordinal);
            Assert.Equal([bea.Id], Ids(await rolf.Ask("findfriends", [("SearchIndex", scope), .. place])));
        }

        static Task Move(TestClient player, string region, string town) =>
            player.Ask("updateplayerlocation", ("PlayerCountry", "Neap"), ("PlayerState", region), ("PlayerCity", town), ("PlayerCountryVisibility", "1"));
    }

    [Fact]
    public async Task No_page_accepts_a_request_in_another_players_name()
    {
        TestClient bea = await _server.AddPlayer("Bea", stars: 5), rolf = await _server.AddPlayer("Rolf");
        await bea.BeFriends(rolf);
        string before = await bea.Ask("getplayer") + await bea.Ask("getfriends");
        foreach (string page in (string[])["addplayerdeviceid", "updateplayer",
            "updateplayergoldcoincount", "updateplayerlocation", "updateadblockuser", "deleteplayer",
            "findfriends", "addfriend", "removefriend", "getfriendrequest", "getallplayersfriendsrank", "getplayerchallengeclaimcount", "getchallenges"])
        {
            (string, string)[] form = [("PlayerID", bea.Id), ("FriendPlayerID", rolf.Id), ("SearchIndex", "0"), ("SearchBy", "00")];
            Assert.Equal((page, "403", "401", "401"),
                (page, await rolf.Ask(page, form), await bea.WithoutKey().Ask(page, form), await _server.NewClient().Ask(page, form)));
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
    public async Task A_players_name_cannot_break_the_form_of_a_list(string name, string shown)
    {
        TestClient bea = await _server.AddPlayer("Bea"), other = await _server.AddPlayer(name);
        string[] record = (await bea.Ask("findfriends", ("SearchIndex", "0"))).Split(PlayerText.RecordSeparator).Single().Split(PlayerText.FieldSeparator);
        Assert.Equal((9, other.Id, shown), (record.Length, record[0], record[1]));
    }

    [Fact]
    public async Task A_damaged_form_is_refused()
    {
        TestClient bea = await _server.AddPlayer("Bea");
        using var nothing = new StringContent("PlayerID=%00", null, "application/x-www-form-urlencoded");
        Assert.Equal(HttpStatusCode.BadRequest, (await bea.Send(HttpMethod.Post, "/vespary/new/getplayer.php", nothing)).Status);
    }

    [Fact]
    public async Task The_rating_of_a_chapter_is_the_average_of_all_players_who_have_rated_it()
    {
        TestClient bea = await _server.AddPlayer("Bea"), rolf = await _server.AddPlayer("Rolf");
        foreach ((TestClient player, char stars) in new[] { (bea, '5'), (rolf, '4') })
            Assert.Equal(HttpStatusCode.OK, await Rate(player, player.Id, "0" + stars + new string('0', 48)));
        Assert.Equal((HttpStatusCode.OK, """{"average":4.5}"""), await bea.WithoutKey().Send(HttpMethod.Get, "/vespary/chapter_rating/get_avg_chapter_rating.php?chapter_id=1"));
        Assert.Equal(HttpStatusCode.NotFound, (await bea.Send(HttpMethod.Get, "/vespary/chapter_rating/get_avg_chapter_rating.php?chapter_id=0")).Status);
        Assert.Equal(HttpStatusCode.Forbidden, await Rate(rolf, bea.Id, new string('1', 50)));
        Assert.Equal(HttpStatusCode.BadRequest, await Rate(rolf, rolf.Id, new string('9', 50)));

        static async Task<HttpStatusCode> Rate(TestClient by, string player, string ratings) =>
            (await by.Send(HttpMethod.Post, "/vespary/chapter_rating/submit_chapter_rating1_50.php",
            new FormUrlEncodedContent(TestClient.Fields(("user_id", player), ("chapter_id", "1"), ("ratings", ratings))))).Status;
    }

    private static string[] Ids(string records) => [.. records.Split(PlayerText.RecordSeparator).Select(record => record.Split(PlayerText.FieldSeparator)[0])];
}
