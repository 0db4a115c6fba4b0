// The player's country. It decides from which addresses the game downloads levels, and is shown in the player's profile.
using System.Text.Json;
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>Names in the ids of the Russian time zones that the game knows: "Russian Standard Time" on Windows, "Europe/Moscow" on other systems.</summary>
    private static readonly string[] _russianZones =
        ["Russian", "Moscow", "Kaliningrad", "Sakhalin", "Vladivostok", "Omsk", "Samara", "Yekaterinburg", "Irkutsk"];

    /// <summary>Asks the game's server in which country the player is, and saves that in their profile.</summary>
    /// <param name="callback">Gets whether it is Russia; false if the server doesn't answer.</param>
    public IEnumerator<Wait?> CheckIfPlayerIsInRussia(Action<bool> callback)
    {
        Task<WebReply> request = Harbour.Ask(UtilityData.apiUrl, null, Token);
        yield return Wait.For(request);
        if (request.Result.IsGood)
        {
            UtilityData.jsonResponseIpApi = request.Result.Text;
            GetPlayerLocation();
        }

        callback(request.Result.IsGood && request.Result.Text.Contains("\"country\":\"Russia\"", StringComparison.Ordinal));
    }

    /// <summary>
    /// Saves the country from the server's last answer in the player's profile; empty if the answer has none. Does nothing if there was no answer yet.
    /// </summary>
    public void GetPlayerLocation()
    {
        if (string.IsNullOrEmpty(UtilityData.jsonResponseIpApi))
            return;

        try
        {
            using JsonDocument answer = JsonDocument.Parse(UtilityData.jsonResponseIpApi);
            bool isNamed = answer.RootElement.TryGetProperty("country", out JsonElement country) && country.ValueKind == JsonValueKind.String;
            userData.PlayerCountry = isNamed ? country.GetString()! : "";
            SaveUserData();
        }
        catch (Exception trouble) when (trouble is JsonException or InvalidOperationException)
        {
            Log.Write($"The location can't be read: {trouble.Message}");
        }
    }

    /// <summary>
    /// Whether the computer's time zone is one of nine Russian ones. Others, such as that of Novosibirsk, aren't known. <see cref="GameData.isInRussia"/> tells
    /// whether the player counts as being in Russia: by this, or by the server's answer.
    /// </summary>
    public static bool IsInRussia() => IsInRussia(TimeZoneInfo.Local.Id);

    /// <summary>Whether a time zone is one of the nine Russian ones that the game knows.</summary>
    /// <param name="zone">The time zone's id, such as "Europe/Moscow".</param>
    public static bool IsInRussia(string zone) =>
        Array.Exists(_russianZones, name => zone.Contains($"{name} Standard Time", StringComparison.Ordinal) || zone.EndsWith($"/{name}", StringComparison.Ordinal));

    /// <summary>
    /// Replaces some download addresses by others, for players in Russia who may not reach the usual ones. Doesn't check where the player is.
    /// </summary>
    public static void SetUpRussian()
    {
        UtilityData.CommonShaderAlternativePath = UtilityData.RUCommonShaderAlternativePath;
        UtilityData.CommonShaderKorbPath = UtilityData.RUCommonShaderKorbPath;
        UtilityData.EaredCoinsPuzzleAlternativePath = UtilityData.RUEaredCoinsPuzzleAlternativePath;
        UtilityData.EaredCoinsPuzzleShaderKorbPath = UtilityData.RUEaredCoinsPuzzleShaderKorbPath;
    }

    /// <summary>
    /// Finds out whether the player uses an ad blocker, and sets <see cref="UtilityData.bADBlockDetected"/>. For that, it requests an address that ad blockers
    /// refuse; any other failure is taken for one, too.
    /// </summary>
    public IEnumerator<Wait?> CheckAdBlocker()
    {
        Task<WebReply> request = Harbour.Ask(UtilityData.adProbeUrl, null, Token);
        yield return Wait.For(request);
        UtilityData.bADBlockDetected = request.Result.IsGood ? 0 : 1;
    }

    private void OnLocation(bool isInRussia)
    {
        gameData.isInRussia = isInRussia || IsInRussia();
        if (gameData.isInRussia)
        {
            UtilityData.isInRussia = true;
            SetUpRussian();
        }

        SaveGameData();
        _isCountryKnown = true;
        ReportStart();
    }
}
