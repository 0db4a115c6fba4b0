using Engine;
using Game.Services;
using Zeph;

namespace Korb_Mirel;

/// <summary>The page after a level: what it has brought, and the ways on.</summary>
public sealed partial class CongratulationPage : PursePage
{
    private const int Skipped = 1;
    private const float StageSeconds = 1; // Nothing is touched before: the finger was on the level's last words.

    public LoadingPage? loadingPage;
    public PopUpPage? popUpPage;
    public Label? Title, StarCountText, CurrentLevelText, CurrentLevelScoreText, CurrentLevelTimeText;

    /// <summary>A tile with something else to play, and the two that take its place when there is no next level.</summary>
    public Node? MorePlay, Neighbours;

    /// <summary>The golden button: to the next level, or to the map after the last one that there is.</summary>
    public Node? NextInternet, LastInternet;

    /// <summary>The quiet way to the map, while the golden one leads elsewhere.</summary>
    public Node? Map;

    /// <summary>Takes all touches while something is on its way.</summary>
    public Node? ClickBlock;

    public static bool isInCongratulationPage { get; private set; }

    private static GameData Data => Hub.gameData;

    private static int NumberInChapter => UtilityClass.ReturnCurrentLevelFromCatagory(Data);

    /// <summary>Also told when the purse changes. The player's account gets a copy each time: whoever stops here may go on elsewhere.</summary>
    public void UpdateUI()
    {
        GooglePlaySaveManager.SaveGame();
        ShowPurse();
        ShowKeyPurse();
        ShowStarPurse();
    }

    public void SetCurrentLevelTime() => CurrentLevelTimeText?.Text = UtilityClass.SecondsToHoursFormat(Data.lastLevelCompletedTime);

    protected override void Enabled()
    {
        isInCongratulationPage = true;
        Hub.OnUIUpdate += UpdateUI;
        Hub.OnLevelUnlocked += OpenNextLevelOnUnlock;
        Hub.NoInternetPopUp += OpenNoInternetPopUp;
        Hub.RewardedIntertitialAdsDoubleEvent += DoubleAdCompleted;
        Hub.onLevelEndComplete += CoinOrKeyAnimation;
    }

    protected override void Disabled()
    {
        isInCongratulationPage = false;
        if (!Hub.Exists())
            return;
        Hub.OnUIUpdate -= UpdateUI;
        Hub.OnLevelUnlocked -= OpenNextLevelOnUnlock;
        Hub.NoInternetPopUp -= OpenNoInternetPopUp;
        Hub.RewardedIntertitialAdsDoubleEvent -= DoubleAdCompleted;
        Hub.onLevelEndComplete -= CoinOrKeyAnimation;
        Hub.PayPromisedCoins();
        Hub.PayPromisedKey();
    }

    protected override void Started()
    {
        StarCountText?.Text = $"{Data.TotalStarCount}"; // The new ones are added when they have been seen.
        Data.isPlayerInLevel = 0;
        _isChapterDone = !CurrentActiveChallenge.IsInChallenge && UtilityClass.CheckItIsLastLevelOfCategory(Data.CurrentLevelCategory, Hub.levelData, Data.CurrentLevel);
        Node.Alpha = _isChapterDone ? 0 : 1; // The stage is empty until the company comes.
        bool isSkipped = Data.congratulationPageId == Skipped;
        if (_isChapterDone || isSkipped)
            Title?.Key = _isChapterDone ? "Result_Chapter" : "Result_Skipped";

        Hub.Together(() => TakeResult(isSkipped));
        if (!CurrentActiveChallenge.IsInChallenge)
            Remember();
        SetCurrentLevelTime();
        UpdateUI();
        // Once: whoever goes on has the next level as the current one, while this page is still there.
        ShowWays();
        CurrentLevelText?.Text = LocalizationManager.Localize("Result_Level", UtilityClass.GetCurrentLevelNumber(Data.CurrentLevelCategory, Data.CurrentLevel));
        reviewYesBtn?.OnClick.Add(ShowReview);
        reviewNoBtn?.OnClick.Add(HideReviewPopUp);
        KeyClaim?.Hide();
        if (!LevelContent.Known.IsCompleted)
            Run(ShowWaysWhenKnown());
        if (_isChapterDone)
            Later(StageSeconds, CallCurtain);
        else
            Later(StageSeconds, RewardKeyOnComplete);
    }

    /// <summary>All that the level has brought.</summary>
    private void TakeResult(bool isSkipped)
    {
        if (isSkipped || CurrentActiveChallenge.IsInChallenge) // A friend's challenge has a page of its own for what it brings.
        {
            CurrentLevelScoreText?.Text = "0";
            CurrentLevelTimeText?.Node.Parent?.Hide(); // With its clock.
            NextStar?.Node.Hide();
        }
        else
        {
            BringKey();
            SetCurrentLevelScore();
            CheckNeedToGiveLevelCompleteReward();
            AchievementManager.Instance.Alive()?.OnLevelCompleted();
        }

        if (CurrentActiveChallenge.IsInChallenge)
            return;
        _isFirstTime = !Data.LevelsCompleted.Contains(Data.CurrentLevel);
        if (!_isFirstTime)
        {
            UtilityClass.AnalyticsLevelCategoryLevelCompletedEvent((int)Data.CurrentLevelCategory, NumberInChapter);
        }
        else
        {
            Data.LevelsCompleted.Add(Data.CurrentLevel);
            UtilityClass.AnalyticsLevelCategoryFirstTimeLevelCompletedEvent((int)Data.CurrentLevelCategory, NumberInChapter);
        }

        Data.previousCompletedLevel = Data.CurrentLevel;
        Data.previousLevelCategory = Data.CurrentLevelCategory;
        Data.IsResultPaid = true;
    }

    /// <summary>The level has its marks, whatever becomes of this page. The game server hears of it, if there is one.</summary>
    private void Remember()
    {
        Hub.SaveLevelData();
        Data.IsResultDue = Data.IsResultPaid = false;
        Hub.SaveGameData(); // Last: until then, another start writes the marks again.

        int shown = UtilityClass.GetCurrentLevelNumber(Data.CurrentLevelCategory, Data.CurrentLevel);
        Hub.UpdateProgress(UtilityClass.DeviceId, shown, 100, UtilityData.gameName, null);
        Hub.LogLevelActivity(UtilityClass.DeviceId, UtilityData.gameName, shown, "completed");
    }
}
