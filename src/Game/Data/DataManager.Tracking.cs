using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>What the server counts: starts, installations, and how far players come.</summary>
public sealed partial class DataManager
{
    private const int AdsOfEvent = 100;

    /// <summary>Counts this start, and once the installation.</summary>
    public void DailtLoginAnalytics()
    {
        RecordLogin(UtilityClass.DeviceId, UtilityData.gameName);
        if (gameData.FirstInstallRecord)
            return;
        gameData.FirstInstallRecord = true;
        TrackInstall(UtilityClass.DeviceId, UtilityData.gameName);
        SaveGameData();
    }

    public void RecordLogin(string userName, string game) =>
        Tell(UtilityData.TrackDailyLoginURL, ("username", userName), ("game", game), ("country", userData.PlayerCountry));

    public void TrackInstall(string userName, string game) =>
        Tell(UtilityData.TrackInstallURL, ("username", userName), ("game", game), ("country", userData.PlayerCountry));

    /// <param name="action">"started" or "completed".</param>
    public void LogLevelActivity(string userName, string game, int level, string action) =>
        Tell(UtilityData.TrackLevelURL, ("username", userName), ("game", game), ("level", $"{level}"), ("action", action), ("country", userData.PlayerCountry));

    /// <param name="callback">Hears whether it was counted, and the server's answer.</param>
    public void UpdateProgress(string playerId, int level, int progress, string gameName, Action<bool, string>? callback) =>
        Run(SendProgress(playerId, level, progress, gameName, callback));

    /// <summary>Tries again at every start until the server has heard of the new player.</summary>
    public void CheckFirstTimeUniquePlayer()
    {
        if (gameData.FirstCallForAnalytics)
            return;
        UpdateProgress(UtilityClass.DeviceId, 0, 0, UtilityData.gameName, (isCounted, _) =>
        {
            if (!isCounted)
                return;
            gameData.FirstCallForAnalytics = true;
            SaveGameData();
        });
    }

    /// <summary>The player has seen an advert to its end and got something for it. Every hundredth is worth an event.</summary>
    public void AddWatchCount()
    {
        gameData.adsWatchedCount++;
        int next = (gameData.adsWatchedState + 1) * AdsOfEvent;
        bool isReached = gameData.adsWatchedCount >= next;
        if (isReached)
            gameData.adsWatchedState++;
        SaveGameData();
        if (isReached)
            UtilityClass.AnalyticsAdsCount($"{next}");
    }

    private IEnumerator<Wait?> SendProgress(string playerId, int level, int progress, string gameName, Action<bool, string>? callback)
    {
        Task<WebReply> request = Send(
            UtilityData.ProgressUpdateURL,
            ("player_id", playerId), ("level", $"{level}"), ("progress", $"{progress}"), ("game_name", gameName), ("country", userData.PlayerCountry));
        yield return Wait.For(request);
        callback?.Invoke(request.Result.IsGood, request.Result.Text);
    }

    /// <summary>For what nobody waits for.</summary>
    private void Tell(string uri, params (string Name, string Value)[] form) => _ = Send(uri, form);

    private Task<WebReply> Send(string uri, params (string Name, string Value)[] form) =>
        Harbour.Ask(uri, form.Select(field => KeyValuePair.Create(field.Name, field.Value)), Token);
}
