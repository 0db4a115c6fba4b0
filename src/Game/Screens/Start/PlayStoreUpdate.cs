using System.Globalization;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Mirel;

/// <summary>Asks the server at each start whether there is a newer version of the game. If so, the settings page tells the player; no dialog opens.</summary>
public sealed class PlayStoreUpdate : Component
{
    public bool isDebug;

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Whether a version of the game is newer than the running one.</summary>
    /// <param name="version">As <see cref="UtilityClass.GetBundleVersionCode"/> returns it: 10203 for 1.2.3.</param>
    public static bool CheckUpdate(int version) => UtilityClass.GetBundleVersionCode() < version;

    /// <summary>
    /// Reads the number of the newest version. If that is newer than this game, saves that there is an update, and the settings page tells the player.
    /// </summary>
    /// <param name="text">XML whose first element "version" contains the number, such as 10203 for 1.2.3.</param>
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
