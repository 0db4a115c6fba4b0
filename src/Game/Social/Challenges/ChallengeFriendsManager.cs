using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>The challenges that lie at the harbour, each with the player who received it.</summary>
public sealed class ChallengeFriendsManager : IDisposable
{
    /// <summary>Of those whose answer never came. Sent again, they make no second one.</summary>
    private readonly Dictionary<(string Friend, int Level), string> _unanswered = [];

    private IDisposable? _listener;
    private string _listensFor = "";

    public static string PathOf(string player) => $"QuorPlayerChallenges/{player}/Challenges";

    /// <returns>Whether it has arrived.</returns>
    public async Task<bool> SaveChallenge(string friend, ChallengeFriends challenge)
    {
        if (HomeServer.Documents is not { } documents || !HarbourPlayer.IsId(friend))
            return false;
        (string, int) key = (friend, challenge.LevelNo);
        if (!_unanswered.TryGetValue(key, out string? id))
            _unanswered[key] = id = Document.NewId();
        WriteResult result = await documents.Put(PathOf(friend), id, challenge.ToFields());
        if (result != WriteResult.NoAnswer)
            _unanswered.Remove(key);
        if (result != WriteResult.Done)
            return false;
        QuorUserProfileData.PlayerChallengeHistory.Clear();
        DataManager.Instance.AddChallengeToDB(friend, challenge with { ChallengeID = id });
        QuorUserProfileManager.SendNotification(friend, NotificationRequestType.ChallengeFriends);
        UtilityClass.AnalyticsChallengeFriends();
        return true;
    }

    /// <returns>What lies there for that player; of a friend's, only what this player has sent. Null if nobody answers.</returns>
    public async Task<List<ChallengeFriends>?> LoadChallenge(string player) =>
        HomeServer.Documents is { } documents && await documents.Read(PathOf(player)) is { } found ? Read(found) : null;

    /// <summary>Tells what lies there for the player now, and after each change.</summary>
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

    /// <summary>Without those that are over, of which the harbour only hasn't heard yet.</summary>
    private static List<ChallengeFriends> Read(IEnumerable<Document> found) =>
        [.. found.Select(ChallengeFriends.Read).OfType<ChallengeFriends>().Where(challenge => !DataManager.Instance.Owed.IsDone(challenge.ChallengeID!))];
}
