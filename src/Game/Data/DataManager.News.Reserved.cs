// Members about the news whose names are fixed, and that nothing uses yet. Whoever uses one moves it to DataManager.News.cs.
using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>Shows a picture from the news. If needed, all pictures of the news are downloaded first.</summary>
    /// <param name="spriteName">Name of the picture's file, such as "chapter-37.png".</param>
    /// <param name="targetImage">Shows the picture. Stays as it is if there is none.</param>
    /// <param name="onComplete">Gets whether there is such a picture.</param>
    public void LoadOrDownloadSprite(string spriteName, Picture targetImage, Action<bool>? onComplete = null) => LoadAndSaveAssetBundle(spriteName, art =>
    {
        if (art != null && targetImage.Exists())
            targetImage.Art = art;
        onComplete?.Invoke(art != null);
    });

    /// <summary>Finds a single picture of the news. If needed, all of them are downloaded first.</summary>
    /// <param name="onComplete">Gets the picture; null if there is none.</param>
    public void LoadAndSaveAssetBundle(string textureName, Action<Art?> onComplete) => Run(FindNewsPicture(Path.GetFileNameWithoutExtension(textureName), onComplete));

    /// <summary>Counts a start of the game, for the schedule by which another game is announced. Does nothing if none is announced.</summary>
    public void CheckPromotion()
    {
        if (!HasAnnouncement)
            return;
        if (gameData.promotionLvlCompletion[0] == 1)
            gameData.promotionLvlCompletion[1] = 1;
        if (gameData.promotionCondition == "100")
            gameData.promotionappClose++;
        SaveGameData();
    }

    /// <summary>Removes the pictures of the news from memory. Those that are shown stay.</summary>
    public void UnloadBundle() => _newsPictures.Clear();

    /// <summary>
    /// Finds a picture in the player's folder. If it isn't there, or if there are other news since the game was started, downloads it and keeps it there.
    /// </summary>
    /// <param name="fileName">Name of the file in the player's folder.</param>
    /// <param name="onTextureLoaded">Gets the picture. Not called if there is none.</param>
    public void LoadSavedImage(string fileName, string link, Action<Art> onTextureLoaded) => Run(FindSavedPicture(Path.GetFileName(fileName), link, onTextureLoaded));

    private IEnumerator<Wait?> FindNewsPicture(string name, Action<Art?> end)
    {
        if (!_newsPictures.TryGetValue(name, out Art? art) && Content is { } store)
        {
            string? folder = null;
            yield return Wait.For(AddressableDownloadManager.DownloadBundle(BundleEntry.News, second => second ? UtilityData.bundleURL1 : UtilityData.bundleURL, _ => { }, found => folder = found));
            Task<Art?> reading = Task.Run(() => ReadNewsPicture(store, name)); // Also after a failed download: an older bundle may be here.
            yield return Wait.For(reading);
            if ((art = reading.Result) != null)
                _newsPictures[name] = art;
        }

        end(art);
    }

    private static Art? ReadNewsPicture(IContentStore store, string name)
    {
        using BundleArchive? archive = store.Open(BundleEntry.News);
        return archive == null ? null : NewsFile.ReadPicture(archive, name);
    }

    private IEnumerator<Wait?> FindSavedPicture(string name, string link, Action<Art> end)
    {
        string file = Path.Combine(App.Settings.SaveFolder, "FullPromotionImg", name);
        if (UtilityData.newDownload == 0 && File.Exists(file) && Art.Read(name, File.ReadAllBytes(file)) is { } saved)
        {
            end(saved);
            yield break;
        }

        Task<WebReply> request = Harbour.Ask(link, null, Token);
        yield return Wait.For(request);
        if (!request.Result.IsGood || Art.Read(name, request.Result.Bytes) is not { } art)
            yield break;
        NewsFile.TrySave(file, request.Result.Bytes);
        end(art);
    }
}
