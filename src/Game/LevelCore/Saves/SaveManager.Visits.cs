using Engine;
using Korb_Mirel;

namespace Quor_Common;

// What may be saved, and when. A visit lasts as long as the level's scene. Nothing is saved during a friend's challenge, nor after the level has ended.
public static partial class SaveManager
{
    private static string? _owner; // Chapter and level to which LevelData belongs; null if it belongs to none.
    private static bool _isChallenge, _hasEnded;
    private static bool _isNew; // Whether nothing was saved of the level when its scene began.
    private static Scene? _visitedScene;

    /// <summary>
    /// Whether the level was completed, skipped or reset, or the time for a friend's challenge is over. While the level's scene still runs, the level can't end
    /// once more, and saves nothing.
    /// </summary>
    public static bool HasEnded => _hasEnded && IsVisitedSceneActive;

    /// <summary>
    /// Whether the level's opening is shown to the player for the first time. What it saves is only written when it is over. A player who leaves before that
    /// sees it again from its beginning.
    /// </summary>
    public static bool IsInOpening { get; private set; }

    /// <summary>
    /// Whether the progress in levels is only kept in memory, without reading or writing its files: during a friend's challenge, and afterwards until the
    /// player leaves its level. Paid helps aren't saved then, either.
    /// </summary>
    internal static bool IsInMemoryOnly => (_isChallenge && IsVisitedSceneActive) || CurrentActiveChallenge.IsInChallenge;

    /// <summary>Whether the scene of the level that was begun last is still active.</summary>
    private static bool IsVisitedSceneActive => App.Current.Scenes.Active == _visitedScene;

    /// <summary>
    /// Loads a level's progress into <see cref="LevelData"/>. Called when the level's scene begins, before anything in it needs the progress.
    /// </summary>
    /// <param name="folderName">Name of the level's chapter, which is also that of the folder with its files.</param>
    /// <param name="levelName">See <see cref="BaseLevelManager.CurrentLevelName"/>.</param>
    public static void BeginVisit(string folderName, string levelName)
    {
        DropOpening();
        bool wasChallenge = _isChallenge;
        _isChallenge = CurrentActiveChallenge.IsInChallenge;
        _hasEnded = false;
        _visitedScene = App.Current.Scenes.Active;
        if (_isChallenge || wasChallenge)
            ResetAllStaticData();

        LoadSilverManagerData(folderName);
        LoadLevelData(folderName, levelName);
        DeleteFinished(folderName, levelName);
        _isNew = LevelData.currentLevelName != levelName;
        if (!_isNew)
            return;
        LevelData.currentLevelName = levelName;
        SaveLevelData(folderName, levelName);
    }

    /// <summary>Deletes the progress in the level if the player had finished it in an older version of the game, which couldn't delete it then.</summary>
    private static void DeleteFinished(string folderName, string levelName)
    {
        GameData player = DataManager.Instance.gameData;
        string file = ProgressFile(folderName, levelName);
        bool isFinished = player.ProgressToDelete.Contains(file) || (player.LevelToRestart != 0 && player.LevelToRestart == player.CurrentLevel);
        if (IsInMemoryOnly || !isFinished)
            return;
        player.ProgressToDelete.Remove(file);
        player.LevelToRestart = 0;
        BaseDataManager.Saves.SaveTogether(() =>
        {
            ResetLevelData(folderName, levelName);
            WriteUnsaved();
            DataManager.Instance.SaveGameData();
        });
    }

    /// <summary>
    /// Sets <see cref="IsInOpening"/> if nothing was saved of the level. Called when its scene begins, by the component that later calls
    /// <see cref="EndOpening"/>.
    /// </summary>
    internal static void BeginOpening() => IsInOpening = _isNew && !IsInMemoryOnly;

    /// <summary>Notes that the level's opening is over. What it has saved is written at the end of this frame.</summary>
    public static void EndOpening() => IsInOpening = false;

    /// <summary>Forgets what a level has saved during its opening, if the player has left before the end of that.</summary>
    private static void DropOpening()
    {
        if (!IsInOpening)
            return;
        IsInOpening = false;
        _unsaved = null;
        App.Current.FrameUpdated -= WriteUnsaved;
        _owner = null;
    }

    /// <summary>
    /// Writes the level's unsaved progress, and then blocks saving until its scene is gone: what the scene still saves could bring back deleted progress.
    /// Called when the level has ended or is reset.
    /// </summary>
    public static void EndVisit()
    {
        WriteUnsaved(); // At once: what the scene still changes in this frame mustn't be saved.
        _hasEnded = true;
        _owner = null;
    }

    /// <summary>
    /// Notes that <see cref="LevelData"/> belongs to this level. After the level has ended, it belongs to none, so that the file is read when the player
    /// returns.
    /// </summary>
    private static void SetOwner(string folderName, string levelName) => _owner = HasEnded ? null : Owner(folderName, levelName);

    private static string Owner(string folderName, string levelName) => $"{folderName}/{levelName}";

    /// <summary>Replaces all records of this class, which hold the progress in levels and small games, with empty ones. Files stay as they are.</summary>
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
