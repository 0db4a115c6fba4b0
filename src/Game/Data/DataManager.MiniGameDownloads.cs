using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Barrows are fetched one by one. Each is a single file: it comes beside its place and is moved there when it is whole. All other small games
/// come along with the game.
/// </summary>
public sealed partial class DataManager
{
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(20);

    /// <summary>On their way from the menu.</summary>
    public HashSet<string> downloadingBundles { get; } = [];

    public Action? MiniGamesDownloadStatusChecker;
    public Action<int, float>? MiniGamesProgressUpdater;
    public Action<int, bool>? DownloadCompleted;

    public void DownloadCustomGamesAssetBundle(string bundleName, int gameIndex)
    {
        if (downloadingBundles.Add(bundleName))
            Run(DownloadAssetBundle(UtilityData.customLoadMiniGameAlternative + bundleName, UtilityData.customLoadMiniGameKorb + bundleName, gameIndex, BarrowContent.PlaceOf(bundleName),
                _ => downloadingBundles.Remove(bundleName)));
    }

    /// <summary>These are always here.</summary>
    public void DownloadSpecificLevel(int gameIndex)
    {
        DownloadCompleted?.Invoke(gameIndex, true);
        MiniGamesDownloadStatusChecker?.Invoke();
    }

    /// <param name="end">Told whether the file is there.</param>
    public IEnumerator<Wait?> DownloadAssetBundle(string primary, string backup, int gameIndex, string place, Action<bool> end)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        string coming = place + ".tmp";
        bool isWhole = false;
        foreach (string address in new[] { primary, backup })
        {
            if (!isWhole)
                yield return Wait.For(TryDownloadAssetBundle(address, coming, gameIndex, isGood => isWhole = isGood));
        }

        if (isWhole)
            Disk.Replace(coming, place);
        else
            File.Delete(coming);
        end(isWhole);
        MiniGamesDownloadStatusChecker?.Invoke();
        DownloadCompleted?.Invoke(gameIndex, false);
    }

    /// <summary>One attempt. What the server has yet to pack is waited for.</summary>
    private IEnumerator<Wait?> TryDownloadAssetBundle(string address, string file, int gameIndex, Action<bool> end)
    {
        const int Accepted = 202, Done = 200;
        long size = Math.Max(1, Content?.SizeOf(Path.GetFileNameWithoutExtension(file)) ?? 1), came = 0;
        Task<WebReply> reply;
        while (true)
        {
            reply = App.Web.Save(address, file, _patience, bytes => came = bytes, token: Token);
            while (!reply.IsCompleted)
            {
                MiniGamesProgressUpdater?.Invoke(gameIndex, Math.Min(1, Volatile.Read(ref came) / (float)size));
                yield return null;
            }

            if (reply is not { IsCompletedSuccessfully: true, Result.Status: Accepted })
                break;
            yield return Wait.RealSeconds(1);
        }

        bool isGood = reply is { IsCompletedSuccessfully: true, Result.Status: Done };
        if (!isGood)
            Log.Write($"{address} can't be fetched: {(reply.IsCompletedSuccessfully ? reply.Result.Trouble : reply.Exception?.Message)}");
        end(isGood);
    }
}
