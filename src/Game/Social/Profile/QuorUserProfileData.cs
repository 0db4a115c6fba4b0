using Platform;

namespace Korb_Mirel;

/// <summary>
/// What the server has answered last about friends, ranks and sent challenges. Kept as raw text while the game runs, so that pages can show it at once and then
/// load the present state.
/// </summary>
public static class QuorUserProfileData
{
    // These properties have setters so that they are emptied when a script starts the game again in the same process.

    /// <summary>The friends' records by player id, in the server's order. Each record is a text whose fields <see cref="HarbourPlayer"/> reads.</summary>
    public static OrderedDictionary<string, string> PlayerFriends { get; private set; } = [];

    // The lists of ranks: players' records by player id, the best player first.
    public static OrderedDictionary<string, string> PlayersInWorldRank { get; private set; } = [];
    public static OrderedDictionary<string, string> PlayersInCountryRank { get; private set; } = [];
    public static OrderedDictionary<string, string> PlayersInStateRank { get; private set; } = [];
    public static OrderedDictionary<string, string> PlayersInCityRank { get; private set; } = [];
    public static OrderedDictionary<string, string> PlayersFriendsInWorldRank { get; private set; } = [];
    public static OrderedDictionary<string, string> PlayersFriendsInCountryRank { get; private set; } = [];
    public static OrderedDictionary<string, string> PlayersFriendsInStateRank { get; private set; } = [];
    public static OrderedDictionary<string, string> PlayersFriendsInCityRank { get; private set; } = [];

    /// <summary>
    /// The challenges that the player has sent, the latest first, at most a hundred. Each is a text with four fields: the friend's player id, the level's
    /// English name, the time to beat in seconds, and the friend's result: "Pending", "Victory", "Defeat", "Quit" or "Declined".
    /// <see cref="PlayerText.FieldSeparator"/> stands between them.
    /// </summary>
    public static List<string> PlayerChallengeHistory { get; private set; } = [];

    /// <summary>
    /// The player's friends, as they were loaded last. Empty until then. If several have the same name, their ids follow it, so that lists tell them apart.
    /// </summary>
    public static IEnumerable<HarbourPlayer> Friends
    {
        get
        {
            HarbourPlayer[] all = [.. PlayerFriends.Values.Select(HarbourPlayer.Read).OfType<HarbourPlayer>()];
            ILookup<string, HarbourPlayer> byName = all.ToLookup(friend => friend.Name, StringComparer.OrdinalIgnoreCase);
            return all.Select(friend => byName[friend.Name].Count() > 1 ? friend with { Name = $"{friend.Name} ({friend.Id})" } : friend);
        }
    }

    /// <summary>
    /// A list of ranks: the players' records by player id, the best player first. Empty until it is loaded. A record is a text with these fields: id, name,
    /// avatar, platform id, stars, levels, rank, country, region, town. <see cref="PlayerText.FieldSeparator"/> stands between them.
    /// </summary>
    public static OrderedDictionary<string, string> RanksOf(PlayerScope scope, bool friendsOnly) => (scope, friendsOnly) switch
    {
        (PlayerScope.World, false) => PlayersInWorldRank,
        (PlayerScope.Country, false) => PlayersInCountryRank,
        (PlayerScope.Region, false) => PlayersInStateRank,
        (_, false) => PlayersInCityRank,
        (PlayerScope.World, true) => PlayersFriendsInWorldRank,
        (PlayerScope.Country, true) => PlayersFriendsInCountryRank,
        (PlayerScope.Region, true) => PlayersFriendsInStateRank,
        (_, true) => PlayersFriendsInCityRank,
    };

    /// <summary>
    /// Splits an answer of the server into records, such as one for each player in a list, and each record into its fields. The separators are those in
    /// <see cref="PlayerText"/>.
    /// </summary>
    public static IEnumerable<string[]> Records(string reply) =>
        reply.Split(PlayerText.RecordSeparator, StringSplitOptions.RemoveEmptyEntries).Select(record => record.Split(PlayerText.FieldSeparator));

    /// <summary>
    /// Empties the lists of friends, ranks and sent challenges, and sets the badges to 0. Called when the player joins another server or deletes the account.
    /// </summary>
    public static void Clear()
    {
        PlayerFriends.Clear();
        foreach (PlayerScope scope in Enum.GetValues<PlayerScope>())
        {
            RanksOf(scope, false).Clear();
            RanksOf(scope, true).Clear();
        }

        PlayerChallengeHistory.Clear();
        PendingCounts.Clear();
    }
}
