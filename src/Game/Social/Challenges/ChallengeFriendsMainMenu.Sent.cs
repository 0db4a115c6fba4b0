// The tab with sent challenges, and the reward for those that friends have lost.
using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

public sealed partial class ChallengeFriendsMainMenu : IAutoOpenPage
{
    public PlayerList? SentList;

    public Node? ChallengesVictoryClaimPage;
    public Label? ChallengesVictoryCountText, ChallengeVictoryGoldCoinText, ChallengeVictoryStarText;

    /// <summary>The animation of the reward's coins on this page. Used while the page is open, because the page covers the menu's own animation.</summary>
    public CollectEffect? HeldFlight;

    /// <summary>The animations of the reward's stars: on this page, and on the home screen.</summary>
    public CollectEffect? HeldStars, HomeStars;

    private const float RemovalSeconds = 1; // How long the friend's game may take to remove a challenge after the notification that it is over.
    private const float CoinSeconds = 3.4f; // When the last coin is arriving, the stars follow. Later, their counter wouldn't wait for them.

    private int _lastSentLoad, _lastSentList;

    public bool IsReady { get; private set; }

    public bool IsDue => Hub.Transfers.CountedWins > 0;

    /// <summary>
    /// Shows a message with the reward for challenges that friends have lost. Its button claims the reward. Call it only if <see cref="IsDue"/> is true.
    /// </summary>
    public void AutoOpen()
    {
        int wins = Hub.Transfers.CountedWins;
        ChallengesVictoryCountText?.Text = LocalizationManager.Localize("Challenges_Held", $"{wins}");
        ChallengeVictoryGoldCoinText?.Text = $"{wins * UtilityData.ChallengeDefeatReward}";
        ChallengeVictoryStarText?.Text = $"{wins * UtilityData.ChallengeDefeatStarReward}";
        ChallengesVictoryClaimPage?.Show();
    }

    /// <summary>
    /// Pays the reward for challenges that friends have lost, and plays the animations of its coins and stars. Asks the server again before: since the message
    /// has opened, the player may have taken the reward on another computer.
    /// </summary>
    public async void ClaimChallengeVictoryReward()
    {
        HideChallengeVictoryClaimPage();
        await Hub.Transfers.CountWins();
        if (!this.Exists())
            return;
        int wins = Hub.Transfers.CountedWins, coins = wins * UtilityData.ChallengeDefeatReward;
        if (!Hub.Transfers.TakeWins())
        {
            if (!UtilityClass.IsHarbourReachable())
                Hub.NoInternetPopUp?.Invoke(); // The server keeps the reward, and the message about it opens again later.
            return;
        }

        bool isOnPage = ChallengesPage is { IsShown: true };
        if (isOnPage)
            HeldFlight?.ScaleAndMove(Hub.InvokeUIUpdate, coins);
        else
            Hub.OnGoldCoinCollectEffect?.Invoke(coins);
        Later(CoinSeconds, () => (isOnPage ? HeldStars : HomeStars)?.ScaleAndMove(Hub.InvokeUIUpdate, wins * UtilityData.ChallengeDefeatStarReward));
    }

    /// <summary>Closes the message about the reward without paying it. The message opens again later.</summary>
    public void HideChallengeVictoryClaimPage() => ChallengesVictoryClaimPage?.Hide();

    /// <summary>Shows the sent challenges as they were loaded last, then loads their present state.</summary>
    public void SetChallengesHistoryList()
    {
        if (QuorUserProfileData.PlayerChallengeHistory.Count > 0)
            ShowSent();
        FetchChallengesHistoryList();
    }

    /// <summary>
    /// Loads again what the open tab tells of the challenges that friends have got from the player. Called when a notification about a challenge comes.
    /// </summary>
    public void RefreshSent()
    {
        if (CurrentActivePageIndex == SentTab)
            FetchChallengesHistoryList();
        else if (CurrentActivePageIndex == NewTab)
            Later(RemovalSeconds, () => FriendsToChallenge?.Refresh());
    }

    public async void FetchChallengesHistoryList()
    {
        int load = ++_lastSentLoad;
        SentList?.Wait();
        Task friends = Hub.CheckQuorUserProfile(); // Their names, avatars and countries may have changed.
        WebReply reply = await Hub.Harbour.Ask(DatabaseLink.URLGetChallengesFromDB, [new("PlayerID", Hub.userData.PlayerID)], Token);
        await friends;
        if (!this.Exists() || load != _lastSentLoad)
            return; // A newer list is being loaded.
        if (!reply.IsGood)
        {
            SentList?.GiveUp();
            return;
        }

        QuorUserProfileData.PlayerChallengeHistory.Clear();
        if (reply.Text != "No Challenge Records")
            QuorUserProfileData.PlayerChallengeHistory.AddRange(reply.Text.Split(PlayerText.RecordSeparator, StringSplitOptions.RemoveEmptyEntries));
        ShowSent();
    }

    private async void ShowSent()
    {
        int load = ++_lastSentList;
        string[][] sent = [.. QuorUserProfileData.PlayerChallengeHistory
            .Select(record => record.Split(PlayerText.FieldSeparator))
            .Where(fields => fields.Length >= 4 && HarbourPlayer.IsId(fields[0]))];
        HarbourPlayer[] players = await Task.WhenAll(sent.Select(fields => fields[0]).Distinct().Select(id => PlayerOf(id, id)));
        if (!this.Exists() || load != _lastSentList || SentList == null)
            return; // A newer list may have come meanwhile.
        SentList.Fill(sent.Select(fields => players.First(player => player.Id == fields[0])), PlayerScope.World);
        foreach ((QuorFriendUserProfile row, string[] fields) in SentList.Shown.Zip(sent))
            row.Node.Get<ChallengeHistoryListItem>()?.Initialize(ChallengeFriends.Translate(PlayerText.Line(fields[1])), HarbourPlayer.Number(fields[2]), fields[3]);
    }

    /// <summary>
    /// Asks the server how many rewards the player still gets for challenges that friends have lost. <see cref="IsDue"/> depends on the answer.
    /// </summary>
    private async Task CheckClaims()
    {
        if (Hub.userData.PlayerID != "")
            await Hub.Transfers.CountWins();
        IsReady = true;
    }
}
