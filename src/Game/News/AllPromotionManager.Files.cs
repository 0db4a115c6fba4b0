using Engine;
using Zeph;

namespace Korb_Mirel;

// Downloads the lists and pictures, and caches them. Cached files that turn out to be damaged are downloaded again.
public sealed partial class AllPromotionManager
{
    private const string PictureEnding = ".png";

    private readonly Dictionary<string, Art> _pictures = [];
    private GameLists? _lists;
    private bool _isDownloading;

    private string Folder => Path.Combine(App.Settings.SaveFolder, "AdvancedCustomSprites");

    private string ListFile => Path.Combine(Folder, "game_lists.xml");

    private string PictureFile => Path.Combine(Folder, "fullpromotionImages");

    /// <summary>
    /// Asks the server for the version number of its lists. If it is higher than the known one, deletes all cached files. Then loads the lists, from the cache
    /// or the server.
    /// </summary>
    private IEnumerator<Wait?> Refresh()
    {
        UpdateNewRelease();
        AppList? numbers = null;
        yield return Wait.For(Download("promotion_data.xml", reply => (numbers = AppList.Read(reply.Text)) != null));
        if (numbers?.NewerThan(Data.newAdvancedGamePromotionID) is { } newer)
        {
            Data.newAdvancedGamePromotionID = newer;
            Hub.SaveGameData();
            ClearCache();
        }

        yield return Wait.For(LoadLists());
    }

    private void ClearCache()
    {
        _lists = null;
        _pictures.Clear();
        try
        {
            if (Directory.Exists(Folder))
                Directory.Delete(Folder, recursive: true);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write("Error resetting bundle: " + trouble.Message);
        }
    }

    private IEnumerator<Wait?> LoadLists()
    {
        if (_lists == null && File.Exists(ListFile))
            _lists = GameLists.Read(File.ReadAllText(ListFile));
        if (_lists != null)
            yield break;
        yield return Wait.For(Download("game_lists.xml", reply =>
        {
            _lists = GameLists.Read(reply.Text);
            if (_lists != null)
                NewsFile.TrySave(ListFile, reply.Bytes);
            return _lists != null;
        }));
    }

    /// <summary>
    /// Finds the picture of a recommendation: among the downloaded pictures, or else among the game's own pictures of chapters and small games.
    /// </summary>
    /// <param name="end">Gets the picture; null if there is none.</param>
    private IEnumerator<Wait?> FindPicture(GameEntry entry, Action<Art?> end)
    {
        if (!_pictures.TryGetValue(entry.Name, out Art? art))
        {
            if (!File.Exists(PictureFile))
            {
                _isDownloading = true;
                yield return Wait.For(Download("fullpromotionimages", reply =>
                {
                    NewsFile.TrySave(PictureFile, reply.Bytes);
                    return true;
                }));
                _isDownloading = false;
            }

            Task<Art?> reading = Task.Run(() => ReadPicture(PictureFile, entry.Name));
            yield return Wait.For(reading);
            art = reading.Result ?? GameLink.Read(entry.Link)?.Picture; // Chapters and small games of this game have pictures of their own.
            if (art != null)
                _pictures[entry.Name] = art;
        }

        end(art);
    }

    private static Art? ReadPicture(string file, string name)
    {
        if (!File.Exists(file))
            return null;
        try
        {
            using var archive = new BundleArchive(file);
            return NewsFile.ReadPicture(archive, name);
        }
        catch (InvalidDataException trouble)
        {
            Log.Write(trouble.Message);
            File.Delete(file); // So that it is downloaded again.
            return null;
        }
    }

    /// <summary>
    /// Downloads a file of recommendations. If the first of the two servers doesn't answer, or if its answer can't be used, tries the second one.
    /// </summary>
    /// <param name="use">Gets the answer, and returns whether it could be used.</param>
    /// <param name="file">The file's name on the server, such as "promotion_data.xml".</param>
    private static IEnumerator<Wait?> Download(string file, Func<WebReply, bool> use)
    {
        foreach (string place in (string[])[UtilityData.promotionUrl, UtilityData.promotionUrl1])
        {
            bool isUsed = false;
            yield return Wait.For(Hub.Fetch(place + file, reply => isUsed = use(reply)));
            if (isUsed)
                yield break;
        }
    }
}
