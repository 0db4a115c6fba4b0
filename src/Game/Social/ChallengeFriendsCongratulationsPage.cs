using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

/// <summary>After a friend's challenge: who was faster, and what that is worth. In other levels it stays out of sight.</summary>
public sealed class ChallengeFriendsCongratulationsPage : Component
{
    private const float ResultDelay = 1.5f, PanelDelay = 0.5f;

    public Node? ChallengeFriendsCongratsPanel, VictoryPopUp, DefeatPopUp;
    public Label? ChallengerNameText, OurNameText, LevelNumberText, ChallengeTargetText, OurTimerText, ChallengeResultText;
    public Picture? ChallengerImage;
    public CollectEffect? VictoryRewardEffect, VictoryStarRewardEffect;
    public Button? HomeButton, MoreChallengesButton, RetryChallengeButton, ClaimVictoryRewardButton, RetryDefeatChallengeButton;
    public LoadingPage? LoadingPage;

    // Friends to be challenged.
    public Node? ChallengeFriendsListPanel, NoFriendsText;

    private bool _isClaimed;

    private static DataManager Hub => DataManager.Instance;

    public void CheckIsInChallenge()
    {
        if (CurrentActiveChallenge.IsInChallenge && CurrentActiveChallenge.CurrentChallenge is { } challenge)
            CompareChallenge(challenge);
    }

    /// <summary>Gold and stars for the victory, once.</summary>
    public void ClaimVictoryReward()
    {
        if (_isClaimed || CurrentActiveChallenge.CurrentChallenge?.ChallengeStatus != "Victory")
            return;
        _isClaimed = true;
        ClaimVictoryRewardButton?.Node.Hide();
        Hub.gameData.TotalStarCount += UtilityData.ChallengeVictoryStarReward;
        Hub.AddGoldCoinCount(UtilityData.ChallengeVictoryReward, -1);
        if (VictoryRewardEffect != null)
            VictoryRewardEffect.ScaleAndMove(ClaimStarReward, UtilityData.ChallengeVictoryReward);
        else
            ClaimStarReward();
    }

    /// <summary>The same level again, from its beginning.</summary>
    public void RetryChallenge()
    {
        if (CurrentActiveChallenge.CurrentChallenge is not { } challenge || LoadingPage == null)
            return;
        CurrentActiveChallenge.IsRetry = true;
        GameData game = Hub.gameData;
        game.CurrentLevelCategory = UtilityClass.GetCategoryFromLevelNumber(challenge.LevelNo);
        game.CurrentLevel = game.currentlyPlayingLevel = challenge.LevelNo;
        game.isPlayerInLevel = 1;
        SaveManager.ResetAllStaticData();
        LoadingPage.LevelNumber = challenge.LevelNo;
        LoadingPage.showLoadingPage(LevelContent.LoadingId(challenge.LevelNo));
        UtilityClass.AnalyticsChallengeFriendsRetry();
    }

    public void OpenMainMenu()
    {
        CurrentActiveChallenge.Clear();
        Hub.LeaveLevel();
    }

    /// <summary>The menu opens on the list of challenges.</summary>
    public void OpenChallengesMainMenu()
    {
        UtilityData.NotificationType = "ChallengeFriends";
        OpenMainMenu();
    }

    /// <summary>Friends are known by the game's server; without it there are none to be challenged.</summary>
    public void OpenChallengeFriendsList()
    {
        ChallengeFriendsListPanel?.Show();
        NoFriendsText?.Show();
    }

    public void HideChallengeFriendsList() => ChallengeFriendsListPanel?.Hide();

    protected override void Created()
    {
        HomeButton?.OnClick.Add(OpenMainMenu);
        MoreChallengesButton?.OnClick.Add(OpenChallengesMainMenu);
        RetryChallengeButton?.OnClick.Add(RetryChallenge);
        RetryDefeatChallengeButton?.OnClick.Add(RetryChallenge);
        ClaimVictoryRewardButton?.OnClick.Add(ClaimVictoryReward);
    }

    protected override void Started() => CheckIsInChallenge();

    private void CompareChallenge(ChallengeFriends challenge)
    {
        int seconds = Hub.gameData.lastLevelCompletedTime;
        bool isVictory = challenge.TargetTimer > seconds; // The same time isn't enough.
        ChallengeFriendsCongratsPanel?.Show();
        ChallengerNameText?.Text = challenge.ChallengerName;
        OurNameText?.Text = Hub.userData.PlayerUserName;
        LevelNumberText?.Text = challenge.TargetName;
        ChallengeTargetText?.Text = UtilityClass.SecondsToHoursFormat((int)challenge.TargetTimer);
        OurTimerText?.Text = UtilityClass.SecondsToHoursFormat(seconds);
        ChallengeResultText?.Key = isVictory ? "Quor_C_B10" : "Quor_C_B50";
        if (challenge.ChallengerImage != null)
            ChallengerImage?.Art = challenge.ChallengerImage;

        challenge.ChallengeStatus = isVictory ? "Victory" : "Defeat";
        if (isVictory)
            RetryChallengeButton?.Node.Hide();
        Later(ResultDelay, () => (isVictory ? VictoryPopUp : DefeatPopUp)?.Show());
        UtilityClass.AnalyticsChallengeFriendsCompleted();
    }

    private void ClaimStarReward()
    {
        Hub.InvokeUIUpdate();
        if (VictoryStarRewardEffect != null)
            VictoryStarRewardEffect.ScaleAndMove(HideVictoryPopUp, UtilityData.ChallengeVictoryStarReward);
        else
            HideVictoryPopUp();
    }

    private void HideVictoryPopUp() => Later(PanelDelay, () => VictoryPopUp?.Hide());
}
