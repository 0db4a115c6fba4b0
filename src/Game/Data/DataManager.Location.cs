// The player's country. It decides from which servers the game downloads, and is shown in the player's profile.
using System.Text.Json;
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>Names in the ids of Russian time zones: "Russian Standard Time" on Windows, "Europe/Moscow" on other systems.</summary>
    private static readonly string[] _russianZones =
        ["Russian", "Moscow", "Kaliningrad", "Sakhalin", "Vladivostok", "Omsk", "Samara", "Yekaterinburg", "Irkutsk"];

    /// <summary>Asks a server where the player is, and notes the country.</summary>
    /// <param name="callback">Gets whether it is Russia; false without an answer.</param>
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

    /// <summary>Copies the country from the server's answer into the player's profile.</summary>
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

    /// <summary>Whether the machine's time zone is Russian. Needs no network.</summary>
    public static bool IsInRussia() => IsInRussia(TimeZoneInfo.Local.Id);

    public static bool IsInRussia(string zone) =>
        Array.Exists(_russianZones, name => zone.Contains($"{name} Standard Time", StringComparison.Ordinal) || zone.EndsWith($"/{name}", StringComparison.Ordinal));

    /// <summary>Switches some downloads to servers that players in Russia can reach.</summary>
    public static void SetUpRussian()
    {
        UtilityData.CommonShaderAlternativePath = UtilityData.RUCommonShaderAlternativePath;
        UtilityData.CommonShaderKorbPath = UtilityData.RUCommonShaderKorbPath;
        UtilityData.EaredCoinsPuzzleAlternativePath = UtilityData.RUEaredCoinsPuzzleAlternativePath;
        UtilityData.EaredCoinsPuzzleShaderKorbPath = UtilityData.RUEaredCoinsPuzzleShaderKorbPath;
    }

    /// <summary>Finds out whether the player blocks ads, by asking for a page that ad blockers hold back.</summary>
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
