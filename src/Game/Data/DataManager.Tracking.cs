using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>What the server counts: starts, installations, and how far players come. Nobody is counted who hasn't allowed it on the first page.</summary>
public sealed partial class DataManager
{
    private const int AdsOfEvent = 100;

    private bool _isLocated;

    private bool MayTrack => gameData is { PrivacyPolicyAccepted: true, MayCount: true };

    /// <summary>When the player has answered the first page, and it is known where they are: whichever comes last.</summary>
    public void CountStart()
    {
        if (!_isLocated)
            return;
        CheckFirstTimeUniquePlayer();
        DailtLoginAnalytics();
    }

    /// <summary>Counts this start, and once the installation.</summary>
    public void DailtLoginAnalytics()
    {
        RecordLogin(UtilityClass.DeviceId, UtilityData.gameName);
        if (gameData.FirstInstallRecord || !MayTrack)
            return;
        gameData.FirstInstallRecord = true;
        TrackInstall(UtilityClass.DeviceId, UtilityData.gameName);
        SaveGameData();
    }

    public void RecordLogin(string userName, string game) =>
        _ = Track(UtilityData.TrackDailyLoginURL, ("username", userName), ("game", game), ("country", userData.PlayerCountry));

    public void TrackInstall(string userName, string game) =>
        _ = Track(UtilityData.TrackInstallURL, ("username", userName), ("game", game), ("country", userData.PlayerCountry));

    /// <param name="action">"started" or "completed".</param>
    public void LogLevelActivity(string userName, string game, int level, string action) =>
        _ = Track(UtilityData.TrackLevelURL, ("username", userName), ("game", game), ("level", $"{level}"), ("action", action), ("country", userData.PlayerCountry));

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
        Task<WebReply> request = Track(
            UtilityData.ProgressUpdateURL,
            ("player_id", playerId), ("level", $"{level}"), ("progress", $"{progress}"), ("game_name", gameName), ("country", userData.PlayerCountry));
        yield return Wait.For(request);
        callback?.Invoke(request.Result.IsGood, request.Result.Text);
    }

    private Task<WebReply> Track(string uri, params (string Name, string Value)[] form) =>
        MayTrack ? Send(uri, form) : Task.FromResult(new WebReply(false, 0, [], "the player doesn't want to be counted"));

    /// <summary>For what nobody waits for.</summary>
    private void Tell(string uri, params (string Name, string Value)[] form) => _ = Send(uri, form);

    private Task<WebReply> Send(string uri, params (string Name, string Value)[] form) =>
        Harbour.Ask(uri, form.Select(field => KeyValuePair.Create(field.Name, field.Value)), Token);
}
