using Engine;
using Korb_Mirel;
using Zeph;

namespace Quor_Common;

/// <summary>
/// Ties a level's scene together: brings back what the player did, in the right order, and serves the level's script and its building blocks.
/// Backgrounds, close-ups and what the script remembers have files of their own.
/// </summary>
[CreatedAt(-100)]
public sealed partial class BaseLevelManager : Component
{
    /// <summary>No other level has it: it names the level's file.</summary>
    [Id] public string CurrentLevelName = "";

    /// <summary>The chapter, as the player chose it.</summary>
    public EnumLevelCategory FolderName;

    // Found in the scene where it doesn't name them. The last four may be missing.
    public ZoomShotManager? ZoomShotManager;
    public InventoryObjectManager? InventoryObjectManager;
    public AnimationManager? AnimationManager;
    public InnerPanelManager? InnerPanelManager;
    public TaskManager? TaskManager;
    public TimerManager? TimerManager;
    public ProgressManager? ProgressManager;
    public AlphaTextManager? AlphaTextManager;
    public MainContainerLevelManager? MainContainerLevelManager;
    public BaseHintManager? BaseHintManager;
    public InventoryManager? InventoryManager;
    public BaseHiddenObjectManager? BaseHiddenObjectManager;
    public SolvingHintPanelManager? SolvingHintPanelManager;

    // Each holds off touches while it is shown: all of them, those on the scene, those on the tray.
    public Node? FullScreenCanvas;
    public Node? AnimationCanvas;
    public Node? InventoryCanvas;

    /// <summary>A close-up or a panel has finished opening.</summary>
    public Action? OnZoomShotFullyOpened;

    /// <summary>Whoever raises it ends the level.</summary>
    public Action? OnLevelCompleted;

    /// <summary>The level's leaderboard; it registers itself.</summary>
    public GetTopInLeaderBoard? getTopInLeaderBoard;

    public string GetFolderName() => FolderName.ToString();

    public void SetFullScreenCanvasState(bool value) => FullScreenCanvas?.IsOn = value;

    public void SetAnimationCanvasState(bool value) => AnimationCanvas?.IsOn = value;

    public void SetInventoryCanvasState(bool value) => InventoryCanvas?.IsOn = value;

    public void ShowAlphaText([TextKey] string key) => AlphaTextManager?.ShowAlphaText(key);

    public void ShowAlphaTextHeld([TextKey] string key) => AlphaTextManager?.ShowAlphaTextHeld(key);

    public void HideAlphaText() => AlphaTextManager?.HideAlphaText();

    /// <summary>Ends the level as if it had been played.</summary>
    public void Debug_CompleteLevel() => OnLevelCompleted?.Invoke();

    protected override void Created()
    {
        GameData game = DataManager.Instance.gameData;
        FolderName = game.CurrentLevelCategory;
        CurrentActiveChallenge.BeginLevel(game.CurrentLevel);
        UtilityClass.AnalyticsLevelCategoryLevelStateEventStart(
            (int)FolderName, UtilityClass.GetCurrentLevelNumberFromCategory(FolderName, game.CurrentLevel));

        SaveManager.BeginVisit(GetFolderName(), CurrentLevelName);
        SetClassReferences();
        ZoomShotManager?.SetUpZoomShotManager();
        AnimationManager?.SetUpAnimationManager();
        InnerPanelManager?.SetUpInnerPanelManager();
        InventoryObjectManager?.SetUpInventoryObjectManager();
    }

    /// <summary>The order matters: later ones build on what earlier ones have brought back.</summary>
    protected override void Enabled()
    {
        LoadSaveData();
        BaseHintManager?.LoadFromSaveData();
        ZoomShotManager?.LoadZoomShotSaveData();
        InnerPanelManager?.LoadInnerShotSaveData();
        AnimationManager?.LoadAnimationSaveData();
        InventoryObjectManager?.LoadInventoryObjectSaveData();
        ProgressManager?.InitLevelProgress();
        TaskManager?.LoadTaskSaveData();
        FollowViews();
    }

    protected override void Started()
    {
        SetFullScreenCanvasState(false);
        SetAnimationCanvasState(false);
        SetInventoryCanvasState(false);
        CanShowHint = true;
    }

    protected override void Disabled() => LeaveViews();

    private void SetClassReferences()
    {
        if (Find(ref ZoomShotManager) is { } zoomShots)
            zoomShots.BaseLevelManager = this;
        if (Find(ref InventoryObjectManager) is { } things)
            things.BaseLevelManager = this;
        if (Find(ref AnimationManager) is { } steps)
            steps.BaseLevelManager = this;
        if (Find(ref InnerPanelManager) is { } panels)
            panels.BaseLevelManager = this;
        if (Find(ref TaskManager) is { } tasks)
            tasks.BaseLevelManager = this;
        if (Find(ref TimerManager) is { } timer)
            timer.BaseLevelManager = this;
        if (Find(ref ProgressManager) is { } progress)
            progress.BaseLevelManager = this;
        Find(ref AlphaTextManager);
        if (Find(ref MainContainerLevelManager) is { } container)
            container.BaseLevelManager = this;
        if (Find(ref BaseHintManager) is { } hints)
            hints.BaseLevelManager = this;
        Find(ref InventoryManager);
        if (Find(ref BaseHiddenObjectManager) is { } bag)
            bag.BaseLevelManager = this;
        Find(ref SolvingHintPanelManager);
    }

    /// <returns>What was found just now; null if the scene has named it, or there is none.</returns>
    private T? Find<T>(ref T? manager) where T : Component => manager == null ? manager = Node.Scene!.Find<T>() : null;
}
