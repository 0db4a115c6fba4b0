// What happens at each start of the game. Later steps need the results of earlier ones. If a step fails, the failure is logged, and the next step runs.
using Engine;
using Game.Services;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>The server's local time when the game was started. Only valid if <see cref="GotServerTime"/> is true.</summary>
    public DateTime appOpenDateTime;
    public bool GotServerTime;

    private IEnumerator<Wait?> StartUp()
    {
        yield return Wait.EndOfFrame;
        Try(SetNewLevelData);
        Try(CheckVersionUpdate);
        Try(CheckStarterPack);
        Try(() => CheckPurchaseTimerEasyP1(gameData.easyMemoryGameTimeData));
        Try(() => CheckMoveGameLifeLeft(gameData.lifeLeftBallShooterGame));
        Try(LoadMusicGroupVolume);
        Try(() => App.Screen.Brightness = gameData.Brightness);
        Try(SetFirstLanguage);
        Try(PayPromisedCoins);
        Try(() => PayPromisedKey());
        Try(CollectAdReward);
        Try(CollectMixedPrize);
        gameData.CurrentLevelCategory = UtilityData.CurrentCategory;
        SaveGameData();
        Try(() => CheckOffer1(gameData.offer1TimeSpan));
        Try(CheckUnlimitedOffer);

        // The steps from here on need the network. The game doesn't wait for them.
        if (!HomeServer.Ready.IsCompleted)
            yield return Wait.For(HomeServer.Ready);
        Try(() => GetServerDateTime(ServerTimeAddress, OnServerTime));
        Try(() => Run(CheckIfPlayerIsInRussia(OnLocation)));
        Try(() => Run(CheckAdBlocker()));
        Try(SetRatingString);
        Try(DownloadXML);
        if (UtilityData.isInRussia)
            SetUpRussian();
    }

    private void SetFirstLanguage()
    {
        if (gameData.IsOldUsers)
            return;
        gameData.currentLanguage = 1;
        gameData.currentLang = "ENGLISH";
        gameData.IsOldUsers = true;
    }

    private void OnServerTime(DateTime now)
    {
        if (now == DateTime.MinValue)
        {
            Try(FailedCheckFreeSpinWheel);
            return;
        }

        appOpenDateTime = now;
        GotServerTime = true;
        Try(() => CheckFreeSpinWheel(now));
        Try(() => CheckDailyGift(now));
        Try(() => CheckSpinWheelUpgrade(now));
        Try(() => CheckDailyGiftSubscription_1(now));
        Try(() => CheckDailyGiftSubscription_2(now));
        Try(() => CheckCommon2x(now));
        Try(() => CheckNoAdsTimer(now));
        Try(() => CheckNoAdsTimerCoins(now));
        InvokeUIUpdate(); // The menu may be open already, and show what has ended now.
    }

    /// <summary>Runs one step. If it throws an exception, that is reported, and the caller goes on.</summary>
    private void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception trouble)
        {
            App.Report(this, trouble);
        }
    }
}
