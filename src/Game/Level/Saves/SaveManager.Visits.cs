using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// Whose records these are. A visit begins with a level's scene and lasts as long as that: a friend's challenge never touches
/// the player's files, not even when it is over before its scene is gone, and what ended writes no more.
/// </summary>
public static partial class SaveManager
{
    private static string? _owner; // Chapter and level that the record in memory belongs to.
    private static bool _isChallenge, _hasEnded;
    private static Scene? _visited;

    /// <summary>The level was completed, skipped or reset. It ends once, and what its scene still does must not spoil the next visit.</summary>
    public static bool HasEnded => _hasEnded && IsThere;

    internal static bool IsInMemoryOnly => (_isChallenge && IsThere) || CurrentActiveChallenge.IsInChallenge;

    /// <summary>Pages that come after the level's scene may save again.</summary>
    private static bool IsThere => App.Current.Scenes.Active == _visited;

    /// <summary>Brings a level's progress into memory, before anything in its scene asks for it.</summary>
    public static void BeginVisit(string folderName, string levelName)
    {
        bool wasChallenge = _isChallenge;
        _isChallenge = CurrentActiveChallenge.IsInChallenge;
        _hasEnded = false;
        _visited = App.Current.Scenes.Active;
        if (_isChallenge || wasChallenge)
            ResetAllStaticData();

        if (!_isChallenge && !BaseDataManager.Saves.IsReadOnly)
        {
            Directory.CreateDirectory(Path.Combine(BaseDataManager.Saves.Path, folderName));
            LoadSilverManagerData(folderName);
        }

        LoadLevelData(folderName, levelName);
        if (LevelData.currentLevelName == levelName)
            return;
        LevelData.currentLevelName = levelName;
        SaveLevelData(folderName, levelName);
    }

    public static void EndVisit()
    {
        WriteChanged(); // What the scene still does in this frame would come into it.
        _hasEnded = true;
        _owner = null;
    }

    /// <summary>The record in memory is this level's from now on. After the end of a visit it is nobody's: the next one reads it anew.</summary>
    private static void Own(string folderName, string levelName) => _owner = HasEnded ? null : Owner(folderName, levelName);

    private static string Owner(string folderName, string levelName) => $"{folderName}/{levelName}";

    /// <summary>Seven new records. No file is touched.</summary>
    public static void ResetAllStaticData()
    {
        _owner = null;
        LevelData = new LevelData();
        LevelTimerData = new LevelTimerData();
        LevelHintData = new LevelHintData();
        LevelSpotDifference = new LevelSpotDifference();
        LevelHiddenGameHintData = new LevelHiddenGameHintData();
        LevelSilverManagerData = new LevelSilverManagerData();
        EarnedCoinsPuzzleManagerData = new EarnedCoinsPuzzleManagerData();
    }
}
