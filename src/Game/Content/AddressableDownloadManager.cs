using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Downloads levels and whole chapters in the background, and reports the progress by events. Created by the game's first scene, and lives until the game ends.
/// Chapters are numbered from 1 here. If the game ends while a chapter is being downloaded, the next start resumes that.
/// </summary>
[CreationOrder(-800)]
public sealed partial class AddressableDownloadManager : Component
{
    internal const string LevelFailed = "Quor Level Download Failed";
    private const string Cancelled = "Quor Common File Download Failed";

    private readonly Dictionary<int, int> _percents = []; // How much of each level is downloaded, by the level's number.

    public static AddressableDownloadManager? Instance { get; private set; }

    /// <summary>
    /// The levels of each chapter, by the chapter's number, from 1. The inner keys are the levels' numbers, counted from 1 through all chapters. The values are
    /// old file paths of their scenes, which nothing uses.
    /// </summary>
    public Dictionary<int, Dictionary<int, string>> QuorKeyPaths { get; } = Enumerable.Range(1, Chapter.All.Length).ToDictionary(chapter => chapter, GetQuorPaths);

    /// <summary>
    /// The running downloads of chapters, by the chapter's number, from 1. To stop one, call <see cref="CancelQuorChapter"/>, which also removes it from here.
    /// </summary>
    public Dictionary<int, Routine> QuorDownloadChapterHandles { get; } = [];

    /// <summary>
    /// The running downloads of levels, by the level's number, counted from 1 through all chapters. Includes those that belong to the download of a chapter.
    /// </summary>
    public Dictionary<int, Routine> QuorDownloadLevelHandles { get; } = [];

    public event Action<int>? OnQuorChapterDownloadStarted;
    public event Action<int, float>? OnQuorChapterDownloadProgress; // In percent.
    public event Action<int>? OnQuorChapterDownloadCompleted; // Also raised when the chapter, or a level of it, was deleted.
    public event Action<int, string>? OnQuorChapterDownloadFailed;
    public event Action<int>? OnQuorLevelDownloadStarted;
    public event Action<int, float>? OnQuorLevelDownloadProgress;
    public event Action<int>? OnQuorLevelDownloadCompleted; // Also raised when the level was deleted.
    public event Action<int, string>? OnQuorLevelDownloadFailed;

    private static DataManager Hub => DataManager.Instance;

    private static GameData Data => Hub.gameData;

    /// <summary>How much of a level is downloaded, in percent; 0 if no download is running.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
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

    /// <summary>Resumes the chapters that were being downloaded when the game ended last. Waits until the server has started.</summary>
    private IEnumerator<Wait?> ResumeDownloads()
    {
        Data.DownloadingQuorLevels.Clear(); // Single levels aren't resumed.
        yield return Wait.Until(() => Hub.Content != null);
        foreach (int chapter in Data.DownloadingQuorChapters.ToArray())
            OnStartDownloadQuorChapter(chapter);
        RemoveMissingLevels();
    }

    /// <summary>Removes levels from the saved list of downloaded ones if their files are gone, because players may empty the cache.</summary>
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

    /// <summary>
    /// Numbers of the chapter's levels that can be downloaded, counted from 1 through all chapters. Those that come with the game are left out. Empty until the
    /// server's list is loaded.
    /// </summary>
    /// <param name="chapter">The chapter's number, from 1.</param>
    internal static int[] LevelsOf(int chapter)
    {
        (int first, int last) = UtilityClass.GetChapterStartEndIndex(chapter);
        return [.. Enumerable.Range(first, last - first + 1).Where(level => !UtilityData.offlineLevels.Contains(level) && Hub.Content?.Offers(LevelContent.NameOf(level)) == true)];
    }

    /// <summary>Returns how large the downloads of these levels are together, as text for the player, such as "25 MB".</summary>
    /// <param name="levels">The levels' numbers, counted from 1 through all chapters.</param>
    internal static string SizeOf(int[] levels) => LocalizationManager.Localize("Download_Size", $"{levels.Sum(LevelContent.SizeOf) / 1e6:0}");

    /// <summary>Downloads a bundle of files. If the first address fails, tries the alternative one.</summary>
    /// <param name="name">The bundle's name in the server's list.</param>
    /// <param name="addressOf">Returns the first address for false, and the alternative one for true.</param>
    /// <param name="percent">Called each frame with the progress from 0 to 100.</param>
    /// <param name="end">Called once with the folder in which the bundle lies, or with null if both addresses failed.</param>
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
                fetch.Stop(); // Has an effect only if the routine was stopped: the download isn't needed any more.
            }

            if (fetch.HasFailed)
                continue;
            end(fetch.Folder);
            yield break;
        }

        end(null);
    }
}
