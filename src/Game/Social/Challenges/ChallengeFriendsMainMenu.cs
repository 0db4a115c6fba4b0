using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The page with challenges between friends. Its three tabs are for received, new and sent ones.</summary>
public sealed partial class ChallengeFriendsMainMenu : Component
{
    private const int ReceivedTab = 0, NewTab = 1, SentTab = 2;

    public int CurrentActivePageIndex = -1; // The open tab; -1 while the page is closed.

    public Node? ChallengesPage;
    public TabBar? ChallengesTabs;
    public LoadingPage? LoadingPage;

    private readonly ChallengeFriendsManager _challenges = new();

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Opens the page: on received challenges if there are any, else on new ones. Then shows the reward that can be claimed.</summary>
    public async void OnClickChallengeButton()
    {
        List<ChallengeFriends>? received = await _challenges.LoadChallenge(Hub.userData.PlayerID);
        if (!this.Exists())
            return;
        Open(received is { Count: > 0 } ? ReceivedTab : NewTab);
        await CheckClaims();
        if (this.Exists() && IsDue && CurrentActivePageIndex >= 0)
            AutoOpen();
    }

    public void OpenChallengesList() => Open(ReceivedTab);

    public void OpenChallengeLevelList() => Open(NewTab);

    public void OpenChallengesHistoryList() => Open(SentTab);

    public void ClickRefresh()
    {
        if (!UtilityClass.IsHarbourReachable())
            Hub.NoInternetPopUp?.Invoke();
        else if (CurrentActivePageIndex == ReceivedTab)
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

    /// <summary>Listens to the received challenges, for the badge and for the open list.</summary>
    private void Listen() => _challenges.ListenToChallengeRequest(Hub.userData.PlayerID, received =>
    {
        PendingCounts.Set(PendingKind.Challenges, received.Count);
        _ = Hub.Transfers.SendPending(); // The harbour answers, perhaps after a break, and can be told what it hasn't heard.
        if (CurrentActivePageIndex == ReceivedTab)
            ShowReceived(received);
    });
}
