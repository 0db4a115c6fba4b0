// Statistics for the game's server: starts, installations, and how far players get. Nothing is sent unless the player has allowed it on the first page.
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const int AdsPerEvent = 100; // Rewarded ads that the player watches between two reports.

    private bool _isCountryKnown;

    private bool MayTrack => gameData is { PrivacyPolicyAccepted: true, MayCount: true };

    /// <summary>
    /// Reports this start of the game to the statistics, which the server in this game keeps, if the player allows that. Called when their country is known
    /// and, at the first start, when they accept the privacy policy. Both are needed, so the first one of two calls does nothing.
    /// </summary>
    public void ReportStart()
    {
        if (!_isCountryKnown)
            return;
        CheckFirstTimeUniquePlayer();
        DailtLoginAnalytics();
    }

    /// <summary>
    /// Reports this start of the game to the statistics, and the first time also the installation. Sends nothing if the player doesn't allow it.
    /// </summary>
    public void DailtLoginAnalytics()
    {
        RecordLogin(UtilityClass.DeviceId, UtilityData.gameName);
        if (gameData.FirstInstallRecord || !MayTrack)
            return;
        gameData.FirstInstallRecord = true;
        TrackInstall(UtilityClass.DeviceId, UtilityData.gameName);
        SaveGameData();
    }

    // Send a single report: a start of the game, an installation, or a level. In all of them, userName and playerId are the computer's id, and game and gameName
    // are UtilityData.gameName.
    public void RecordLogin(string userName, string game) =>
        _ = Track(UtilityData.TrackDailyLoginURL, ("username", userName), ("game", game), ("country", userData.PlayerCountry));

    public void TrackInstall(string userName, string game) =>
        _ = Track(UtilityData.TrackInstallURL, ("username", userName), ("game", game), ("country", userData.PlayerCountry));

    /// <param name="level">The level's number as players see it, within its chapter.</param>
    /// <param name="action">"started" or "completed".</param>
    public void LogLevelActivity(string userName, string game, int level, string action) =>
        _ = Track(UtilityData.TrackLevelURL, ("username", userName), ("game", game), ("level", $"{level}"), ("action", action), ("country", userData.PlayerCountry));

    /// <param name="level">The level's number as players see it, within its chapter; 0 for a new player.</param>
    /// <param name="progress">How much of the level is done, in percent.</param>
    /// <param name="callback">Gets whether the server has accepted that, and its answer.</param>
    public void UpdateProgress(string playerId, int level, int progress, string gameName, Action<bool, string>? callback) =>
        Run(SendProgress(playerId, level, progress, gameName, callback));

    /// <summary>Reports a new player to the statistics. Until the server has accepted that once, it is repeated at each start.</summary>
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

    /// <summary>Counts a rewarded ad that the player has watched to its end. Every hundredth one is reported to the analytics.</summary>
    public void AddWatchCount()
    {
        gameData.adsWatchedCount++;
        int next = (gameData.adsWatchedState + 1) * AdsPerEvent;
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

    /// <summary>Sends a POST request in the background. Whether it arrives isn't checked.</summary>
    /// <param name="uri">The page's full address, such as <see cref="DatabaseLink.URLAddChallengeLink"/>.</param>
    /// <param name="form">The request's fields.</param>
    private void SendWithoutWaiting(string uri, params (string Name, string Value)[] form) => _ = Send(uri, form);

    private Task<WebReply> Send(string uri, params (string Name, string Value)[] form) =>
        Harbour.Ask(uri, form.Select(field => KeyValuePair.Create(field.Name, field.Value)), Token);
}
