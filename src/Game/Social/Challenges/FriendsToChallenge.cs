using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The list of friends, each with a button that sends them the chosen challenge.</summary>
public sealed class FriendsToChallenge : Component
{
    public PlayerList? List;

    public TabBar? Scopes;
    public InputField? SearchOurFriendsSearchInputField;

    /// <summary>Sends the challenge to all friends in the list. Only for administrators.</summary>
    public Node? ChallengeFriendsSendAllButton;

    private readonly ChallengeFriendsManager _challenges = new();
    private readonly Dictionary<string, HashSet<int>> _received = []; // For each friend, the levels of the challenges that they have from the player, as last loaded.
    private readonly Dictionary<(string Friend, int Level), bool> _sent = []; // Challenges sent since then, and whether they have arrived.
    private ChallengeFriends? _offered;
    private int _lastLoad, _scope;

    private IEnumerable<ChallengeLevelFriendsItem> Rows => List?.Shown.Select(row => row.Node.Get<ChallengeLevelFriendsItem>()).OfType<ChallengeLevelFriendsItem>() ?? [];

    /// <summary>Sets the challenge that the buttons send. Null disables them.</summary>
    public void Offer(ChallengeFriends? challenge)
    {
        _offered = challenge;
        ChallengeFriendsSendAllButton?.IsOn = challenge != null && UtilityData.bIsAdmin == 1;
        ShowStates();
        if (List is { Shown.Count: 0 })
            Load(mustAsk: false);
    }

    public void Refresh() => Load(mustAsk: true);

    public void OpenScope(int scope)
    {
        _scope = scope;
        Load(mustAsk: false);
    }

    /// <summary>Moves friends to the top whose names match the text.</summary>
    public void SearchOurFriendsList(string text) => List?.Search(text);

    /// <summary>Whether a friend already has a challenge to this level from the player, so that another one can't be sent.</summary>
    public bool IsChallenged(string friend) => _offered is { LevelNo: var level } && (_sent.ContainsKey((friend, level)) || _received.GetValueOrDefault(friend)?.Contains(level) == true);

    /// <summary>Sends the chosen challenge to a friend, unless they already have it.</summary>
    /// <returns>Whether it has arrived.</returns>
    public async Task<bool> Challenge(string friend)
    {
        if (_offered is not { } challenge || IsChallenged(friend))
            return false;
        (string, int) sent = (friend, challenge.LevelNo);
        _sent[sent] = false;
        ShowStates();
        if (await _challenges.SaveChallenge(friend, challenge))
            return _sent[sent] = true;
        _sent.Remove(sent);
        if (!this.Exists())
            return false;
        ShowStates();
        if (!UtilityClass.IsHarbourReachable())
            DataManager.Instance.NoInternetPopUp?.Invoke();
        else
            Refresh(); // The harbour may have refused it because they are no longer friends.
        return false;
    }

    public async void SendChallengeToAll()
    {
        foreach (QuorFriendUserProfile row in List?.Shown.ToArray() ?? [])
        {
            if (!IsChallenged(row.Player.Id) && !await Challenge(row.Player.Id))
                return;
        }
    }

    /// <param name="mustAsk">Whether to ask the harbour for the friends even if they were loaded before.</param>
    private async void Load(bool mustAsk)
    {
        int load = ++_lastLoad;
        List?.Wait();
        bool isKnown = (!mustAsk && QuorUserProfileData.PlayerFriends.Count > 0) || await DataManager.Instance.CheckQuorUserProfile();
        if (!this.Exists() || load != _lastLoad)
            return;
        if (!isKnown)
        {
            List?.GiveUp();
            return;
        }

        HarbourPlayer[] friends = [.. QuorUserProfileData.Friends.Where(friend => PlayerScopes.Has(_scope, friend))];
        Scopes?.Choose(_scope);
        SearchOurFriendsSearchInputField?.Text = "";
        List?.Empty?.Find<Label>()?.Key = QuorUserProfileData.PlayerFriends.Count > 0 ? "Friends_NoneThere" : "Friends_None";
        List?.Fill(friends, 3);
        ShowStates();
        (string Friend, int Level)[] arrived = [.. _sent.Where(sent => sent.Value).Select(sent => sent.Key)];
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

    private void ShowStates()
    {
        foreach (ChallengeLevelFriendsItem row in Rows)
            row.ShowState(_offered != null, IsChallenged(row.UserID));
    }
}
