using Engine;
using Korb_Mirel;

namespace Quor_Common.EyesBlade;

/// <summary>
/// The small game Held at Customs. On a board of 12 × 12 cells, called the yard, the player pushes crates sideways or down. They fall as far as they can,
/// and equal ones disappear when they touch. The level is won when all crates are gone. Other pieces, such as planks and tar, help or hinder.
/// </summary>
public sealed partial class Manager : Component
{
    // Indices of pieces in levelObjects.
    internal const int FullPelican = 5;
    private const int ChuteEntry = 18, ChuteExit = 19, Crane = 20, CraneSwitch = 21;
    private const string SavedLevel = "levelEYE";

    /// <summary>
    /// Templates of all pieces of Held at Customs; index 0 is panelling. In a level, the numbers from 1 to 99 are indices in this list. <see cref="Build"/>
    /// explains the others.
    /// </summary>
    public List<Box> levelObjects = [];

    public List<YardLevel> Levels = []; // If there are none, the level that the player has built in the editor is played.
    public EarnedCoinsPuzzleManager? earnedCoinsPuzzleManager;
    public SmallGameFrame? Stall;
    public Label? levelText;
    public float thresholdDistance = 0.7f; // How far a piece must be dragged to move by one cell, in units, unless Box.minSwipeDistance is more.

    /// <summary>Raised when a level of Held at Customs is won and the last pieces have fallen out of the screen.</summary>
    public SceneEvent OnEmpty { get; } = new();

    public int levelIndex, resetCount; // Index of the level, from 0, and how often it was reset.
    public bool isWin;

    /// <summary>
    /// Whether the player may push pieces. False while a leaflet explains a new kind of piece, and from the moment the level is lost until it is reset.
    /// </summary>
    public bool canPlay = true;

    internal BoxMatrixData[] boxMatrixDatas = [];

    /// <summary>Whether the level is lost, and will be reset in a moment.</summary>
    internal bool HasFailed { get; private set; }

    /// <returns>Index of the level with which the player goes on; 0 if none was saved. A level that the player has built is always 0.</returns>
    public int getLevel()
    {
        int level = earnedCoinsPuzzleManager?.SavedLevelOr(SavedLevel) ?? 0;
        return level >= 0 && level < boxMatrixDatas.Length ? level : 0;
    }

    /// <summary>
    /// Saves with which level of Held at Customs the player goes on. Does nothing during the daily level (<see cref="BoardOfTheDay"/>), nor in a level that the
    /// player has built.
    /// </summary>
    /// <param name="level">From 0.</param>
    public void setLevel(int level)
    {
        if (earnedCoinsPuzzleManager is not { } host || BoardOfTheDay.IsOpen)
            return; // A level that the player has built, or the board of the day, isn't part of the sequence.
        host.SaveCurrentEarnedCoinsPuzzleState(level);
        App.Preferences.Set(SavedLevel, level);
    }

    public void setLevelText() => levelText?.Text = $"{levelIndex + 1}";

    /// <summary>
    /// Builds the level <see cref="levelIndex"/> of Held at Customs. After the last level, the first comes again, and walkthroughs have to be paid for again.
    /// Also saves the level as the current one; while the reward for the one before is still to be taken, leaves that to <see cref="SaveNextLevel"/>.
    /// </summary>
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
            setLevel(levelIndex); // If the reward for the last level isn't taken yet, SaveNextLevel does this later.
        ShowPrice();
        CountPlay();
        draw();
    }

    /// <summary>
    /// Puts all crates and other pieces back to where they were at the start of the level, unless it is won. Each reset lowers the reward by a star, but at
    /// least one is left.
    /// </summary>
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

    /// <summary>Removes all pieces of the present level from the board, before the next one is built.</summary>
    public void clearDataOverNextLevel()
    {
        destroyTempObjects();
        destroyLevelObjects();
        ClearSchedule();
        isWin = false;
    }

    /// <summary>Ends the level of Held at Customs as lost: nothing can be pushed any more, and after so many seconds the level is reset.</summary>
    internal void Fail(double seconds)
    {
        if (HasFailed)
            return;
        HasFailed = true;
        canPlay = false;
        Schedule.After(seconds, null, resetGame);
    }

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

    /// <summary>Creates the pieces of the level, and shows its number and reward. If it introduces a new kind of piece, a leaflet explains that.</summary>
    private void draw()
    {
        setLevelText();
        ReadLevel(boxMatrixDatas[levelIndex]);
        FitCamera();
        Build();
        ShowStake();
        ShowNewLeaflet();
    }

    /// <summary>Drops all events of <see cref="Schedule"/>, such as the end of a movement, so that the player can push pieces again.</summary>
    private void ClearSchedule()
    {
        Schedule.Clear();
        movingObjects = 0;
        HasFailed = false;
        canPlay = true;
    }

    private void ShowStake()
    {
        if (earnedCoinsPuzzleManager != null) // A level that the player has built pays nothing.
            Stall?.Stake = Reward;
    }
}
