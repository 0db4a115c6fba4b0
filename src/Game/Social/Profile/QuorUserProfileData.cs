using Platform;

namespace Korb_Mirel;

/// <summary>
/// The harbour's answers about friends, ranks and sent challenges, kept as raw text while the game runs, so that pages can show them at once.
/// </summary>
public static class QuorUserProfileData
{
    /// <summary>The friends' records by player id, in the harbour's order.</summary>
    public static OrderedDictionary<string, string> PlayerFriends { get; } = [];

    // The lists of ranks: players' records by player id, the best player first.
    public static OrderedDictionary<string, string> PlayersInWorldRank { get; } = [];
    public static OrderedDictionary<string, string> PlayersInCountryRank { get; } = [];
    public static OrderedDictionary<string, string> PlayersInStateRank { get; } = [];
    public static OrderedDictionary<string, string> PlayersInCityRank { get; } = [];
    public static OrderedDictionary<string, string> PlayersFriendsInWorldRank { get; } = [];
    public static OrderedDictionary<string, string> PlayersFriendsInCountryRank { get; } = [];
    public static OrderedDictionary<string, string> PlayersFriendsInStateRank { get; } = [];
    public static OrderedDictionary<string, string> PlayersFriendsInCityRank { get; } = [];

    /// <summary>The records of all challenges that the player has sent.</summary>
    public static List<string> PlayerChallengeHistory { get; } = [];

    public static IEnumerable<HarbourPlayer> Friends => PlayerFriends.Values.Select(HarbourPlayer.Read).OfType<HarbourPlayer>();

    /// <summary>The list of ranks in a scope, of all players or only of friends.</summary>
    /// <param name="scope">0: the world; 1: the player's country; 2: their region; 3: their town.</param>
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

    /// <summary>Splits an answer of the harbour into records, and each of them into its fields.</summary>
    public static IEnumerable<string[]> Records(string reply) =>
        reply.Split(PlayerText.RecordSeparator, StringSplitOptions.RemoveEmptyEntries).Select(record => record.Split(PlayerText.FieldSeparator));

    /// <summary>Drops all answers, and what the badges count. Called when the player joins another harbour or deletes the account.</summary>
    public static void Clear()
    {
        PlayerFriends.Clear();
        for (int scope = 0; scope < 4; scope++)
        {
            RanksOf(scope, false).Clear();
            RanksOf(scope, true).Clear();
        }

        PlayerChallengeHistory.Clear();
        PendingCounts.Clear();
    }
}
