using System.Globalization;
using System.Xml.Linq;
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class LoadingPage
{
    /// <summary>Throws away what is here of the level if the news name a newer version, and loads it.</summary>
    public void MainLoadScene()
    {
        if (_road is { IsRunning: true })
            return;
        Node.Show();
        Begin(() => _road = Run(LoadNewestVersion()));
    }

    /// <summary>Loads the level as it is here, without asking for a newer one.</summary>
    public void RemoveOldCacheFile()
    {
        if (_road is { IsRunning: true })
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
            ShowTrouble("Download_StoppedText");
            yield break;
        }

        TakeVersion(news, Data.CurrentLevel);
        LoadAddressableScene();
    }

    /// <summary>The news list the versions of the first levels in their order. What they don't list hasn't changed.</summary>
    private void TakeVersion(XDocument news, int level)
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
