using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// What was paid for in the levels of a chapter. Prices are in QuorDataManager.Prices.cs; the purse and the settings, which are the player's own, in
/// QuorDataManager.Counters.cs.
/// </summary>
public partial class QuorDataManager : Component
{
    /// <summary>So many things of one kind can be paid for in a level.</summary>
    public const int MarksPerLevel = 10;

    private static readonly string _nothingPaid = new('0', MarksPerLevel);

    public QuorGameData QuorGameData = new();
    public BaseDataManager? BaseDataManager;
    public EnumLevelCategory SaveFolderName;

    public event Action? OnUIUpdate;

    // How much was taken, and for what: 0 for the level itself, 1 for a puzzle, -1 for anything else.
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

    /// <summary>What is bought during a friend's challenge is forgotten after it.</summary>
    public void SaveGameData()
    {
        if (SaveManager.IsInMemoryOnly)
            return;
        try
        {
            BaseDataManager.Saves.Save(File, QuorGameData);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"{File} couldn't be saved: {trouble.Message}");
            BaseQuorCommonClass.ShowDebugText($"Failed To Save Quor Game Data ERROR : {trouble.Message}", "#FF0000", 2);
        }
    }

    public virtual void InitializeGameData()
    {
        QuorGameData = new QuorGameData();
        SaveGameData();
    }

    /// <summary>Gives each level of the chapter its entries, and keeps those that are there.</summary>
    public void SetQuorGameData()
    {
        QuorGameData data = QuorGameData;
        Array.Resize(ref data.LevelWalkthrough, data.numTotalLevels);
        Fit(ref data.BGHint);
        Fit(ref data.PuzzlePaidHint);
        Fit(ref data.PuzzleVideo);
        Fit(ref data.PuzzleSkip);
        Fit(ref data.PuzzleEasy);
        Fit(ref data.PuzzleMedium);
        Fit(ref data.MiniGamePaidHint);
        Fit(ref data.MiniGameSkip);
        Fit(ref data.SolvingSkip);
        Fit(ref data.HiddenGameSkip);
    }

    /// <summary>The record has a copy of purse and settings, for whoever reads the file. The game itself never does.</summary>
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

    /// <summary>Whether something of the present level was paid for already.</summary>
    internal bool IsPaid(string[] marks, int id) => Level(marks) is { } own && (uint)(id - 1) < (uint)own.Length && own[id - 1] != '0';

    internal void MarkPaid(string[] marks, int id)
    {
        if (Level(marks) is { } own)
            marks[QuorGameData.CurrentLevel - 1] = BaseQuorCommonClass.ChangeCharInString(own, id - 1, '1');
        SaveGameData();
        UpdateUI(); // Its button says that it is free now.
    }

    protected override void Created()
    {
        SaveFolderName = Hub.gameData.CurrentLevelCategory;
        LoadGameData();
        BaseDataManager = Hub;
        Hub.OnUIUpdate += UpdateSaveData;
    }

    protected override void Destroyed() => BaseDataManager?.OnUIUpdate -= UpdateSaveData;

    private string? Level(string[] marks) => marks.ElementAtOrDefault(QuorGameData.CurrentLevel - 1);

    private void Fit(ref string[] marks)
    {
        Array.Resize(ref marks, QuorGameData.numTotalLevels);
        for (int i = 0; i < marks.Length; i++)
        {
            if (marks[i]?.Length != MarksPerLevel)
                marks[i] = _nothingPaid;
        }
    }
}
