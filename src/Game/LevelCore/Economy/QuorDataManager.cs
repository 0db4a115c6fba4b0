using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// Keeps the record of the helps (hints, skips, walkthroughs) that were paid for in the levels of a chapter. Also gives levels access to prices, and to the
/// player's money and settings.
/// </summary>
public partial class QuorDataManager : Component
{
    /// <summary>
    /// How many flags a level has for each kind of help. Each says whether the help was paid for in one puzzle, lock, mini-game or hidden-object game; their
    /// ids go from 1 to this.
    /// </summary>
    public const int MarksPerLevel = 10;

    private static readonly string _nothingPaid = new('0', MarksPerLevel);

    public QuorGameData QuorGameData = new();
    public BaseDataManager? BaseDataManager;
    public EnumLevelCategory SaveFolderName;

    public event Action? OnUIUpdate;

    // Raised with the number that was taken, and for what: 0 for the level itself, 1 for a puzzle. Not raised for other helps, nor for the skip of a level.
    public event Action<int, int>? OnHintCountUsed;
    public event Action<int, int>? OnVideoCountUsed;
    public event Action<int, int>? OnSkipCountUsed;

    private string File => $"{SaveFolderName}/{SaveFolderName}_GameData.json";

    public void LoadGameData()
    {
        if (CurrentActiveChallenge.IsInChallenge)
            QuorGameData = new QuorGameData();
        else if (BaseDataManager.Saves.Load(File, ref QuorGameData) is RecordFate.Missing or RecordFate.Lost)
            InitializeGameData();
    }

    /// <summary>Saves the record of paid helps, except during a friend's challenge: what is bought there is forgotten afterwards.</summary>
    public void SaveGameData()
    {
        if (!SaveManager.IsInMemoryOnly)
            BaseDataManager.Saves.Save(File, QuorGameData);
    }

    public virtual void InitializeGameData()
    {
        QuorGameData = new QuorGameData();
        SaveGameData();
    }

    /// <summary>
    /// Gives the record of paid helps an entry for each level of its chapter, as many as <see cref="QuorGameData.numTotalLevels"/> says. Entries that are there
    /// already stay.
    /// </summary>
    public void SetQuorGameData()
    {
        QuorGameData data = QuorGameData;
        Array.Resize(ref data.LevelWalkthrough, data.numTotalLevels);
        FitToChapter(ref data.BGHint);
        FitToChapter(ref data.PuzzlePaidHint);
        FitToChapter(ref data.PuzzleVideo);
        FitToChapter(ref data.PuzzleSkip);
        FitToChapter(ref data.PuzzleEasy);
        FitToChapter(ref data.PuzzleMedium);
        FitToChapter(ref data.MiniGamePaidHint);
        FitToChapter(ref data.MiniGameSkip);
        FitToChapter(ref data.SolvingSkip);
        FitToChapter(ref data.HiddenGameSkip);
    }

    /// <summary>
    /// Copies the player's money and settings into the record of paid helps and saves it. The game never reads these copies; they are for people who read the
    /// file.
    /// </summary>
    public void UpdateSaveData()
    {
        if (!Hub.Exists())
            return;
        GameData player = Hub.gameData;
        QuorGameData.IsFreeForNow = player.IsFreeForNow;
        QuorGameData.GoldCoinCount = player.GoldCoinCount;
        QuorGameData.SilverCoinCount = player.SilverCoinCount;
        QuorGameData.SilverKeyCount = player.SilverKeyCount;
        QuorGameData.HintCount = player.HintCount;
        QuorGameData.VideoCount = player.VideoCount;
        QuorGameData.SkipCount = player.SkipCount;
        QuorGameData.MusicVolume = player.MusicVolume;
        QuorGameData.SFXVolume = player.SFXVolume;
        QuorGameData.IsVoiceOverOn = player.IsVoiceOverOn;
        QuorGameData.NeedHintConfirmation = player.NeedHintConfirmation;
        SaveGameData();
        UpdateUI();
    }

    public void UpdateUI() => OnUIUpdate?.Invoke();

    /// <summary>Whether a help was paid for in the current level.</summary>
    /// <param name="flags">The record's flags for this kind of help: a text for each level, with a character for each puzzle, 0 if it wasn't paid.</param>
    /// <param name="id">Id of the puzzle, lock, mini-game or hidden-object game, from 1.</param>
    internal bool IsPaid(string[] flags, int id) => FlagsOfLevel(flags) is { } level && id >= 1 && id <= level.Length && level[id - 1] != '0';

    internal void MarkPaid(string[] flags, int id)
    {
        if (FlagsOfLevel(flags) is { } level)
            flags[QuorGameData.CurrentLevel - 1] = BaseQuorCommonClass.ChangeCharInString(level, id - 1, '1');
        SaveGameData();
        UpdateUI(); // The help's button must show that it is free now.
    }

    protected override void Created()
    {
        SaveFolderName = Hub.gameData.CurrentLevelCategory;
        LoadGameData();
        BaseDataManager = Hub;
        Hub.OnUIUpdate += UpdateSaveData;
    }

    protected override void Destroyed() => BaseDataManager?.OnUIUpdate -= UpdateSaveData;

    private string? FlagsOfLevel(string[] flags) => flags.ElementAtOrDefault(QuorGameData.CurrentLevel - 1);

    private void FitToChapter(ref string[] flags)
    {
        Array.Resize(ref flags, QuorGameData.numTotalLevels);
        for (int i = 0; i < flags.Length; i++)
        {
            if (flags[i]?.Length != MarksPerLevel)
                flags[i] = _nothingPaid;
        }
    }
}
