using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The player's friends, each with a button that sends the offered challenge.</summary>
public sealed class FriendsToChallenge : Component
{
    public PlayerList? List;

    public PlateTabs? Scopes;
    public InputField? SearchOurFriendsSearchInputField;

    /// <summary>Sends it to everybody in the list, for administrators.</summary>
    public Node? ChallengeFriendsSendAllButton;

    private readonly ChallengeFriendsManager _challenges = new();
    private readonly Dictionary<string, HashSet<int>> _waiting = []; // Levels that lie with each friend, as the harbour said last.
    private readonly Dictionary<(string Friend, int Level), bool> _sent = []; // Those that it may not have known then, and whether they have arrived.
    private ChallengeFriends? _offered;
    private int _load, _scope;

    private IEnumerable<ChallengeLevelFriendsItem> Rows => List?.Shown.Select(row => row.Node.Get<ChallengeLevelFriendsItem>()).OfType<ChallengeLevelFriendsItem>() ?? [];

    /// <param name="challenge">Null until there is one: then nobody can be challenged yet.</param>
    public void Offer(ChallengeFriends? challenge)
    {
        _offered = challenge;
        ChallengeFriendsSendAllButton?.IsOn = challenge != null && UtilityData.bIsAdmin == 1;
        ShowStates();
        if (List is { Shown.Count: 0 })
            Load(isNew: false);
    }

    public void Refresh() => Load(isNew: true);

    public void OpenScope(int scope)
    {
        _scope = scope;
        Load(isNew: false);
    }

    /// <param name="text">What is in the field now.</param>
    public void SearchOurFriendsList(string text) => List?.Search(text);

    /// <summary>Whoever has it already can't get it again.</summary>
    public bool IsChallenged(string friend) => _offered is { LevelNo: var level } && (_sent.ContainsKey((friend, level)) || _waiting.GetValueOrDefault(friend)?.Contains(level) == true);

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
        if (!UtilityClass.IsHarbourThere())
            DataManager.Instance.NoInternetPopUp?.Invoke();
        else
            Refresh(); // They may be no friend any more.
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

    private async void Load(bool isNew)
    {
        int load = ++_load;
        List?.Wait();
        bool isKnown = (!isNew && QuorUserProfileData.PlayerFriends.Count > 0) || await DataManager.Instance.CheckQuorUserProfile();
        if (!this.Exists() || load != _load)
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
        List<ChallengeFriends>?[] waiting = await Task.WhenAll(friends.Select(friend => _challenges.LoadChallenge(friend.Id)));
        if (!this.Exists() || load != _load)
            return;
        foreach ((HarbourPlayer friend, List<ChallengeFriends>? challenges) in friends.Zip(waiting))
        {
            if (challenges == null)
                continue;
            _waiting[friend.Id] = [.. challenges.Select(challenge => challenge.LevelNo)];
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
