using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>Who has the most stars: in the world, the country, the region or the town, and among friends.</summary>
public sealed partial class QuorUserProfileManager
{
    private const float OwnRowScale = 1.05f;

    public int PlayerWorldRank = -1;
    public int RankPageActiveIndex = -1; // The scope.
    public bool RankPageShowFriends;
    public bool IsRankPageRefreshing;

    public Node? UserRankPage;
    public PlateTabs? RankScopes;
    public PlayerList? RankList;
    public Toggle? RankFriendsOnOffButtons;

    /// <summary>The player's own, above the list.</summary>
    public Label? RankPagePlayerRankText;

    public Label? RankPageAlone;

    public void ShowUserRankPage()
    {
        if (PlayerID == "")
            return;
        UserRankPage?.Show();
        RankFriendsOnOffButtons?.SetQuietly(false);
        RankPageShowFriends = false;
        RankPageActiveIndex = -1;
        OpenRankScope(0);
        GetPlayerRank();
    }

    public void HideUserRankPage()
    {
        UserRankPage?.Hide();
        RankPageActiveIndex = -1;
    }

    public void OpenRankScope(int scope)
    {
        if (RankPageActiveIndex == scope || !IsOnline())
            return;
        RankPageActiveIndex = scope;
        RankScopes?.Choose(scope);
        SetAllPlayersRank();
    }

    public void OpenRankFriendsTabPanel(bool friendsOnly)
    {
        RankPageShowFriends = friendsOnly;
        SetAllPlayersRank();
    }

    public void ClickRankPageRefresh()
    {
        if (IsOnline())
            GetAllPlayersRank();
    }

    /// <summary>The player's own place in the world, which stands on every page.</summary>
    public async void GetPlayerRank()
    {
        int rank = await RankOf(Data.PlayerID, "00");
        if (!this.Exists() || rank <= 0)
            return;
        PlayerWorldRank = rank;
        Hub.InvokeUIUpdate();
    }

    /// <summary>As they were at once, and as they are in a moment.</summary>
    private void SetAllPlayersRank()
    {
        if (QuorUserProfileData.RanksOf(RankPageActiveIndex, RankPageShowFriends).Count > 0)
            ShowRanks();
        GetAllPlayersRank();
    }

    private async void GetAllPlayersRank()
    {
        if (IsRankPageRefreshing || RankPageActiveIndex < 0)
            return; // What is chosen meanwhile is shown when the answer has come.
        IsRankPageRefreshing = true;
        RankList?.Wait();
        (int scope, bool friendsOnly) = (RankPageActiveIndex, RankPageShowFriends);
        WebReply reply = await Ask(DatabaseLink.URLGetAllPlayersRankFromDBLink, [("SearchBy", Code(scope, friendsOnly)), .. PlaceFor(scope)]);
        IsRankPageRefreshing = false;
        if (reply.IsGood && reply.Text != "ERROR")
        {
            OrderedDictionary<string, string> known = QuorUserProfileData.RanksOf(scope, friendsOnly);
            known.Clear();
            foreach (string[] record in QuorUserProfileData.Records(reply.Text).Where(record => record.Length >= 10))
                known.TryAdd(record[0], string.Join(PlayerText.FieldSeparator, record));
        }

        if (!this.Exists() || RankPageActiveIndex < 0)
            return;
        if ((scope, friendsOnly) != (RankPageActiveIndex, RankPageShowFriends))
            SetAllPlayersRank();
        else if (reply.IsGood)
            ShowRanks();
        else
            RankList?.GiveUp();
    }

    private void ShowRanks()
    {
        string[][] records = [.. QuorUserProfileData.RanksOf(RankPageActiveIndex, RankPageShowFriends).Values.Select(record => record.Split(PlayerText.FieldSeparator))];
        Dictionary<string, int> ranks = records.ToDictionary(record => record[0], record => HarbourPlayer.Number(record[6]));
        RankList?.Fill(records.Select(record => HarbourPlayer.Read([.. record[..6], .. record[7..]])).OfType<HarbourPlayer>(), RankPageActiveIndex);
        foreach (QuorFriendUserProfile row in RankList?.Shown ?? [])
        {
            row.Node.Get<QuorUserRankProfile>()?.ShowRank(ranks[row.Player.Id]);
            if (row.Player.Id == PlayerID)
                row.Node.Scale = new(OwnRowScale);
        }

        RankPagePlayerRankText?.Text = ranks.TryGetValue(PlayerID, out int own) ? $"#{own}" : "";
        RankPageAlone?.Node.IsOn = records.Length == 1;
        ShowOwnRank(RankPageActiveIndex, RankPageShowFriends);
    }

    /// <summary>Whoever isn't among the first hundred has a place all the same.</summary>
    private async void ShowOwnRank(int scope, bool friendsOnly)
    {
        if (RankPagePlayerRankText is not { Text: "" } label)
            return;
        int rank = await RankOf(PlayerID, Code(scope, friendsOnly), PlaceFor(scope));
        if (this.Exists() && rank > 0 && (scope, friendsOnly) == (RankPageActiveIndex, RankPageShowFriends))
            label.Text = $"#{rank}";
    }

    private static string Code(int scope, bool friendsOnly) => $"{scope}{(friendsOnly ? 1 : 0)}";

    /// <returns>-1 if nobody knows.</returns>
    private static async Task<int> RankOf(string player, string code, params (string Name, string Value)[] place)
    {
        WebReply reply = await AskAbout(player, DatabaseLink.URLGetPlayerRankFromDBLink, [("SearchBy", code), .. place.Length > 0 ? place : PlaceFor(0)]);
        return reply.IsGood && HarbourPlayer.Number(reply.Text) is > 0 and var rank ? rank : -1;
    }
}
