using Engine;
using Korb_Mirel;

namespace Quor_Common.EyesBlade;

/// <summary>
/// Held at customs: crates are pushed, fall, and go home when they touch their twin. Here: how one level follows the other. Its other files tell
/// who stands where, how the yard comes to rest, and what is seen of it.
/// </summary>
public sealed partial class Manager : Component
{
    internal const int FullPelican = 5;
    private const int ChuteEntry = 18, ChuteExit = 19, Crane = 20, CraneSwitch = 21;
    private const string SavedLevel = "levelEYE";

    /// <summary>What a yard is built of, by number.</summary>
    public List<Box> levelObjects = [];

    public List<YardLevel> Levels = [];
    public EarnedCoinsPuzzleManager? earnedCoinsPuzzleManager;
    public SmallGameFrame? Stall;
    public Label? levelText;
    public float thresholdDistance = 0.7f; // How far a finger pulls before a thing gives way.

    /// <summary>Everybody has gone home, and the yard has fallen apart.</summary>
    public SceneEvent OnEmpty { get; } = new();

    public int levelIndex, resetCount;
    public bool isWin;

    /// <summary>Things can be pushed.</summary>
    public bool canPlay = true;

    internal BoxMatrixData[] boxMatrixDatas = [];

    /// <summary>Something went wrong, and the level is about to begin anew.</summary>
    internal bool HasFailed { get; private set; }

    public int getLevel()
    {
        int level = earnedCoinsPuzzleManager == null ? 0 : App.Preferences.Number(SavedLevel);
        return (uint)level < (uint)boxMatrixDatas.Length ? level : 0;
    }

    public void setLevel(int level)
    {
        if (earnedCoinsPuzzleManager is not { } host || BoardOfTheDay.IsOpen)
            return; // Of a yard of the player's own, or one that is everybody's, nothing is kept.
        host.SaveCurrentEarnedCoinsPuzzleState(level);
        App.Preferences.Set(SavedLevel, level);
    }

    public void setLevelText() => levelText?.Text = $"{levelIndex + 1}";

    public void LoadLevel()
    {
        clearDataOverNextLevel();
        if (hintCountText == null || boxMatrixDatas.Length == 0)
            return;
        resetCount = 0;
        if (levelIndex >= boxMatrixDatas.Length)
        {
            levelIndex = 0;
            earnedCoinsPuzzleManager?.MiniGameLevelCompleted(boxMatrixDatas.Length, Game);
            resetPlayCount();
        }

        if (Scenes.Find<EarnCoinManager>() is not { HasWon: true })
            setLevel(levelIndex); // Else the stars of the last yard still wait.
        ShowPrice();
        CountPlay();
        draw();
    }

    /// <summary>The level begins anew, and pays less.</summary>
    public void resetGame()
    {
        if (isWin)
            return;
        resetCount++;
        if (HasScene)
            CountPlay();
        Array.Clear(presentObjects);
        movingObjects = destroyedObjects = 0;
        ClearSchedule();
        destroyTempObjects();
        TotalBoxes.ForEach(box => box.resetBox());
        ApplyGravity();
        ShowStake();
    }

    public void canplay(bool can) => canPlay = can;

    public void clearDataOverNextLevel()
    {
        destroyTempObjects();
        destroyLevelObjects();
        ClearSchedule();
        isWin = false;
    }

    internal void Fail(double seconds)
    {
        if (HasFailed)
            return;
        HasFailed = true;
        canPlay = false;
        Schedule.After(seconds, null, resetGame);
    }

    /// <summary>So many crates stand in a yard.</summary>
    internal int CountCrates(BoxMatrixData level) => level.integers.Count(code => code > 0 && code < levelObjects.Count && levelObjects[code].isDestroyable);

    protected override void Created()
    {
        SecondsPerCell = screenGrid!.cellWidth / GameData.movingSpeed;
        boxMatrixDatas = Levels.Count == 0 && CreateScriptable.boxMatrixData is { } own ? [own] : [.. Levels.Select(level => YardText.Read(level.Board))];
        foreach (BoxMatrixData level in boxMatrixDatas)
            level.setDestroyableObjects(CountCrates(level));
    }

    protected override void Started()
    {
        setLevelWlak(0, 1);
        setLevelWlak(1, 1);
        levelIndex = getLevel();
        LoadLevel();
    }

    protected override void EachFrame()
    {
        if (isWin)
            return;
        Advance(Time.Delta);
        foreach (Box box in TotalBoxes)
        {
            if (!box.isBlock)
                UpdatePosition(box);
        }
    }

    private void draw()
    {
        setLevelText();
        ReadLevel(boxMatrixDatas[levelIndex]);
        FitCamera();
        Build();
        ShowStake();
        ShowNewLeaflet();
    }

    private void ClearSchedule()
    {
        Schedule.Clear();
        movingObjects = 0;
        HasFailed = false;
        canPlay = true;
    }

    private void ShowStake()
    {
        if (earnedCoinsPuzzleManager != null) // A yard of the player's own pays nothing.
            Stall?.Stake = Reward;
    }
}
