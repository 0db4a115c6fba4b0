using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>Challenges that the player has sent, and what they have brought.</summary>
public sealed partial class ChallengeFriendsMainMenu : IMenuCaller
{
    public PlayerList? SentList;

    public Node? ChallengesVictoryClaimPage;
    public Label? ChallengesVictoryCountText, ChallengeVictoryGoldCoinText, ChallengeVictoryStarText;

    /// <summary>Where the menu's own coins can't be seen.</summary>
    public CollectEffect? HeldFlight;

    public bool IsReady { get; private set; }

    public bool IsDue => Hub.Owed.CountedWins > 0;

    /// <summary>Friends haven't beaten the player's times: that is paid.</summary>
    public void Call()
    {
        int wins = Hub.Owed.CountedWins;
        ChallengesVictoryCountText?.Text = LocalizationManager.Localize("Challenges_Held", $"{wins}");
        ChallengeVictoryGoldCoinText?.Text = $"{wins * UtilityData.ChallengeDefeatReward}";
        ChallengeVictoryStarText?.Text = $"{wins * UtilityData.ChallengeDefeatStarReward}";
        ChallengesVictoryClaimPage?.Show();
    }

    public void ClaimChallengeVictoryReward()
    {
        HideChallengeVictoryClaimPage();
        int coins = Hub.Owed.CountedWins * UtilityData.ChallengeDefeatReward;
        if (!Hub.Owed.TakeWins())
            return;
        if (ChallengesPage is { IsShown: true })
            HeldFlight?.ScaleAndMove(Hub.InvokeUIUpdate, coins);
        else
            Hub.OnGoldCoinCollectEffect?.Invoke(coins);
    }

    /// <summary>What isn't taken waits.</summary>
    public void HideChallengeVictoryClaimPage() => ChallengesVictoryClaimPage?.Hide();

    /// <summary>Shows what is known, and asks how it stands now.</summary>
    public void SetChallengesHistoryList()
    {
        if (QuorUserProfileData.PlayerChallengeHistory.Count > 0)
            ShowSent();
        FetchChallengesHistoryList();
    }

    /// <summary>A friend has played one of them.</summary>
    public void HearOfResult()
    {
        if (CurrentActivePageIndex == SentTab)
            FetchChallengesHistoryList();
    }

    public async void FetchChallengesHistoryList()
    {
        SentList?.Wait();
        WebReply reply = await Hub.Harbour.Ask(DatabaseLink.URLGetChallengesFromDB, [new("PlayerID", Hub.userData.PlayerID)], Token);
        if (!this.Exists())
            return;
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
        string[][] sent = [.. QuorUserProfileData.PlayerChallengeHistory.Select(record => record.Split(PlayerText.FieldSeparator)).Where(fields => fields.Length >= 4 && HarbourPlayer.IsId(fields[0]))];
        Dictionary<string, HarbourPlayer> players = (await Task.WhenAll(sent.Select(fields => fields[0]).Distinct().Select(id => PlayerOf(id, id)))).ToDictionary(player => player.Id);
        if (!this.Exists() || SentList == null)
            return;
        SentList.Fill(sent.Select(fields => players[fields[0]]), 3);
        foreach ((QuorFriendUserProfile row, string[] fields) in SentList.Shown.Zip(sent))
            row.Node.Get<ChallengeHistoryListItem>()?.Initialize(ChallengeFriends.Translate(PlayerText.Line(fields[1])), HarbourPlayer.Number(fields[2]), fields[3]);
    }

    private async Task CheckClaims()
    {
        if (Hub.userData.PlayerID != "")
            await Hub.Owed.CountWins();
        IsReady = true;
    }
}
