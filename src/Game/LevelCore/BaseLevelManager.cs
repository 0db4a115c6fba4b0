using System.Numerics;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Quor_Common;

/// <summary>
/// The centre of a level: connects the managers of its scene with each other, holds its rooms, and saves and restores what the player has done. The level's
/// <see cref="LevelScript"/> acts on the scene through it.
/// </summary>
[CreationOrder(-100)]
public sealed partial class BaseLevelManager : Component
{
    /// <summary>Unique name of the level, such as "Level717". Its save file is named after it.</summary>
    [Id]
    public string CurrentLevelName = "";

    /// <summary>Chapter of the level, from the player's record. Its name is also that of the folder with the save files.</summary>
    public EnumLevelCategory FolderName;

    // Each is looked up in the scene if it isn't set there; null if the scene has none.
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

    // The first two block touches while they are shown: everywhere, or on the room. The third is shown while a thing flies into the inventory.
    public Node? FullScreenCanvas;
    public Node? AnimationCanvas;
    public Node? InventoryCanvas;

    /// <summary>Raised when a close-up or panel has finished opening.</summary>
    public Action? OnZoomShotFullyOpened;

    /// <summary>Invoke this to end the level as completed: <see cref="MainContainerLevelManager"/> listens to it.</summary>
    public Action? OnLevelCompleted;

    /// <summary>The list of the three fastest players on the level, which sets this field itself. Null in levels without it.</summary>
    public GetTopInLeaderBoard? getTopInLeaderBoard;

    public string GetFolderName() => FolderName.ToString();

    public void SetFullScreenCanvasState(bool value) => FullScreenCanvas?.IsOn = value;

    public void SetAnimationCanvasState(bool value) => AnimationCanvas?.IsOn = value;

    public void SetInventoryCanvasState(bool value) => InventoryCanvas?.IsOn = value;

    /// <summary>How many steps are being played. One can start another before it ends.</summary>
    internal int StepsPlayed { get; set; }

    /// <summary>Whether a step is being played. The room can't be touched meanwhile.</summary>
    internal bool IsStepPlayed => AnimationCanvas is { IsOn: true };

    /// <summary>Whether a touch at a point on the screen, in units from its middle, is blocked because a step is being played.</summary>
    internal bool IsBlockedByStep(Vector2 point) => IsStepPlayed && App.Pointer.At(point) == AnimationCanvas;

    /// <summary>Shows a remark over the level for some seconds.</summary>
    public void ShowAlphaText([TextKey] string key) => AlphaTextManager?.ShowAlphaText(key);

    /// <summary>Shows a remark over the level until <see cref="HideAlphaText"/> is called.</summary>
    public void ShowAlphaTextHeld([TextKey] string key) => AlphaTextManager?.ShowAlphaTextHeld(key);

    public void HideAlphaText() => AlphaTextManager?.HideAlphaText();

    /// <summary>Ends the level at once as completed, however far the player has come.</summary>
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

    /// <summary>Restores what was saved. The order matters: each manager relies on what the ones before it have restored.</summary>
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
        SubscribeToZoom();
        App.Pointer.Pressing += FinishMovements;
    }

    protected override void Started()
    {
        SetFullScreenCanvasState(false);
        SetAnimationCanvasState(false);
        SetInventoryCanvasState(false);
        CanShowHint = true;
    }

    protected override void Disabled()
    {
        UnsubscribeFromZoom();
        App.Pointer.Pressing -= FinishMovements;
    }

    private void SetClassReferences()
    {
        Scene scene = Node.Scene!;
        ZoomShotManager ??= scene.Find<ZoomShotManager>();
        InventoryObjectManager ??= scene.Find<InventoryObjectManager>();
        AnimationManager ??= scene.Find<AnimationManager>();
        InnerPanelManager ??= scene.Find<InnerPanelManager>();
        TaskManager ??= scene.Find<TaskManager>();
        TimerManager ??= scene.Find<TimerManager>();
        ProgressManager ??= scene.Find<ProgressManager>();
        AlphaTextManager ??= scene.Find<AlphaTextManager>();
        MainContainerLevelManager ??= scene.Find<MainContainerLevelManager>();
        BaseHintManager ??= scene.Find<BaseHintManager>();
        InventoryManager ??= scene.Find<InventoryManager>();
        BaseHiddenObjectManager ??= scene.Find<BaseHiddenObjectManager>();
        SolvingHintPanelManager ??= scene.Find<SolvingHintPanelManager>();
    }
}
