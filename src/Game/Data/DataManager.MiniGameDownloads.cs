// Downloads of barrows: small games that are a single file each. All other small games come with the game.
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private static readonly TimeSpan _timeout = TimeSpan.FromSeconds(20);

    /// <summary>Names of the small games that are being downloaded.</summary>
    public HashSet<string> downloadingBundles { get; } = [];

    public Action? MiniGamesDownloadStatusChecker; // A download has ended: pages look again which games are here.
    public Action<int, float>? MiniGamesProgressUpdater; // The game's number, and how much of it has come, from 0 to 1.
    public Action<int, bool>? DownloadCompleted; // The game's number, and whether it came with the game.

    public void DownloadCustomGamesAssetBundle(string bundleName, int gameIndex)
    {
        if (downloadingBundles.Add(bundleName))
            Run(DownloadAssetBundle(UtilityData.customLoadMiniGameAlternative + bundleName, UtilityData.customLoadMiniGameKorb + bundleName, gameIndex, BarrowContent.PathOf(bundleName),
                _ => downloadingBundles.Remove(bundleName)));
    }

    /// <summary>Reports a small game as downloaded that came with the game. In spite of the name, nothing is downloaded.</summary>
    public void DownloadSpecificLevel(int gameIndex)
    {
        DownloadCompleted?.Invoke(gameIndex, true);
        MiniGamesDownloadStatusChecker?.Invoke();
    }

    /// <summary>Downloads a file from the first address, or else from the second. An incomplete file never lies at its place.</summary>
    /// <param name="end">Gets whether that has worked.</param>
    public IEnumerator<Wait?> DownloadAssetBundle(string primary, string backup, int gameIndex, string place, Action<bool> end)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        string partFile = place + ".tmp";
        bool isWhole = false;
        foreach (string address in new[] { primary, backup })
        {
            if (!isWhole)
                yield return Wait.For(TryDownloadAssetBundle(address, partFile, gameIndex, isGood => isWhole = isGood));
        }

        if (isWhole)
            Disk.Replace(partFile, place);
        else
            File.Delete(partFile);
        end(isWhole);
        MiniGamesDownloadStatusChecker?.Invoke();
        DownloadCompleted?.Invoke(gameIndex, false);
    }

    /// <summary>Downloads a file from one address. While the server is still packing that file, the request is repeated every second.</summary>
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
