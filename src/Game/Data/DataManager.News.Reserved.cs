using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>Shows a picture of the news.</summary>
    /// <param name="spriteName">Such as "chapter-37.png".</param>
    /// <param name="targetImage">Keeps what it shows if there is no such picture.</param>
    /// <param name="onComplete">Told whether there is.</param>
    public void LoadOrDownloadSprite(string spriteName, Picture targetImage, Action<bool>? onComplete = null) => LoadAndSaveAssetBundle(spriteName, art =>
    {
        if (art != null && targetImage.Exists())
            targetImage.Art = art;
        onComplete?.Invoke(art != null);
    });

    /// <summary>Finds a picture of the news.</summary>
    /// <param name="onComplete">Told null if there is none.</param>
    public void LoadAndSaveAssetBundle(string textureName, Action<Art?> onComplete) => Run(FindNewsPicture(Path.GetFileNameWithoutExtension(textureName), onComplete));

    /// <summary>Counts starts of the game, for the schedule that begins with the player's first levels.</summary>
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

    /// <summary>Forgets the pictures. Those that are shown stay.</summary>
    public void UnloadBundle() => _newsPictures.Clear();

    /// <summary>Finds a single picture that lies elsewhere, and keeps it.</summary>
    /// <param name="fileName">What it is called here.</param>
    /// <param name="onTextureLoaded">Not called if it doesn't come.</param>
    public void LoadSavedImage(string fileName, string link, Action<Art> onTextureLoaded) => Run(FindSavedPicture(Path.GetFileName(fileName), link, onTextureLoaded));

    private IEnumerator<Wait?> FindNewsPicture(string name, Action<Art?> end)
    {
        if (!_newsPictures.TryGetValue(name, out Art? art) && Content is { } store)
        {
            string? folder = null;
            yield return Wait.For(AddressableDownloadManager.Bring(BundleEntry.News, second => second ? UtilityData.bundleURL1 : UtilityData.bundleURL, _ => { }, found => folder = found));
            Task<Art?> reading = Task.Run(() => ReadNewsPicture(store, name)); // Also if nothing has come: older ones may be here.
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
        NewsFile.TryToKeep(file, request.Result.Bytes);
        end(art);
    }
}
