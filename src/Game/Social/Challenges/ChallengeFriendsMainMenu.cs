using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The page with challenges between friends. It has a tab for received challenges, one for sending new ones, and one for those that were sent.
/// </summary>
public sealed partial class ChallengeFriendsMainMenu : Component
{
    private const int ReceivedTab = 0, NewTab = 1, SentTab = 2;

    public int CurrentActivePageIndex = -1; // The open tab; -1 while the page is closed.

    public Node? ChallengesPage;
    public TabBar? ChallengesTabs;
    public LoadingPage? LoadingPage;

    private readonly ChallengeFriendsManager _challenges = new();

    private static DataManager Hub => DataManager.Instance;

    /// <summary>
    /// Opens the page: the tab with received challenges if there are any, else the one for new ones. Then, if friends have lost challenges, offers the reward.
    /// </summary>
    public async void OnClickChallengeButton()
    {
        BackKey? from = BackKey.OpenPage;
        List<ChallengeFriends>? received = await _challenges.LoadChallenge(Hub.userData.PlayerID);
        if (!this.Exists() || BackKey.OpenPage != from)
            return;
        Open(received is { Count: > 0 } ? ReceivedTab : NewTab);
        await CheckClaims();
        if (this.Exists() && IsDue && CurrentActivePageIndex >= 0)
            AutoOpen();
    }

    public void OpenChallengesList() => Open(ReceivedTab);

    public void OpenChallengeLevelList() => Open(NewTab);

    public void OpenChallengesHistoryList() => Open(SentTab);

    /// <summary>Loads the open tab again, and the player's own rank, which is shown beside it.</summary>
    public void ClickRefresh()
    {
        if (!UtilityClass.IsHarbourReachable())
        {
            Hub.NoInternetPopUp?.Invoke();
            return;
        }

        Scenes.Find<QuorUserProfileManager>(Node)?.GetPlayerRank();
        if (CurrentActivePageIndex == ReceivedTab)
            FetchChallengesList();
        else if (CurrentActivePageIndex == NewTab)
            FriendsToChallenge?.Refresh();
        else if (CurrentActivePageIndex == SentTab)
            FetchChallengesHistoryList();
    }

    public void ClickClose()
    {
        CurrentActivePageIndex = -1;
        ChallengesTabs?.Choose(-1);
        ChallengesPage?.Hide();
        CloseVersusPage();
    }

    protected override void Started()
    {
        Hub.OnUIUpdate += Listen;
        Listen();
        _ = CheckClaims();
    }

    protected override void Destroyed()
    {
        _challenges.Dispose();
        if (Hub.Exists())
            Hub.OnUIUpdate -= Listen;
    }

    /// <summary>Opens the page on a tab, and loads what that shows. Does nothing if the tab is open already.</summary>
    /// <param name="tab"><see cref="ReceivedTab"/>, <see cref="NewTab"/> or <see cref="SentTab"/>.</param>
    private void Open(int tab)
    {
        if (CurrentActivePageIndex == tab)
            return;
        CurrentActivePageIndex = tab;
        ChallengesPage?.Show();
        ChallengesTabs?.Choose(tab);
        if (tab == ReceivedTab)
            FetchChallengesList();
        else if (tab == NewTab)
            FetchLevelCompletedList();
        else
            SetChallengesHistoryList();
    }

    /// <summary>
    /// Listens to changes of the received challenges, which update the badge and the open list. Called again whenever the player's account may have changed.
    /// </summary>
    private void Listen() => _challenges.ListenToChallengeRequest(Hub.userData.PlayerID, received =>
    {
        PendingCounts.Set(PendingKind.Challenges, received.Select(challenge => challenge.ChallengeID!));
        _ = Hub.Transfers.SendPending(); // The server answers, perhaps after a break, so what it hasn't confirmed yet is sent now.
        if (CurrentActivePageIndex == ReceivedTab)
            ShowReceived(received);
    });
}
