using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Connects a level with the rest of the game: shows what the player owns, opens the store, pages and dialogs, pays rewards, and leads on when the level ends.
/// Levels contain it by the template <c>LevelInterface</c>.
/// </summary>
[CreationOrder(-110)] // Before BaseLevelManager, which reports the level's start to the statistics. Created switches these on.
public sealed partial class GameManager : BaseGameManager
{
    private const float ResetSeconds = 0.5f;
    private const int FewSilverCoins = 9; // So few can't be exchanged for anything.

    /// <summary>Sells the level's helps. If the scene doesn't set it, it is taken from <see cref="MainContainerLevelManager"/>.</summary>
    public QuorGameManager? QuorGameManager;

    public LevelSettingsPage? LevelSettingsPage;
    public PopUpPage? PopUpPage;
    public PopUpPage? CoinPopUpPage;
    public StorePage? StorePage;
    public LoadingPage? loadingPage;

    // The currency bar. Each button opens the store on its page.
    public Button? GoldCoinButton, SilverCoinButton, SilverKeyButton, HintCountButton, SkipCountButton, VideoCountButton;
    public Button? SilverCoinCountButton, SilverKeyCountButton;
    public Label? GoldCoinCountText, SilverCoinCountText, SilverKeyCountText, HintCountText, SkipCountText, VideoCountText;
    public Label? SilverKeyCountTextRI; // RI: a second counter, for the keys that an ad without a button (rewarded interstitial) pays.

    public Node? NoadsAvailable;

    private static DataManager Hub => DataManager.Instance;
    private static GameData Data => Hub.gameData;

    private QuorGameManager? Helps => QuorGameManager ??= Scenes.Find<MainContainerLevelManager>(Node)?.GameManager;

    public override void OpenSettingsPage() => LevelSettingsPage?.OpenSettingsPage();

    public void CloseSettingsPage() => Helps?.CloseSettingsPage();

    public override void OpenStorePage()
    {
        if (StorePage != null)
            StorePage.OpenStorePage();
        else
            Later(0, CloseStorePage); // There is no store here, so the puzzles that were paused for it go on.
    }

    public void CloseStorePage() => Helps?.CloseStorePage();

    public override void SetStorePageID(StorePageID storePageID) => UtilityData.StorePageID = storePageID;

    public override void ShowPopUpPage(PopPageID panelID)
    {
        PopUpPage?.OpenPopUpPage();
        PopUpPage?.CustomShowPopup(panelID);
    }

    public override void ShowPopUpPage(PopUpPageID popUpPageID)
    {
        CoinPopUpPage?.OpenPopUpPage();
        CoinPopUpPage?.CustomShowGoldPopUp(popUpPageID);
    }

    public override void ShowNeededSkipCount(int neededSkipCount) => UtilityData.WatchAdTimesCount = neededSkipCount;

    public override void ShowRewardedAds(int id)
    {
        Data.RewardedAdID = id;
        UtilityClass.ShowRewardedAds();
    }

    public void OpenNoAdsAvailablePopUp() => NoadsAvailable?.Show();

    public void UpdateUI()
    {
        CollectEffect.ShowCount(GoldCoinCountText, Data.GoldCoinCount);
        HintCountText?.Text = $"{Data.HintCount}";
        SkipCountText?.Text = $"{Data.SkipCount}";
        VideoCountText?.Text = $"{Data.VideoCount}";
        CollectEffect.ShowCount(SilverCoinCountText, Data.SilverCoinCount);
        CollectEffect.ShowCount(SilverKeyCountText, Data.SilverKeyCount);
        SilverKeyCountTextRI?.Text = $"{Data.SilverKeyCount}";
        SilverCoinButton?.Node.IsOn = Data.SilverCoinCount > 0;
        SilverKeyButton?.Node.IsOn = Data.SilverKeyCount > 0 && Hub.AreSilverKeysShown;
        SkipCountButton?.Node.IsOn = Data.SkipCount > 0 && Hub.AreSkipsShown;
        ShowPass();
    }

    protected override void Created() => UtilityData.firebaseInstantiated = 1;

    protected override void Enabled()
    {
        Hub.openBtn += OnEarnCoinClosed;
        Hub.GiveRewardedIntertitialAds += RewardedIntertialAdsEffect;
        Hub.NoAdsAvailable += OpenNoAdsAvailablePopUp;
    }

    protected override void Started()
    {
        UtilityData.LEVEL_SKIPED = 0; // Still 1 if the last level was skipped and its result page never came.
        UtilityClass.AnalyticsLevelStart(Data.CurrentLevel);
        Bind(GoldCoinButton, StorePageID.Coin);
        Bind(HintCountButton, StorePageID.Hint);
        Bind(SkipCountButton, StorePageID.Skip);
        Bind(VideoCountButton, StorePageID.Video);
        Bind(SilverCoinCountButton, StorePageID.SilverCoin);
        Bind(SilverKeyCountButton, StorePageID.SilverKey);
        StorePage?.OnStoreClosed += CloseStorePage;
        Hub.OnUIUpdate += UpdateUI;
        UpdateUI();
        SetChallengerInfo();
        if (!Data.StartingWelcomeBonusClaimed)
            Run(GiveWelcomeCoinsWhenSeen());
    }

    protected override void Disabled()
    {
        Hub.openBtn -= OnEarnCoinClosed;
        Hub.GiveRewardedIntertitialAds -= RewardedIntertialAdsEffect;
        Hub.NoAdsAvailable -= OpenNoAdsAvailablePopUp;
    }

    protected override void Destroyed() => Hub.OnUIUpdate -= UpdateUI;

    private void OpenStorePage(StorePageID page)
    {
        SetStorePageID(page);
        if (Helps != null)
            Helps.OpenStorePage(); // This also pauses the level's puzzles.
        else
            OpenStorePage();
    }

    private void OnEarnCoinClosed()
    {
        OpenStorePage(StorePageID.EarnedCoins);
        if (Data.SilverCoinCount > FewSilverCoins)
            ShowPopUpPage(PopUpPageID.EARN_COIN_PUZZLE_CONVERT);
    }

    private void Bind(Button? button, StorePageID page)
    {
        button?.IsOn = StorePage != null; // Without a store it only shows the number.
        button?.OnClick.Add(() => OpenStorePage(page));
    }
}
