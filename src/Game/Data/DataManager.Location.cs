using System.Text.Json;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Where the player is decides which servers are near, and which country a profile shows.</summary>
public sealed partial class DataManager
{
    /// <summary>As Windows calls them, and all other systems: "Russian Standard Time" is "Europe/Moscow".</summary>
    private static readonly string[] _russianZones =
        ["Russian", "Moscow", "Kaliningrad", "Sakhalin", "Vladivostok", "Omsk", "Samara", "Yekaterinburg", "Irkutsk"];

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

    /// <summary>Takes the country over into the player's profile.</summary>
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

    /// <summary>By the machine's time zone, for when the network doesn't tell.</summary>
    public static bool IsInRussia() => IsInRussia(TimeZoneInfo.Local.Id);

    public static bool IsInRussia(string zone) =>
        Array.Exists(_russianZones, name => zone.Contains($"{name} Standard Time", StringComparison.Ordinal) || zone.EndsWith($"/{name}", StringComparison.Ordinal));

    public static void SetUpRussian()
    {
        UtilityData.CommonShaderAlternativePath = UtilityData.RUCommonShaderAlternativePath;
        UtilityData.CommonShaderKorbPath = UtilityData.RUCommonShaderKorbPath;
        UtilityData.EaredCoinsPuzzleAlternativePath = UtilityData.RUEaredCoinsPuzzleAlternativePath;
        UtilityData.EaredCoinsPuzzleShaderKorbPath = UtilityData.RUEaredCoinsPuzzleShaderKorbPath;
    }

    /// <summary>Asks for a page that blockers of adverts hold back.</summary>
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
        _isLocated = true;
        CountStart();
    }
}
