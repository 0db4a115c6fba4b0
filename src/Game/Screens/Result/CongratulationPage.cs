using Engine;
using Game.Services;
using Zeph;

namespace Korb_Mirel;

/// <summary>The page with the result of a level: stars, gold and a key for the player, and the buttons to go on.</summary>
public sealed partial class CongratulationPage : PursePage
{
    private const float TouchDelaySeconds = 0.6f; // Until then, the page ignores clicks: the player may still be clicking through a dialogue.

    public LoadingPage? loadingPage;
    public PopUpPage? popUpPage;
    public Label? Title, StarCountText, CurrentLevelText, CurrentLevelScoreText, CurrentLevelTimeText;

    /// <summary>MorePlay: recommends another chapter or small game. Neighbours: recommends two; shown in place of MorePlay if there is no next level.</summary>
    public Node? MorePlay, Neighbours;

    /// <summary>The main button. NextInternet leads to the next level. If there is none, LastInternet takes its place, and leads to the map.</summary>
    public Node? NextInternet, LastInternet;

    /// <summary>A second button that leads to the map. Hidden if the main one does.</summary>
    public Node? Map;

    /// <summary>Keeps the player from clicking anything while it is shown: during animations, and while the menu is loading.</summary>
    public Node? ClickBlock;

    public static bool isInCongratulationPage { get; private set; }

    private static GameData Data => Hub.gameData;

    private static int NumberInChapter => UtilityClass.ReturnCurrentLevelFromCatagory(Data);

    /// <summary>
    /// Updates the counters, and sends the player's records to their account. Called whenever the player's coins, keys or stars have changed.
    /// </summary>
    public void UpdateUI()
    {
        GooglePlaySaveManager.SaveGame();
        ShowPurse();
        ShowCounters();
        ShowKeyTotal();
        ShowStarTotal();
    }

    public void SetCurrentLevelTime() => CurrentLevelTimeText?.Text = UtilityClass.SecondsToHoursFormat(Data.lastLevelCompletedTime);

    /// <summary>
    /// Pays the rewards for a finished level without showing the page, because it couldn't be opened: the next level replaces the record of this one, so they
    /// can't be paid later. Does nothing if no result is due.
    /// </summary>
    internal static void PayWithoutPage()
    {
        if (!Data.IsResultDue || CurrentActiveChallenge.IsInChallenge)
            return;
        var page = new CongratulationPage();
        Hub.SaveTogether(() => page.ApplyResult(Data.congratulationPageId == LevelEnd.Skipped));
        page.SaveResult();
        Hub.PayPromisedCoins();
        Hub.PayPromisedKey();
    }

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
        StarCountText?.Text = $"{Data.TotalStarCount}"; // This level's stars are added when they have appeared.
        Data.isPlayerInLevel = 0;
        _isLastLevel = !CurrentActiveChallenge.IsInChallenge
            && UtilityClass.CheckItIsLastLevelOfCategory(Data.CurrentLevelCategory, Hub.levelData, Data.CurrentLevel);
        bool isSkipped = Data.congratulationPageId == LevelEnd.Skipped;
        bool isChapterDone = _isLastLevel
            && Hub.levelData.CompletedIn(Data.CurrentLevelCategory) == UtilityClass.GetTotalNoOfLevels(Data.CurrentLevelCategory, Hub.levelData);
        bool hasChapterEnd = !IsSeenAgain && (isChapterDone || (_isLastLevel && !isSkipped));
        Node.Alpha = hasChapterEnd ? 0 : 1; // At a chapter's end, its characters bow before the page appears.
        if (isChapterDone || isSkipped)
            Title?.Key = isChapterDone ? "Result_Chapter" : "Result_Skipped";

        Hub.SaveTogether(() => ApplyResult(isSkipped));
        if (!CurrentActiveChallenge.IsInChallenge)
            SaveResult();
        SetCurrentLevelTime();
        UpdateUI();
        // Not in UpdateUI: when the player goes on, the next level is the current one already while this page is still shown.
        ShowButtons();
        CurrentLevelText?.Text = ChapterInfo.LevelName(Data.CurrentLevel);
        reviewYesBtn?.OnClick.Add(ShowReview);
        reviewNoBtn?.OnClick.Add(HideReviewPopUp);
        KeyClaim?.Hide();
        if (!LevelContent.CatalogueLoaded.IsCompleted)
            Run(ShowButtonsWhenKnown());
        if (hasChapterEnd)
            Later(TouchDelaySeconds, ShowChapterEnd);
        else
            Later(TouchDelaySeconds, RewardKeyOnComplete);
    }

    /// <summary>
    /// Adds the result to the player's records. A skipped level gives no rewards, and those for a friend's challenge are given by
    /// <see cref="ChallengeFriendsCongratulationsPage"/>.
    /// </summary>
    private void ApplyResult(bool isSkipped)
    {
        if (isSkipped || CurrentActiveChallenge.IsInChallenge)
            HideScore();
        else
            GiveRewards();
        if (!CurrentActiveChallenge.IsInChallenge)
            CountCompletion();
    }

    private void HideScore()
    {
        CurrentLevelScoreText?.Text = "0";
        CurrentLevelTimeText?.Node.Parent?.Hide(); // The parent also holds the clock's icon.
        NextStar?.Node.Hide();
    }

    /// <summary>Adds the rewards for the level to the player's records: a key, stars, and sometimes gold or achievements.</summary>
    private void GiveRewards()
    {
        PromiseKey();
        SetCurrentLevelScore();
        CheckNeedToGiveLevelCompleteReward();
        AchievementManager.Instance.Alive()?.OnLevelCompleted();
    }

    /// <summary>Adds the level to those that the player has completed or skipped, and marks its rewards as paid.</summary>
    private void CountCompletion()
    {
        _isFirstCompletion = !Data.LevelsCompleted.Contains(Data.CurrentLevel);
        if (_isFirstCompletion)
        {
            Data.LevelsCompleted.Add(Data.CurrentLevel);
            UtilityClass.AnalyticsLevelCategoryFirstTimeLevelCompletedEvent((int)Data.CurrentLevelCategory, NumberInChapter);
        }
        else
        {
            UtilityClass.AnalyticsLevelCategoryLevelCompletedEvent((int)Data.CurrentLevelCategory, NumberInChapter);
        }

        Data.previousCompletedLevel = Data.CurrentLevel;
        Data.previousLevelCategory = Data.CurrentLevelCategory;
        Data.IsResultPaid = true;
    }

    /// <summary>
    /// Saves that the level is completed, and that <see cref="ApplyResult"/> has paid its rewards. Then reports the completed level to the statistics.
    /// </summary>
    private void SaveResult()
    {
        Hub.SaveLevelData();
        Data.IsResultDue = Data.IsResultPaid = false;
        Hub.SaveGameData(); // Last: if the game ends before this, its next start saves the level as finished again.

        int shown = UtilityClass.GetCurrentLevelNumber(Data.CurrentLevelCategory, Data.CurrentLevel);
        Hub.UpdateProgress(UtilityClass.DeviceId, shown, 100, UtilityData.gameName, null);
        Hub.LogLevelActivity(UtilityClass.DeviceId, UtilityData.gameName, shown, "completed");
    }
}
