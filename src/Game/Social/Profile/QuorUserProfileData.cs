using Platform;

namespace Korb_Mirel;

/// <summary>What the harbour has told about other players in this run, each as it came. Pages show it at once, and ask anew when it is empty.</summary>
public static class QuorUserProfileData
{
    /// <summary>Friends by their ids, in the harbour's order. Empty it when there is a new one.</summary>
    public static OrderedDictionary<string, string> PlayerFriends { get; } = [];

    // Ranks by players' ids, from the first on.
    public static OrderedDictionary<string, string> PlayersInWorldRank { get; } = [];
    public static OrderedDictionary<string, string> PlayersInCountryRank { get; } = [];
    public static OrderedDictionary<string, string> PlayersInStateRank { get; } = [];
    public static OrderedDictionary<string, string> PlayersInCityRank { get; } = [];
    public static OrderedDictionary<string, string> PlayersFriendsInWorldRank { get; } = [];
    public static OrderedDictionary<string, string> PlayersFriendsInCountryRank { get; } = [];
    public static OrderedDictionary<string, string> PlayersFriendsInStateRank { get; } = [];
    public static OrderedDictionary<string, string> PlayersFriendsInCityRank { get; } = [];

    public static List<string> PlayerChallengeHistory { get; } = [];

    public static IEnumerable<HarbourPlayer> Friends => PlayerFriends.Values.Select(HarbourPlayer.Read).OfType<HarbourPlayer>();

    /// <param name="scope">0 the world, 1 the player's country, 2 region, 3 town.</param>
    public static OrderedDictionary<string, string> RanksOf(int scope, bool friendsOnly) => (scope, friendsOnly) switch
    {
        (0, false) => PlayersInWorldRank,
        (1, false) => PlayersInCountryRank,
        (2, false) => PlayersInStateRank,
        (_, false) => PlayersInCityRank,
        (0, true) => PlayersFriendsInWorldRank,
        (1, true) => PlayersFriendsInCountryRank,
        (2, true) => PlayersFriendsInStateRank,
        (_, true) => PlayersFriendsInCityRank,
    };

    /// <summary>Takes a reply apart. Empty pieces are none.</summary>
    public static IEnumerable<string[]> Records(string reply) =>
        reply.Split(PlayerText.RecordSeparator, StringSplitOptions.RemoveEmptyEntries).Select(record => record.Split(PlayerText.FieldSeparator));

    /// <summary>For another harbour or another account.</summary>
    public static void Clear()
    {
        PlayerFriends.Clear();
        for (int scope = 0; scope < 4; scope++)
        {
            RanksOf(scope, false).Clear();
            RanksOf(scope, true).Clear();
        }

        PlayerChallengeHistory.Clear();
        HarbourNews.Clear();
    }
}
