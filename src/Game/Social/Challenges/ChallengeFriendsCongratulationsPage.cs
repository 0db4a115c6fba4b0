using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The part of the result page about challenges. After a friend's challenge, it compares both times and offers the reward; after any other level, it offers a
/// list of friends whom the player can challenge to beat the time, unless the level was skipped or there are no friends.
/// </summary>
public sealed class ChallengeFriendsCongratulationsPage : Component
{
    private const float PopUpDelay = 1.5f;
    private const float HideDelay = 0.5f; // From the moment when the stars have arrived until VictoryPopUp closes.

    public Node? ChallengeFriendsCongratsPanel, VictoryPopUp, DefeatPopUp;
    public Label? ChallengerNameText, OurNameText, LevelNumberText, ChallengeTargetText, OurTimerText, ChallengeResultText;
    public Picture? ChallengerImage, OurImage;

    /// <summary>The icon at the panel's top, with a picture for each result.</summary>
    public Picture? ChallengeResultImage;
    public Art? VictorySprite, DefeatSprite;

    /// <summary>The signs of the faster and the slower player. They lie over the players' pictures.</summary>
    public Node? VictoryEffect, DefeatEffect;

    /// <summary>The button that shares a victory. It stays when <see cref="VictoryPopUp"/> has closed.</summary>
    public Node? VictoryShare;

    /// <summary>Plays the fanfare at the end of a level. After a lost challenge, plays its second clip instead.</summary>
    public Speaker? Fanfare;

    /// <summary>Counters of the player's gold and stars. Each changes when its part of the reward has arrived there.</summary>
    public Label? GoldCoinText, StarText;

    /// <summary>Texts that praise the player after a victory. A random one is shown.</summary>
    public List<Node> VictoryTexts = [];

    public CollectEffect? VictoryRewardEffect, VictoryStarRewardEffect;
    public Button? HomeButton, MoreChallengesButton, ClaimVictoryRewardButton, RetryDefeatChallengeButton;
    public LoadingPage? LoadingPage;

    // The list of friends who can be challenged to the level that was just finished, and the button that opens it.
    public Node? OpenChallengeButton, ChallengeFriendsListPanel;
    public FriendsToChallenge? FriendsToChallenge;

    private static DataManager Hub => DataManager.Instance;

    private static ChallengeFriends? Challenge => CurrentActiveChallenge.IsInChallenge ? CurrentActiveChallenge.CurrentChallenge : null;

    /// <summary>
    /// Pays the gold for a won challenge, and shows how it flies to its counter, and then the stars to theirs. The stars were added when the page opened. Does
    /// nothing if the gold was paid before.
    /// </summary>
    public void ClaimVictoryReward()
    {
        if (Challenge is not { } challenge)
            return;
        Hub.Transfers.PromiseReward(challenge); // Does nothing, unless the promise couldn't be saved when the page opened.
        if (challenge.IsOver)
            ClaimVictoryRewardButton?.Node.Hide(); // Even if there is nothing to pay any more, because another computer of the player has got the reward.
        if (Hub.gameData.PromisedCoins == 0)
            return;
        Hub.PayPromisedCoins();
        VictoryRewardEffect?.ScaleAndMove(ClaimStarReward, UtilityData.ChallengeVictoryReward);
    }

    /// <summary>Loads the level of a lost challenge again, and tells the friend. Does nothing if the challenge wasn't lost.</summary>
    public void RetryChallenge()
    {
        if (Challenge is not { ChallengeStatus: "Defeat" } challenge || LoadingPage == null || !CurrentActiveChallenge.Enter(LoadingPage))
            return;
        CurrentActiveChallenge.IsRetry = true;
        QuorFirebaseManager.Notify(challenge.ChallengerID, NotificationRequestType.RetryChallengeFriends);
        UtilityClass.AnalyticsChallengeFriendsRetry();
    }

    /// <summary>Opens the menu. If the reward of a won challenge wasn't claimed, it is paid now.</summary>
    public void OpenMainMenu() => Hub.LeaveLevel();

    /// <summary>Opens the menu, which then opens the page with challenges.</summary>
    public void OpenChallengesMainMenu()
    {
        UtilityData.NotificationType = "ChallengeFriends";
        OpenMainMenu();
    }

    public void OpenChallengeFriendsList()
    {
        if (!UtilityClass.IsHarbourReachable())
        {
            Hub.NoInternetPopUp?.Invoke();
            return;
        }

        ChallengeFriendsListPanel?.Show();
        FriendsToChallenge?.OpenScope(PlayerScope.World); // Lists all friends, even if a place was chosen when the list was open before.
        FriendsToChallenge?.Offer(ChallengeFriends.Make(Hub.gameData.CurrentLevel, Hub.gameData.lastLevelCompletedTime));
    }

    public void HideChallengeFriendsList() => ChallengeFriendsListPanel?.Hide();

    protected override void Created()
    {
        if (Challenge != null)
            Fanfare?.PlayOnShow = false; // EndChallenge chooses the clip.
        HomeButton?.OnClick.Add(OpenMainMenu);
        MoreChallengesButton?.OnClick.Add(OpenChallengesMainMenu);
        RetryDefeatChallengeButton?.OnClick.Add(RetryChallenge);
        ClaimVictoryRewardButton?.OnClick.Add(ClaimVictoryReward);
    }

    protected override void Enabled() => Hub.FriendsLoaded += ShowChallengeButton;

    protected override void Disabled()
    {
        if (Hub.Exists())
            Hub.FriendsLoaded -= ShowChallengeButton;
    }

    protected override void Started()
    {
        ShowChallengeButton();
        if (Challenge is { } challenge)
            EndChallenge(challenge);
        else if (QuorUserProfileData.PlayerFriends.Count == 0)
            _ = Hub.CheckQuorUserProfile(); // The first friend may have come during the level, or the game may have started with this page.
    }

    /// <summary>Shows the button that opens the list of friends, unless there are none. A skipped level has no time to beat, so it has no button.</summary>
    private void ShowChallengeButton() => OpenChallengeButton?.IsOn =
        Challenge == null && Hub.gameData.congratulationPageId == LevelEnd.Completed && QuorUserProfileData.PlayerFriends.Count > 0;

    /// <summary>Finds out who has won the challenge, shows it, and tells the friend.</summary>
    private void EndChallenge(ChallengeFriends challenge)
    {
        int seconds = Hub.gameData.lastLevelCompletedTime;
        bool isVictory = Hub.gameData.congratulationPageId == LevelEnd.Completed && !CurrentActiveChallenge.IsTimeOver
            && challenge.TargetTimer > seconds; // An equal time is a defeat.
        ShowComparison(challenge, seconds, isVictory);
        Fanfare?.Play(isVictory ? 0 : 1);
        Hub.UpdateChallengeStatus(challenge, isVictory ? "Victory" : "Defeat");
        if (isVictory)
            Hub.Transfers.PromiseReward(challenge); // Saved now, because the game may be killed before the player takes the reward.
        Later(PopUpDelay, () => ShowResultPopUp(isVictory, isTie: !CurrentActiveChallenge.IsTimeOver && (int)challenge.TargetTimer == seconds));
        UtilityClass.AnalyticsChallengeFriendsCompleted();
    }

    /// <summary>Shows both players with their times, and which of them was faster.</summary>
    private void ShowComparison(ChallengeFriends challenge, int seconds, bool isVictory)
    {
        ChallengeFriendsCongratsPanel?.Show();
        ShowGold();
        ShowStars();
        ChallengerNameText?.Text = challenge.ChallengerName;
        OurNameText?.Text = Hub.userData.NameForOthers();
        LevelNumberText?.Text = challenge.LevelName;
        ChallengeTargetText?.Text = challenge.TargetTime;
        if (CurrentActiveChallenge.IsTimeOver)
            OurTimerText?.Key = "Time_Up"; // The clock stopped at the friend's time, as if both had been equally fast.
        else
            OurTimerText?.Text = UtilityClass.SecondsToHoursFormat(seconds);
        ChallengeResultImage?.Art = isVictory ? VictorySprite : DefeatSprite;
        ChallengeResultText?.Key = isVictory ? "Quor_C_B10" : "Quor_C_B50";
        ChallengeResultText?.Colour = isVictory ? new(0x7c, 0xe0, 0x8a) : new(0xff, 0x7a, 0x7a);
        ChallengerImage?.Art = challenge.ChallengerImage ?? QuorUserProfileImages.Find(0);
        OurImage?.Art = QuorUserProfileImages.Find(Hub.userData.ImageForOthers());
        if (OurImage != null && ChallengerImage != null)
        {
            VictoryEffect?.Position = (isVictory ? OurImage : ChallengerImage).Node.Position;
            DefeatEffect?.Position = (isVictory ? ChallengerImage : OurImage).Node.Position;
        }
    }

    private void ShowResultPopUp(bool isVictory, bool isTie)
    {
        (isVictory ? VictoryPopUp : DefeatPopUp)?.Show();
        VictoryShare?.IsOn = isVictory;
        if (isVictory && VictoryTexts.Count > 0)
            VictoryTexts[App.Random.Next(VictoryTexts.Count)].Show();
        if (isTie && !isVictory)
            DefeatPopUp?.Find<Label>()?.Key = "Result_Tie";
    }

    private void ClaimStarReward()
    {
        if (!Hub.Exists() || IsDestroyed)
            return; // The page was left while the coins were flying.
        ShowGold();
        VictoryStarRewardEffect?.ScaleAndMove(EndClaim, UtilityData.ChallengeVictoryStarReward);
    }

    private void EndClaim()
    {
        if (!Hub.Exists() || IsDestroyed)
            return;
        ShowStars();
        Later(HideDelay, () => VictoryPopUp?.Hide());
    }

    private void ShowGold() => GoldCoinText?.Text = $"{Hub.gameData.GoldCoinCount}";

    private void ShowStars() => StarText?.Text = $"{Hub.gameData.TotalStarCount}";
}
