using Engine;

namespace Korb_Mirel;

/// <summary>What the shop, adverts and downloads that are still to come will call and listen to, by these names. Who uses one moves it to its subject.</summary>
public sealed partial class DataManager
{
    // Levels.
    public Action? OnShowBuyAdsPopUp;

    // Purchases.
    public Action<int>? redirectPurchase;
    public Action? PurchaseFailed;

    // Adverts.
    public Action? consentCheck;

    // Pages.
    public Action? OpenPromotionGames;

    // The player and the network.
    public Action<bool>? LeaderBoardDataFetched;
    public Action? showConfirmationLoadingCloud;
    public Action? showConfirmationLoadingDevice;

    // Downloads.
    public Action<string>? UrlShow;

    // The player said yes on the pop-up page. Levels listen to the events of the base class instead.
    public Action? bgHint;
    public Action? showPuzzleEasy;
    public Action? showPuzzleMedium;
    public Action? showOnlinePuzzleHint;
    public Action? showMiniGameSpecial;
    public Action? levelSkipPaid;

    public bool IsCategoryRateUsShown(int chapter) => gameData.CategoryRateUsShown.Contains(chapter);

    public void OpenScene() => EscapeGame();

    public void SetLandscape() => App.Screen.IsPortrait = false;
}
