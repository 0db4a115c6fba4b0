using Engine;
using Game.Services;
using Zeph;

namespace Korb_Mirel;

/// <summary>What is done at every start, in this order: later steps rely on earlier ones. A step that fails is reported, and the next one runs.</summary>
public sealed partial class DataManager
{
    /// <summary>The server's time at the start, if <see cref="GotServerTime"/>.</summary>
    public DateTime appOpenDateTime;
    public bool GotServerTime;

    private IEnumerator<Wait?> StartUp()
    {
        yield return Wait.EndOfFrame;
        Try(SetNewLevelData);
        Try(() => CheckVersionUpdate());
        Try(CheckStarterPack);
        Try(() => CheckPurchaseTimerEasyP1(gameData.easyMemoryGameTimeData));
        Try(() => CheckMoveGameLifeLeft(gameData.lifeLeftBallShooterGame));
        Try(LoadMusicGroupVolume);
        Try(() => App.Screen.Brightness = gameData.Brightness);
        Try(GreetNewPlayer);
        Try(PayPromisedCoins);
        Try(() => PayPromisedKey());
        Try(CollectCard);
        gameData.CurrentLevelCategory = UtilityData.CurrentCategory;
        SaveGameData();
        Try(() => CheckOffer1(gameData.offer1TimeSpan));
        Try(CheckUnlimitedOffer);

        // From here on the network is asked. Nobody waits for it.
        if (!HomeServer.Known.IsCompleted)
            yield return Wait.For(HomeServer.Known);
        Try(() => GetServerDateTime(TimeQuestion, OnServerTime));
        Try(() => Run(CheckIfPlayerIsInRussia(OnLocation)));
        Try(() => Run(CheckAdBlocker()));
        Try(SetRatingString);
        Try(DownloadXML);
        if (UtilityData.isInRussia)
            SetUpRussian();
    }

    private void GreetNewPlayer()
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
    }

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

    partial void CheckVersionUpdate(); // Belongs to another subject, and stands in its file.
}
