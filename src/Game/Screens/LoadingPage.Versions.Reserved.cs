// Members whose names are fixed, and that nothing uses yet. Whoever uses one moves it to the file of its class.
using System.Globalization;
using System.Xml.Linq;
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class LoadingPage
{
    /// <summary>
    /// Loads the current level. If the news file names another version of the level than the stored one, deletes the stored one and downloads the level again.
    /// </summary>
    public void MainLoadScene()
    {
        if (_loading is { IsRunning: true })
            return;
        Node.Show();
        Begin(() => _loading = Run(LoadNewestVersion()));
    }

    /// <summary>Loads the current level as it is stored, without looking for a newer version. In spite of the name, removes nothing.</summary>
    public void RemoveOldCacheFile()
    {
        if (_loading is { IsRunning: true })
            return;
        Node.Show();
        LevelContent.Mount(Data.CurrentLevel);
        Begin(LoadOfflineLevel);
    }

    public void DeleteFiles(int level) => DataManager.Instance.DeleteFiles(level);

    private IEnumerator<Wait?> LoadNewestVersion()
    {
        XDocument? news = null;
        yield return Wait.For(DataManager.Instance.ReadNews(UtilityData.newsNewReleasePromotionNewsPageXmlAndLevelsComingSoon, text => news = NewsFile.ReadXml(text)));
        if (news == null)
        {
            ShowError("Download_StoppedText");
            yield break;
        }

        DeleteIfOutdated(news, Data.CurrentLevel);
        LoadAddressableScene();
    }

    /// <summary>
    /// Deletes the stored files of a level if the news file names another version of it. The file lists the versions of the first levels, in their order.
    /// </summary>
    private void DeleteIfOutdated(XDocument news, int level)
    {
        int place = level - 1;
        string? listed = news.Descendants("Level").ElementAtOrDefault(place)?.Value;
        if (place < 0 || place >= Data.currentint.Length || !int.TryParse(listed, CultureInfo.InvariantCulture, out int version) || version == Data.currentint[place])
            return;
        DeleteFiles(level);
        Data.currentint[place] = version;
        DataManager.Instance.SaveGameData();
    }
}
