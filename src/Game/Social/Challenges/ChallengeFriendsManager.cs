using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>Sends challenges to friends, and reads the received ones. They are documents at the harbour, in a list for each receiver.</summary>
public sealed class ChallengeFriendsManager : IDisposable
{
    /// <summary>The document ids of challenges whose sending got no answer. Sent again with the same id, a challenge can't arrive twice.</summary>
    private readonly Dictionary<(string Friend, int Level), string> _unconfirmed = [];

    private IDisposable? _listener;
    private string _listensFor = "";

    public static string PathOf(string player) => $"QuorPlayerChallenges/{player}/Challenges";

    /// <summary>Sends a challenge to a friend, and notifies them.</summary>
    /// <returns>Whether it has arrived.</returns>
    public async Task<bool> SaveChallenge(string friend, ChallengeFriends challenge)
    {
        if (HomeServer.Documents is not { } documents || !HarbourPlayer.IsId(friend))
            return false;
        (string, int) key = (friend, challenge.LevelNo);
        if (!_unconfirmed.TryGetValue(key, out string? id))
            _unconfirmed[key] = id = Document.NewId();
        WriteResult result = await documents.Put(PathOf(friend), id, challenge.ToFields());
        if (result != WriteResult.NoAnswer)
            _unconfirmed.Remove(key);
        if (result != WriteResult.Done)
            return false;
        QuorUserProfileData.PlayerChallengeHistory.Clear();
        DataManager.Instance.AddChallengeToDB(friend, challenge with { ChallengeID = id });
        QuorUserProfileManager.SendNotification(friend, NotificationRequestType.ChallengeFriends);
        UtilityClass.AnalyticsChallengeFriends();
        return true;
    }

    /// <returns>The challenges that a player has received; of a friend's, only those from this player. Null if the harbour doesn't answer.</returns>
    public async Task<List<ChallengeFriends>?> LoadChallenge(string player) =>
        HomeServer.Documents is { } documents && await documents.Read(PathOf(player)) is { } found ? Read(found) : null;

    /// <summary>Calls back with the challenges that a player has received: now, and after each change. Ends earlier calls for another player.</summary>
    public void ListenToChallengeRequest(string player, Action<List<ChallengeFriends>> changed)
    {
        if (HomeServer.Documents is not { } documents || _listensFor == player)
            return;
        Dispose();
        _listensFor = player;
        if (player != "")
            _listener = documents.Listen(PathOf(player), found => changed(Read(found)));
    }

    public void Dispose()
    {
        _listener?.Dispose();
        _listener = null;
        _listensFor = "";
    }

    /// <summary>Reads the challenges, without those that the player has ended and the harbour hasn't removed yet.</summary>
    private static List<ChallengeFriends> Read(IEnumerable<Document> found) =>
        [.. found.Select(ChallengeFriends.Read).OfType<ChallengeFriends>().Where(challenge => !DataManager.Instance.Transfers.IsDone(challenge.ChallengeID!))];
}
