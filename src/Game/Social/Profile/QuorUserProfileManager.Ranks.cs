// The ranks page: who has the most stars in the world, the player's country, region or town, and among friends.
using Engine;
using Platform;

namespace Korb_Mirel;

public sealed partial class QuorUserProfileManager
{
    private const float OwnRowScale = 1.05f;
    private const double RankSeconds = 60; // How old the player's own rank may be when a social page opens.

    public int PlayerWorldRank = -1;
    public PlayerScope? RankPageActiveIndex; // The place for which ranks are listed. Null while the page is closed.
    public bool RankPageShowFriends;
    public bool IsRankPageRefreshing;

    public Node? UserRankPage;
    public TabBar? RankScopes;
    public PlayerList? RankList;
    public Toggle? RankFriendsOnOffButtons;

    /// <summary>The player's own rank, shown above the list.</summary>
    public Label? RankPagePlayerRankText;

    /// <summary>The text that is shown if the player is the only one in the list of ranks.</summary>
    public Label? RankPageAlone;

    private double _rankLoadedAt = double.NegativeInfinity;
    private int _lastRankLoad;
    private bool _isRankListOld; // Whether the list has to be loaded again, for example because a friend was removed while it was loading.

    public void ShowUserRankPage()
    {
        if (PlayerID == "")
            return;
        UserRankPage?.Show();
        RankFriendsOnOffButtons?.SetQuietly(false);
        RankPageShowFriends = false;
        RankPageActiveIndex = null;
        OpenRankScope(PlayerScope.World);
    }

    public void HideUserRankPage()
    {
        UserRankPage?.Hide();
        RankPageActiveIndex = null;
    }

    /// <summary>Shows the ranks among players from a place. If that is their own region or town, and they haven't entered it yet, first asks for it.</summary>
    public void OpenRankScope(PlayerScope scope)
    {
        if (RankPageActiveIndex == scope || !IsOnline() || Scenes.Find<LocationPage>(Node)?.AskIfUnknown(scope, () => OpenRankScope(scope)) == true)
            return;
        RankPageActiveIndex = scope;
        RankScopes?.Choose((int)scope);
        SetAllPlayersRank();
    }

    /// <summary>Sets whether the list of ranks has only friends, or all players, and loads it.</summary>
    public void OpenRankFriendsTabPanel(bool friendsOnly)
    {
        RankPageShowFriends = friendsOnly;
        SetAllPlayersRank();
    }

    public void ClickRankPageRefresh()
    {
        if (!IsOnline())
            return;
        GetAllPlayersRank();
        GetPlayerRank();
    }

    /// <summary>Loads the rank that the menu shows anew. Called by the button beside it.</summary>
    public void ClickMainMenuRefresh()
    {
        if (IsOnline())
            GetPlayerRank();
    }

    /// <summary>
    /// Loads the player's own rank in the world, which all social pages show. Without an answer, the old one stays. Also called whenever the friends were
    /// loaded, because one who has deleted their account leaves the ranks, too.
    /// </summary>
    public async void GetPlayerRank()
    {
        await _sending; // The server ranks the player by the stars that it knows.
        int load = ++_lastRankLoad;
        int rank = await PlayerDirectory.RankOf(Data.PlayerID);
        if (!this.Exists() || rank <= 0 || load != _lastRankLoad)
            return; // A newer rank is being loaded, or there is none.
        _rankLoadedAt = Time.RealNow;
        if (rank == PlayerWorldRank)
            return;
        PlayerWorldRank = rank;
        Hub.InvokeUIUpdate();
    }

    /// <summary>Loads the player's own rank again if the last answer is older than a minute. Called when a social page opens.</summary>
    internal void RefreshPlayerRank()
    {
        if (PlayerID != "" && Time.RealNow > _rankLoadedAt + RankSeconds)
            GetPlayerRank();
    }

    /// <summary>Shows the ranks as they were loaded last, then loads the present ones.</summary>
    private void SetAllPlayersRank()
    {
        if (RankPageActiveIndex is { } scope && QuorUserProfileData.RanksOf(scope, RankPageShowFriends).Count > 0)
            ShowRanks(scope);
        GetAllPlayersRank();
        GetPlayerRank(); // The rank in the side panel must match the list.
    }

    private async void GetAllPlayersRank()
    {
        _isRankListOld = true;
        if (IsRankPageRefreshing || RankPageActiveIndex is not { } scope)
            return;
        IsRankPageRefreshing = true;
        _isRankListOld = false;
        RankList?.Wait();
        bool friendsOnly = RankPageShowFriends;
        WebReply reply = await Ask(DatabaseLink.URLGetAllPlayersRankFromDBLink, PlayerDirectory.RankFields(scope, friendsOnly));
        IsRankPageRefreshing = false;
        if (!this.Exists())
            return; // The player may have joined another server, which has other players.
        if (reply.IsGood && reply.Text != "ERROR")
        {
            OrderedDictionary<string, string> known = QuorUserProfileData.RanksOf(scope, friendsOnly);
            known.Clear();
            foreach (string[] record in QuorUserProfileData.Records(reply.Text).Where(record => record.Length >= 10))
                known.TryAdd(record[0], string.Join(PlayerText.FieldSeparator, record));
        }

        if (RankPageActiveIndex is not { } present)
            return;
        if (_isRankListOld)
            SetAllPlayersRank();
        else
            ShowRanks(present); // Without an answer, those that were loaded last, or none: the old rows may be from another scope.
    }

    private void ShowRanks(PlayerScope scope)
    {
        string[][] records = [.. QuorUserProfileData.RanksOf(scope, RankPageShowFriends).Values.Select(record => record.Split(PlayerText.FieldSeparator))];
        Dictionary<string, int> ranks = records.ToDictionary(record => record[0], record => HarbourPlayer.Number(record[6]));
        RankList?.Fill(records.Select(record => HarbourPlayer.Read([.. record[..6], .. record[7..]])).OfType<HarbourPlayer>(), scope);
        foreach (QuorFriendUserProfile row in RankList?.Shown ?? [])
        {
            row.Node.Get<QuorUserRankProfile>()?.ShowRank(ranks[row.Player.Id]);
            if (row.Player.Id == PlayerID)
                row.Node.Scale = new(OwnRowScale);
        }

        RankPagePlayerRankText?.Text = ranks.TryGetValue(PlayerID, out int own) ? $"#{own}" : "";
        RankPageAlone?.Node.IsOn = records.Length == 1;
        ShowOwnRank(scope, RankPageShowFriends);
    }

    /// <summary>Loads and shows the player's own rank if they aren't in the list, which has only the best players.</summary>
    /// <param name="scope">What the list was loaded for.</param>
    private async void ShowOwnRank(PlayerScope scope, bool friendsOnly)
    {
        if (RankPagePlayerRankText is not { Text: "" } label)
            return;
        int rank = await PlayerDirectory.RankOf(PlayerID, scope, friendsOnly);
        if (this.Exists() && rank > 0 && (scope, friendsOnly) == (RankPageActiveIndex, RankPageShowFriends))
            label.Text = $"#{rank}";
    }
}
