using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>Sends challenges to friends, and loads received ones. They are documents on the server, which has a list for each receiver.</summary>
public sealed class ChallengeFriendsManager : IDisposable
{
    /// <summary>The document ids of challenges that were sent and got no answer. Sent again with the same id, a challenge can't arrive twice.</summary>
    private readonly Dictionary<(string Friend, int Level), string> _unconfirmed = [];

    private IDisposable? _listener;
    private string _listensFor = "";

    /// <summary>The list with the challenges that a player has received: its path on the server, as <see cref="HomeServer.Documents"/> takes it.</summary>
    public static string PathOf(string playerId) => $"QuorPlayerChallenges/{playerId}/Challenges";

    /// <summary>Sends a challenge to a friend, and notifies them.</summary>
    /// <returns>Whether the challenge has arrived.</returns>
    public async Task<bool> SaveChallenge(string friendId, ChallengeFriends challenge)
    {
        if (HomeServer.Documents is not { } documents || !HarbourPlayer.IsId(friendId))
            return false;
        (string, int) key = (friendId, challenge.LevelNo);
        if (!_unconfirmed.TryGetValue(key, out string? id))
            _unconfirmed[key] = id = Document.NewId();
        WriteResult result = await documents.Put(PathOf(friendId), id, challenge.ToFields());
        if (result != WriteResult.NoAnswer)
            _unconfirmed.Remove(key);
        if (result != WriteResult.Done)
            return false;
        QuorUserProfileData.PlayerChallengeHistory.Clear();
        DataManager.Instance.AddChallengeToDB(friendId, challenge with { ChallengeID = id });
        QuorFirebaseManager.Notify(friendId, NotificationRequestType.ChallengeFriends);
        UtilityClass.AnalyticsChallengeFriends();
        return true;
    }

    /// <returns>
    /// The challenges that a player has received. Of a friend's list, the server shows only those that this player has sent. Null if the server doesn't answer.
    /// </returns>
    public async Task<List<ChallengeFriends>?> LoadChallenge(string playerId) =>
        HomeServer.Documents is { } documents && await documents.Read(PathOf(playerId)) is { } found ? Read(found) : null;

    /// <summary>
    /// Listens to the challenges that a player has received. A call for another player replaces the earlier one; a second call for the same player does
    /// nothing.
    /// </summary>
    /// <param name="playerId">Empty to end the listening.</param>
    /// <param name="changed">
    /// Called on the game's thread with all challenges of the list: once it is loaded, even if it is empty, and after each change.
    /// </param>
    public void ListenToChallengeRequest(string playerId, Action<List<ChallengeFriends>> changed)
    {
        if (HomeServer.Documents is not { } documents || _listensFor == playerId)
            return;
        Dispose();
        _listensFor = playerId;
        if (playerId != "")
            _listener = documents.Listen(PathOf(playerId), found => changed(Read(found)));
    }

    public void Dispose()
    {
        _listener?.Dispose();
        _listener = null;
        _listensFor = "";
    }

    /// <summary>
    /// Reads challenges from their documents. Leaves out invalid ones, and those that the player has ended but the server hasn't removed yet.
    /// </summary>
    private static List<ChallengeFriends> Read(IEnumerable<Document> found) =>
        [.. found.Select(ChallengeFriends.Read).OfType<ChallengeFriends>().Where(challenge => !DataManager.Instance.Transfers.IsDone(challenge.ChallengeID!))];
}
