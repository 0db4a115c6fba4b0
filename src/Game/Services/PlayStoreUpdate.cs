using System.Globalization;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Mirel;

/// <summary>Asks once in each run whether there is a newer version of the game. The settings say so; nobody is stopped for it.</summary>
public sealed class PlayStoreUpdate : Component
{
    public bool isDebug;

    private static DataManager Hub => DataManager.Instance;

    public static bool CheckUpdate(int version) => UtilityClass.GetBundleVersionCode() < version;

    /// <param name="text">A list whose first "version" is the newest number.</param>
    public static void ParseXML(string text)
    {
        string? version = NewsFile.ReadXml(text)?.Descendants("version").FirstOrDefault()?.Value;
        if (Hub.gameData.ischeckUpdate || !int.TryParse(version, CultureInfo.InvariantCulture, out int newest) || !CheckUpdate(newest))
            return;
        Hub.gameData.ischeckUpdate = true;
        Hub.SaveGameData();
    }

    protected override void Started()
    {
        if (!isDebug)
            Run(DownloadXML());
    }

    private static IEnumerator<Wait?> DownloadXML()
    {
        yield return Wait.For(Game.Services.HomeServer.Ready);
        yield return Wait.For(Hub.ReadNews(UtilityData.linkForUpdatePopUp, ParseXML));
    }
}
