// Downloads of small games that aren't installed with the game (barrows). Each is a single file.
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private static readonly TimeSpan _timeout = TimeSpan.FromSeconds(20); // For a single attempt.

    /// <summary>Names of the bundles that are being downloaded. A bundle is the file of one small game, such as "earnedcoins_p13".</summary>
    public HashSet<string> downloadingBundles { get; } = [];

    public Action? MiniGamesDownloadStatusChecker; // A download has ended: pages look again which small games are stored.
    public Action<int, float>? MiniGamesProgressUpdater; // The small game's number (SmallGame.Number), and how much of it was downloaded, from 0 to 1.
    public Action<int, bool>? DownloadCompleted; // The same number, and whether the game was installed from the start. Also invoked after a failed download.

    /// <summary>
    /// Downloads a small game in the background. At the end, <see cref="DownloadCompleted"/> is invoked, even after a failure. Does nothing while the game is
    /// being downloaded already.
    /// </summary>
    /// <param name="bundleName">Name of its bundle, such as "earnedcoins_p13".</param>
    /// <param name="gameIndex">The small game's <see cref="SmallGame.Number"/>, such as 13.</param>
    public void DownloadCustomGamesAssetBundle(string bundleName, int gameIndex)
    {
        if (downloadingBundles.Add(bundleName))
            Run(DownloadAssetBundle(UtilityData.customLoadMiniGameAlternative + bundleName, UtilityData.customLoadMiniGameKorb + bundleName, gameIndex, BarrowContent.PathOf(bundleName),
                _ => downloadingBundles.Remove(bundleName)));
    }

    /// <summary>Tells the pages that a small game is stored, as after a download. In spite of the name, downloads nothing: the game is installed.</summary>
    /// <param name="gameIndex">See <see cref="SmallGame.Number"/>.</param>
    public void DownloadSpecificLevel(int gameIndex)
    {
        DownloadCompleted?.Invoke(gameIndex, true);
        MiniGamesDownloadStatusChecker?.Invoke();
    }

    /// <summary>
    /// Downloads a small game's file from the first address or, if that fails, from the second one. The file appears at its path only when it is complete.
    /// </summary>
    /// <param name="gameIndex">The small game's <see cref="SmallGame.Number"/>, for the events that tell the progress.</param>
    /// <param name="place">Path at which the file is stored.</param>
    /// <param name="end">Gets whether the download has succeeded.</param>
    public IEnumerator<Wait?> DownloadAssetBundle(string primary, string backup, int gameIndex, string place, Action<bool> end)
    {
        string partFile = place + ".tmp";
        bool isWhole = false;
        if (TryStore(() => Directory.CreateDirectory(Path.GetDirectoryName(place)!)))
        {
            foreach (string address in new[] { primary, backup })
            {
                if (!isWhole)
                    yield return Wait.For(TryDownloadAssetBundle(address, partFile, gameIndex, isGood => isWhole = isGood));
            }

            isWhole = isWhole && TryStore(() => Disk.Replace(partFile, place));
            if (!isWhole)
                TryStore(() => File.Delete(partFile));
        }

        end(isWhole);
        MiniGamesDownloadStatusChecker?.Invoke();
        DownloadCompleted?.Invoke(gameIndex, false);
    }

    /// <summary>Changes files. If the system refuses that, logs why: an exception would end the download without telling the pages that wait for it.</summary>
    /// <returns>Whether that has worked.</returns>
    private static bool TryStore(Action change)
    {
        try
        {
            change();
            return true;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"A small game can't be stored: {trouble.Message}");
            return false;
        }
    }

    /// <summary>Downloads a small game's file from this address. If the server is still packing it, repeats the request every second.</summary>
    /// <param name="file">Path at which the file is stored.</param>
    /// <param name="gameIndex">The small game's <see cref="SmallGame.Number"/>, for the events that tell the progress.</param>
    /// <param name="end">Gets whether the download has succeeded.</param>
    private IEnumerator<Wait?> TryDownloadAssetBundle(string address, string file, int gameIndex, Action<bool> end)
    {
        const int Accepted = 202, Done = 200;
        long size = Math.Max(1, Content?.SizeOf(Path.GetFileNameWithoutExtension(file)) ?? 1), received = 0;
        Task<WebReply> reply;
        while (true)
        {
            reply = App.Web.Download(address, file, _timeout, bytes => received = bytes, token: Token);
            while (!reply.IsCompleted)
            {
                MiniGamesProgressUpdater?.Invoke(gameIndex, Math.Min(1, Volatile.Read(ref received) / (float)size));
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
