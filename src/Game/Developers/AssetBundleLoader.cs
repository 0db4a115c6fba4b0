using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Downloads a level's bundle from another developer's machine, and opens a scene in it, to try a level that isn't published yet. Started by the option --try.
/// The bundle stays in the folder of saves and is used again: delete it there to get a newer one.
/// </summary>
public sealed class AssetBundleLoader : Component
{
    private const string BundleName = "scene_bundle";
    private static readonly TimeSpan _timeout = TimeSpan.FromSeconds(30);

    private BundleArchive? _loadedBundle;

    public static AssetBundleLoader? Instance { get; private set; }

    /// <summary>
    /// Address of the bundle on another developer's web server, such as "http://192.168.0.12/quor1level718_scenes_all.bundle". They have packed it with
    /// <c>workbench bundle</c>.
    /// </summary>
    public string assetBundleUrl = "";

    private string LocalBundlePath => Path.Combine(App.Settings.SaveFolder, BundleName);

    /// <summary>Downloads the bundle, unless there is one from an earlier start, and opens a scene in it. If that fails, the log tells why.</summary>
    /// <param name="address">The bundle's address, as in <see cref="assetBundleUrl"/>.</param>
    /// <param name="scene">The scene's name, such as "Quor_718".</param>
    public static void Begin(App app, string address, string scene)
    {
        var loader = new AssetBundleLoader { assetBundleUrl = address };
        app.Scenes.Active.Add(BundleName).Add(loader);
        loader.Run(loader.DownloadAndLoadAssetBundle(scene));
    }

    public IEnumerator<Wait?> DownloadAndLoadAssetBundle(string sceneName)
    {
        if (!File.Exists(LocalBundlePath))
            yield return Wait.For(Task.Run(DownloadAssetBundle));
        if (Open() is not { } bundle)
            yield break;
        Close();
        _loadedBundle = bundle;
        App.Assets.Mount(bundle);
        if (App.Scenes.Source?.Has(sceneName) != true)
        {
            Log.Write($"There is no scene {sceneName} in {LocalBundlePath}.");
            yield break;
        }

        if (int.TryParse(sceneName.Replace(UtilityData.sceneName, "", StringComparison.Ordinal), out int level))
        {
            // The game may still be starting. DataManager sets the default chapter at the end of its first frame.
            yield return Wait.Until(() => DataManager.Instance.Exists());
            yield return Wait.EndOfFrame;
            GameData data = DataManager.Instance.gameData;
            yield return Wait.For(LocalizationManager.LoadDictionaryCoroutine(Math.Max(1, data.currentLanguage), level));
            data.CurrentLevel = level;
            data.CurrentLevelCategory = UtilityClass.GetCategoryFromLevelNumber(level);
        }

        yield return App.Scenes.Load(sceneName);
    }

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
    }

    protected override void Destroyed() => Close();

    private async Task DownloadAssetBundle()
    {
        string part = LocalBundlePath + ".part";
        WebReply reply = await App.Web.Download(assetBundleUrl, part, _timeout, _ => { }, token: Token).ConfigureAwait(false);
        if (reply.IsGood && File.Exists(part))
            Disk.Replace(part, LocalBundlePath);
        else
            Log.Write($"{assetBundleUrl} doesn't come: {reply.Trouble}");
        File.Delete(part);
    }

    private BundleArchive? Open()
    {
        if (!File.Exists(LocalBundlePath))
            return null;
        try
        {
            return new BundleArchive(LocalBundlePath);
        }
        catch (InvalidDataException trouble)
        {
            Log.Write($"{assetBundleUrl} holds no bundle: {trouble.Message}");
            File.Delete(LocalBundlePath); // Otherwise each start would fail at the same file.
            return null;
        }
    }

    private void Close()
    {
        if (_loadedBundle == null)
            return;
        App.Assets.Unmount(_loadedBundle);
        _loadedBundle.Dispose();
        _loadedBundle = null;
    }
}
