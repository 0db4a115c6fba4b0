namespace Korb_Mirel;

/// <summary>
/// What pages tell each other, beside the events that levels know too. Anybody may raise one;
/// a page listens from when it is enabled until it is disabled.
/// </summary>
public sealed partial class DataManager
{
    // Something was won: let it fly to its counter. The number is how much.
    public Action<int>? OnGoldCoinCollectEffect;
    public Action<int>? OnSilverCoinCollectEffect;
    public Action<int>? OnSilverKeyCollectEffect;
    public Action<int>? OnKeyCollectEffect;
    public Action<int>? OnTimerCollectEffect;
    public Action<int>? OnLifeCollectEffect;
    public Action? OnHintCollectEffect;
    public Action? OnSkipCollectEffect;
    public Action? OnVideoCollectEffect;

    // Levels.
    public Action? OnLevelUnlocked;
    public Action? OnShowInLevelAd;

    // Adverts.
    public Action? GiveRewardedIntertitialAds;
    public Action? NoAdsAvailable;

    // Pages.
    public Action? openBtn;
    public Action? popUpExit;
    public Action? popUpAddtiveLevelQuit;
    public Action? popUpAddtiveGameQuit;
    public Action? popUpAdditiveRateUs;

    // The player and the network.
    public Action<int>? AchievementUnlocked;

    // Downloads.
    public Action<int, float>? MiniGamesProgressUpdater;
    public Action<int, bool>? DownloadCompleted;

    // The player said yes on the pop-up page. Levels listen to the events of the base class instead.
    public Action? showHint;
    public Action? showWalkthrough;
    public Action? showPuzzleVideoPaid;
    public Action? skipPuzzle;
    public Action? miniGameSkip;
    public Action? showPuzzleHint;
    public Action? levelSkip;
    public Action? solvingSkip;
}
