using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>Asks the server about single players: the player's own id works, too.</summary>
internal static class PlayerDirectory
{
    /// <returns>The player with this id; null if there is none, or if the server doesn't answer.</returns>
    public static async Task<HarbourPlayer?> Find(string playerId)
    {
        WebReply reply = await Ask(playerId, DatabaseLink.URLGetPlayerFromDBLink);
        string[] fields = reply.Text.Split(PlayerText.FieldSeparator);
        return reply.IsGood && fields.Length >= 8 ? HarbourPlayer.Read([playerId, .. fields[1..6], fields[7]]) : null;
    }

    /// <summary>Whether the server has no player with this id, because they have deleted their account. False if the server doesn't answer.</summary>
    public static async Task<bool> IsDeleted(string playerId) =>
        await Ask(playerId, DatabaseLink.URLGetPlayerFromDBLink) is { IsGood: true, Text: "Player does not exist" };

    /// <returns>How many friends a player has; null if the server doesn't answer.</returns>
    public static async Task<int?> CountFriends(string playerId)
    {
        WebReply reply = await Ask(playerId, DatabaseLink.URLGetFriendsListFromDBLink);
        return !reply.IsGood ? null : reply.Text == "You Have No Friends" ? 0 : QuorUserProfileData.Records(reply.Text).Count();
    }

    /// <returns>How many challenges a player has won and lost; 0 if the server doesn't answer.</returns>
    public static async Task<(int Won, int Lost)> CountChallenges(string playerId)
    {
        WebReply reply = await Ask(playerId, DatabaseLink.URLGetPlayerChallengeInfoFromDB);
        return reply.IsGood && reply.Text.Split(PlayerText.RecordSeparator) is [var won, var lost, ..]
            ? (HarbourPlayer.Number(won), HarbourPlayer.Number(lost))
            : (0, 0);
    }

    /// <summary>Loads a player's rank among all players of a place, or among the player's own friends there.</summary>
    /// <returns>The rank from 1; -1 if the player has none or the server doesn't answer.</returns>
    public static async Task<int> RankOf(string playerId, PlayerScope scope = PlayerScope.World, bool friendsOnly = false)
    {
        WebReply reply = await Ask(playerId, DatabaseLink.URLGetPlayerRankFromDBLink, RankFields(scope, friendsOnly));
        return reply.IsGood && HarbourPlayer.Number(reply.Text) is > 0 and var rank ? rank : -1;
    }

    /// <summary>The fields of a request that say which list of ranks is meant. In its code, a 1 follows the scope's number for friends only, else a 0.</summary>
    public static (string Name, string Value)[] RankFields(PlayerScope scope, bool friendsOnly) =>
        [("SearchBy", $"{(int)scope}{(friendsOnly ? 1 : 0)}"), .. scope.LocationFields()];

    /// <summary>Sends a request about a player to the server.</summary>
    /// <param name="page">One of the addresses in <see cref="DatabaseLink"/>.</param>
    /// <param name="form">Further fields of the request.</param>
    public static Task<WebReply> Ask(string playerId, string page, params (string Name, string Value)[] form) =>
        DataManager.Instance.Harbour.Ask(page, [new("PlayerID", playerId), .. form.Select(field => KeyValuePair.Create(field.Name, field.Value))], default);
}
