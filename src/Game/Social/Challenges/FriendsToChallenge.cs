using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The list of friends, each with a button that sends them the chosen challenge. Friends who have it already can't get it again.</summary>
public sealed class FriendsToChallenge : Component
{
    public PlayerList? List;

    public TabBar? Scopes;
    public InputField? SearchOurFriendsSearchInputField;

    /// <summary>Button for administrators that sends the challenge to all friends in the list. Hidden from all others.</summary>
    public Node? ChallengeFriendsSendAllButton;

    private readonly ChallengeFriendsManager _challenges = new();
    private readonly Dictionary<string, HashSet<int>> _received = []; // The levels to which each friend is challenged by the player, as last loaded.
    private readonly Dictionary<(string Friend, int Level), bool> _sent = []; // Challenges sent since then, and whether they have arrived.
    private ChallengeFriends? _offered;
    private PlayerScope _scope;
    private int _lastLoad;

    private IEnumerable<ChallengeLevelFriendsItem> Rows =>
        List?.Shown.Select(row => row.Node.Get<ChallengeLevelFriendsItem>()).OfType<ChallengeLevelFriendsItem>() ?? [];

    /// <summary>Sets the challenge that the buttons send. Null disables them. If no friends are listed yet, also loads them.</summary>
    public void Offer(ChallengeFriends? challenge)
    {
        _offered = challenge;
        ChallengeFriendsSendAllButton?.IsOn = challenge != null && UtilityData.bIsAdmin == 1;
        ShowStates();
        if (List is { Shown.Count: 0 })
            Refresh();
    }

    /// <summary>Lists only the friends from a place: first as they were loaded last, then their present state.</summary>
    public void OpenScope(PlayerScope scope)
    {
        if (Scenes.Find<LocationPage>(Node)?.AskIfUnknown(scope, () => OpenScope(scope)) == true)
            return;
        _scope = scope;
        Scopes?.Choose((int)scope);
        SearchOurFriendsSearchInputField?.Text = "";
        if (QuorUserProfileData.PlayerFriends.Count > 0)
            List?.Fill(Friends(), scope);
        ShowStates();
        Refresh();
    }

    /// <summary>Moves the friends whose names contain the text to the top of the list.</summary>
    public void SearchOurFriendsList(string text) => List?.Search(text);

    /// <summary>Whether a friend already has the chosen challenge, or one to the same level, from the player. Then another one can't be sent.</summary>
    public bool IsChallenged(string friendId) => _offered is { LevelNo: var level }
        && (_sent.ContainsKey((friendId, level)) || _received.GetValueOrDefault(friendId)?.Contains(level) == true);

    /// <summary>Sends the chosen challenge to a friend, unless they have it already.</summary>
    /// <returns>Whether the challenge has arrived now. False if the friend had it before, or if it couldn't be sent.</returns>
    public async Task<bool> Challenge(string friendId)
    {
        if (_offered is not { } challenge || IsChallenged(friendId))
            return false;
        (string, int) sent = (friendId, challenge.LevelNo);
        _sent[sent] = false;
        ShowStates();
        bool hasArrived = await _challenges.SaveChallenge(friendId, challenge);
        if (hasArrived)
            _sent[sent] = true;
        else
            _sent.Remove(sent);
        if (!this.Exists())
            return hasArrived;
        ShowStates();
        if (hasArrived)
            return true;
        if (!UtilityClass.IsHarbourReachable())
            DataManager.Instance.NoInternetPopUp?.Invoke();
        else
            Refresh(); // The server may have refused the challenge because the two are no longer friends.
        return false;
    }

    /// <summary>
    /// Sends the chosen challenge to all listed friends who don't have it yet, one after the other. Stops at the first to whom it can't be sent.
    /// </summary>
    public async void SendChallengeToAll()
    {
        foreach (QuorFriendUserProfile row in List?.Shown.ToArray() ?? [])
        {
            if (!IsChallenged(row.Player.Id) && !await Challenge(row.Player.Id))
                return;
        }
    }

    /// <summary>Loads the friends and their challenges from the server. The old rows stay until then, and without an answer.</summary>
    public async void Refresh()
    {
        int load = ++_lastLoad;
        List?.Wait();
        bool hasAnswer = await DataManager.Instance.CheckQuorUserProfile();
        if (!this.Exists() || load != _lastLoad)
            return;
        if (!hasAnswer)
        {
            List?.GiveUp();
            return;
        }

        HarbourPlayer[] friends = Friends();
        List?.Empty?.Find<Label>()?.Key = QuorUserProfileData.PlayerFriends.Count > 0 ? "Friends_NoneThere" : "Friends_None";
        if (List?.Refresh(friends, _scope) == true && SearchOurFriendsSearchInputField?.Text is { Length: > 0 } typed)
            SearchOurFriendsList(typed);
        ShowStates();
        await LoadReceived(friends, load);
    }

    /// <summary>Loads which challenges from the player these friends have. Ignores the answers if <see cref="Refresh"/> was called again meanwhile.</summary>
    /// <param name="load">The number of the call of <see cref="Refresh"/> to which this belongs.</param>
    private async Task LoadReceived(HarbourPlayer[] friends, int load)
    {
        (string Friend, int Level)[] arrived = [.. _sent.Where(sent => sent.Value).Select(sent => sent.Key)]; // The answers contain these.
        List<ChallengeFriends>?[] received = await Task.WhenAll(friends.Select(friend => _challenges.LoadChallenge(friend.Id)));
        if (!this.Exists() || load != _lastLoad)
            return;
        foreach ((HarbourPlayer friend, List<ChallengeFriends>? challenges) in friends.Zip(received))
        {
            if (challenges == null)
                continue;
            _received[friend.Id] = [.. challenges.Select(challenge => challenge.LevelNo)];
            foreach ((string Friend, int Level) known in arrived.Where(sent => sent.Friend == friend.Id))
                _sent.Remove(known);
        }

        ShowStates();
    }

    /// <summary>The friends from the chosen place, as they were loaded last.</summary>
    private HarbourPlayer[] Friends() => [.. QuorUserProfileData.Friends.Where(friend => _scope.Includes(friend))];

    private void ShowStates()
    {
        foreach (ChallengeLevelFriendsItem row in Rows)
        {
            bool isChallenged = IsChallenged(row.UserID);
            row.ShowState(_offered != null && !isChallenged, isChallenged && _sent.GetValueOrDefault((row.UserID, _offered!.LevelNo), true));
        }
    }
}
