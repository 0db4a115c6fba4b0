using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Brings levels and whole chapters while the player does something else. It lives from the first scene on, and pages follow its events.
/// Chapters count from 1 here. What is on its way stands in the player's record; chapters go on at the next start.
/// </summary>
[CreationOrder(-800)]
public sealed partial class AddressableDownloadManager : Component
{
    internal const string LevelFailed = "Quor Level Download Failed";
    private const string Cancelled = "Quor Common File Download Failed";

    private readonly Dictionary<int, int> _percents = [];

    public static AddressableDownloadManager? Instance { get; private set; }

    /// <summary>The scenes of all chapters' levels.</summary>
    public Dictionary<int, Dictionary<int, string>> QuorKeyPaths { get; } = Enumerable.Range(1, Chapter.All.Length).ToDictionary(chapter => chapter, GetQuorPaths);

    /// <summary>Chapters that are on their way.</summary>
    public Dictionary<int, Routine> QuorDownloadChapterHandles { get; } = [];

    /// <summary>Levels that are on their way, be it alone or with their chapter.</summary>
    public Dictionary<int, Routine> QuorDownloadLevelHandles { get; } = [];

    public event Action<int>? OnQuorChapterDownloadStarted;
    public event Action<int, float>? OnQuorChapterDownloadProgress; // In percent.
    public event Action<int>? OnQuorChapterDownloadCompleted; // Also when it was deleted.
    public event Action<int, string>? OnQuorChapterDownloadFailed;
    public event Action<int>? OnQuorLevelDownloadStarted;
    public event Action<int, float>? OnQuorLevelDownloadProgress;
    public event Action<int>? OnQuorLevelDownloadCompleted; // Also when it was deleted.
    public event Action<int, string>? OnQuorLevelDownloadFailed;

    private static DataManager Hub => DataManager.Instance;

    private static GameData Data => Hub.gameData;

    /// <summary>How much of a level has come, in percent.</summary>
    public int PercentOf(int level) => _percents.GetValueOrDefault(level);

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
    }

    protected override void Started()
    {
        if (Instance == this)
            Run(ResumeDownloads());
    }

    /// <summary>With what the last run has begun, as soon as there is a server.</summary>
    private IEnumerator<Wait?> ResumeDownloads()
    {
        Data.DownloadingQuorLevels.Clear(); // Nobody brings them any more.
        yield return Wait.Until(() => Hub.Content != null);
        foreach (int chapter in Data.DownloadingQuorChapters.ToArray())
            OnStartDownloadQuorChapter(chapter);
        RemoveMissingLevels();
    }

    /// <summary>The cache may have been emptied.</summary>
    private static void RemoveMissingLevels()
    {
        if (Hub.Content is not { } store)
            return;
        int[] lost = [.. Data.DownloadedQuorLevels.Where(level => !store.Has(Hub.RetrieveDeleteFolderData(level)))];
        foreach (int level in lost)
            MarkAsRemoved(level);
        if (lost.Length > 0)
            Hub.SaveGameData();
    }

    private static Dictionary<int, string> GetQuorPaths(int chapter)
    {
        (int first, int last) = UtilityClass.GetChapterStartEndIndex(chapter);
        return Enumerable.Range(first, last - first + 1).ToDictionary(level => level, UtilityClass.GetQuorAddressableKeyForLevel);
    }

    /// <summary>The levels that there are to download. Those that come with the game and those that are still to come don't count.</summary>
    internal static int[] LevelsOf(int chapter)
    {
        (int first, int last) = UtilityClass.GetChapterStartEndIndex(chapter);
        return [.. Enumerable.Range(first, last - first + 1).Where(level => !UtilityData.offlineLevels.Contains(level) && Hub.Content?.Offers(LevelContent.NameOf(level)) == true)];
    }

    /// <summary>What they take on the disk, as players read it.</summary>
    internal static string SizeOf(int[] levels) => LocalizationManager.Localize("Download_Size", $"{levels.Sum(LevelContent.SizeOf) / 1e6:0}");

    /// <summary>Brings a bundle, from its second place if the first one fails.</summary>
    /// <param name="addressOf">The address, in the first place or in the second.</param>
    /// <param name="percent">Told how much has come.</param>
    /// <param name="end">Told the folder, or null if it didn't come.</param>
    internal static IEnumerator<Wait?> DownloadBundle(string name, Func<bool, string> addressOf, Action<int> percent, Action<string?> end)
    {
        foreach (bool isSecond in (bool[])[false, true])
        {
            Download fetch = Hub.Content!.StartDownload(name, addressOf(isSecond));
            try
            {
                while (!fetch.IsOver)
                {
                    percent((int)MathF.Round(fetch.Done * 100));
                    yield return null;
                }
            }
            finally
            {
                fetch.Stop(); // If nobody waits any more.
            }

            if (fetch.HasFailed)
                continue;
            end(fetch.Folder);
            yield break;
        }

        end(null);
    }
}
