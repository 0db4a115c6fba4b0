using Engine;
using Korb_Mirel;
using Zeph;

namespace Quor_Common;

/// <summary>
/// The tasks of a level, such as "Open the kitchen". One task follows another, as the level's script decides. The level's phone (<see cref="LevelPhone"/>)
/// shows the current one when the player presses its button, when a task begins, and when one is done.
/// </summary>
public sealed partial class TaskManager : LevelPart
{
    private const float OpeningSeconds = 0.75f, ShownSeconds = 3.25f;
    private const float TickSeconds = 1.5f, NextSeconds = 3; // How long a done task is shown with its tick, and then the next one.
    private const float AwaySeconds = 1.25f; // From the moment when the phone begins to close until what follows the task begins.

    public LevelPhone LevelPhone = new();

    /// <summary>Picture on the second page of the phone with the tasks, where the player opens the <see cref="SpotDifferenceManager"/>.</summary>
    public Art? SpotDiffSprite;

    /// <summary>
    /// The level's game with two pictures that differ; null if it has none. The player opens it on the second page of the phone with the tasks.
    /// </summary>
    public SpotDifferenceManager? SpotDifferenceManager;

    /// <summary>Key of the text that is shown in place of a task when that is done.</summary>
    [TextKey]
    public string TaskCompletedText = "Task_Completed";

    /// <summary>What is to be done in each task. Everywhere else, a task is identified by its index in this list.</summary>
    [TextKey]
    public List<string> TaskTexts = [];

    /// <summary>For each task, the picture that is shown with it until it is done.</summary>
    public List<Art> TaskStartSprites = [];

    /// <summary>For each task, the picture that is shown when it is done.</summary>
    public List<Art> TaskEndSprites = [];

    /// <summary>Indices of the tasks after which no advert is shown, because it would spoil what the level shows then.</summary>
    public List<int> TasksWithoutAdvert = [];

    /// <summary>
    /// Indices of the tasks that a cut-scene introduces. The phone doesn't show them when the task before is done, but when the level's script calls
    /// <see cref="JustShowTask"/>.
    /// </summary>
    public List<int> TasksNamedByStory = [];

    /// <summary>For each task, whether it is done and the phone has shown that. Filled from saved progress when the level starts.</summary>
    public List<bool> IsTaskShown = [];

    /// <summary>Index of the task that the phone shows when the player looks at it. After the last task, this stays the last one. -1 shows none.</summary>
    public int CurrentTaskIndex;

    /// <summary>
    /// Whether the ending follows the last task at once. Then touches stay blocked until it begins, so that the player can't enter another room.
    /// </summary>
    public bool EndsAfterTasks;

    /// <summary>Raised when all tasks of the level are done, and the phone has shown that.</summary>
    public SceneEvent OnAllTaskShown = new();

    /// <summary>Plays clip 0 when the starting or ending text is closed, and clip 1 when the phone opens or closes.</summary>
    public AudioManager? StartEndAudioManager;

    /// <summary>The level's leaderboard, which sets this field itself.</summary>
    public GetTopInLeaderBoard? getTopInLeaderBoard;

    private readonly HashSet<int> _beingShown = []; // Tasks that the phone shows as done, or will show as soon as it can.

    /// <summary>Restores which tasks are done, and which one is current.</summary>
    public void LoadTaskSaveData()
    {
        while (IsTaskShown.Count < TaskTexts.Count)
            IsTaskShown.Add(false);
        LevelData saved = SaveManager.LevelData;
        foreach (int task in saved.completedTaskIndex.Where(HasTask))
            IsTaskShown[task] = true;
        CurrentTaskIndex = saved.currentTaskIndex;
        IsStartingTextShown = saved.isStartTextShown;
        IsEndingTextShown = saved.isEndTextShown;
    }

    /// <summary>
    /// Shows on the phone that a task is done, and then the next one, unless a cut-scene introduces that. The next task becomes the current one, and an advert
    /// can follow. Does nothing if the task was reported as done before.
    /// </summary>
    /// <param name="currentTask">Index of the task that is done.</param>
    /// <param name="nextTask">Index of the next task; -1 if there is none.</param>
    public void ShowTaskCompleted(int currentTask, int nextTask)
    {
        if (!HasTask(currentTask) || IsTaskShown[currentTask] || !_beingShown.Add(currentTask))
            return;
        _isOutdated = true;
        UsePhone(StartCompletedTask(currentTask, nextTask), waits: true);
    }

    /// <summary>Shows the current task on the level's phone, as soon as that is free. For a level's script, when the story has come to a new task.</summary>
    public void JustShowTask()
    {
        SetTaskNew(true);
        UsePhone(ShowTask(isUnexpected: true), waits: true);
    }

    /// <summary>
    /// Opens the phone with the current task, unless it is open. If it is about to open by itself, it needn't wait any more; if it is closing, it opens as soon
    /// as it is closed. Also hides the text that an earlier touch has shown. Called when the player presses the phone's button.
    /// </summary>
    public void ShowPhoneUp()
    {
        BaseLevelManager.AlphaTextManager?.HideUnlessNew();
        _isAskedFor = LevelPhone.LevelPhoneCanvas is { IsOn: false };
        UsePhone(ShowTask(isUnexpected: false), waits: _canReopen);
        _canReopen = false;
    }

    /// <summary>Closes the phone. Does nothing until what it shows has been visible long enough. Called when the player touches the screen.</summary>
    public void ShowPhoneDown() => LevelPhone.CanPressButtons = false;

    /// <summary>Writes the current task on the phone's page. Doesn't open the phone.</summary>
    public void ShowCurrentTask()
    {
        if (IsTaskShown.ElementAtOrDefault(CurrentTaskIndex)) // All tasks are done, and only the ending is left.
            Show(TaskCompletedText, TaskEndSprites.ElementAtOrDefault(CurrentTaskIndex));
        else if (CurrentTaskIndex != -1)
            Show(TaskTexts.ElementAtOrDefault(CurrentTaskIndex), TaskStartSprites.ElementAtOrDefault(CurrentTaskIndex));
    }

    protected override void Enabled() => LevelPhone.ImageSize = BaseQuorCommonClass.GetInventoryCollectImageSize(BaseLevelManager.FolderName);

    protected override void Started()
    {
        _story = Scenes.Find<NarrationTracker>(Node);
        LevelPhone.PhoneUpButton?.OnClick.Add(ShowPhoneUp);
        LevelPhone.PhoneDownButton?.OnClick.Add(ShowPhoneDown);
        LevelPhone.SpotDifferenceButton?.OnClick.Add(LevelPhone.ShowSpotDifferencePage);
        LevelPhone.TaskPageButton?.OnClick.Add(LevelPhone.ShowTaskPage);
        LevelPhone.OpenSpotDiffButton?.OnClick.Add(OpenSpotDifference);
        if (SpotDiffSprite != null)
            LevelPhone.SpotDiffImage?.Art = SpotDiffSprite;
        if (IsEndingTextShown)
            return;
        if (HasStartingText && !IsStartingTextShown)
            ShowStartingText();
        if (SaveManager.LevelData.isTaskNew)
            JustShowTask();
        if (!CurrentActiveChallenge.IsInChallenge)
            UtilityClass.isIntertitialAdsAvailable(); // This call also loads an advert, so that it is there when a task is done.
    }

    /// <summary>
    /// Opens the game in which the player looks for differences between two pictures. Hides the phone at once, because the game has a time limit.
    /// </summary>
    private void OpenSpotDifference()
    {
        ShowPhoneDown();
        LevelPhone.SetLevelPhoneCanvasState(false);
        SpotDifferenceManager?.SpotDifferenceOpen();
    }

    private bool HasTask(int task) => task >= 0 && task < IsTaskShown.Count;

    /// <summary>Opens the phone with the current task, and closes it again when the player touches the screen or has had the time to read it.</summary>
    /// <param name="isUnexpected">Whether the player hasn't asked for it. Touches then close it only when the task could be noticed.</param>
    private IEnumerator<Wait?> ShowTask(bool isUnexpected)
    {
        if (isUnexpected && !SaveManager.LevelData.isTaskNew)
            yield break; // The player has opened the phone meanwhile.
        ShowCurrentTask();
        if (isUnexpected)
            yield return Wait.For(OpenUnexpectedly());
        else
            OpenPhone();
        LevelPhone.SpotDifferenceButton?.Node.IsOn = SpotDifferenceManager is { IsCompleted: false };
        float minSeconds = isUnexpected ? SecondsToNotice : OpeningSeconds;
        yield return WaitInView(minSeconds);
        SetTaskSeen();
        yield return WaitUntilRead(OpeningSeconds + ShownSeconds - minSeconds);
        SetTaskSeen(); // The task may have become new while the phone was open: at the end of a talk.
        yield return Wait.For(ClosePhone());
    }

    /// <summary>Shows on the phone that a task is done, then the next one, and then an advert if one is due.</summary>
    /// <param name="next">Index of the next task; -1 if there is none.</param>
    private IEnumerator<Wait?> StartCompletedTask(int task, int next)
    {
        bool isCutsceneNext = next == -1 || TasksNamedByStory.Contains(next); // Until it begins, the player mustn't do anything else.
        yield return null; // A task often ends when a thing is found. The thing is shown first, from the next frame on.
        Show(TaskCompletedText, TaskEndSprites.ElementAtOrDefault(task));
        if (isCutsceneNext)
        {
            yield return UntilPlayerIsFree(next == -1 ? 0 : MaxRemarkSeconds, isInRoom: false);
            OpenPhone();
            yield return Wait.Seconds(0.25f);
        }
        else
        {
            yield return Wait.For(OpenUnexpectedly());
        }

        LevelPhone.tickGameObject?.Show();
        if (isCutsceneNext)
        {
            yield return Wait.Seconds(next == -1 ? TickSeconds : TickSeconds + NextSeconds);
        }
        else
        {
            float minSeconds = DialogueStage.MayStillBeTapped ? SecondsToNotice : 0;
            yield return WaitInView(minSeconds);
            yield return WaitUntilDismissed(TickSeconds - minSeconds);
        }

        LevelPhone.tickGameObject?.Hide();
        yield return Wait.Seconds(0.25f);

        if (next != -1)
            SetCurrentTaskIndex(next);
        if (!isCutsceneNext)
        {
            ShowCurrentTask();
            float minSeconds = SecondsToNotice; // The player may have tapped twice to close the task that is done.
            yield return WaitInView(minSeconds);
            yield return WaitUntilRead(NextSeconds - minSeconds);
        }

        if (isCutsceneNext)
            BackKey.IgnoreLate(Node, AwaySeconds + LateTouches.ReactionSeconds); // The player couldn't close the phone, but may still try it.
        StartClosing(keepsBlocking: next == -1 && EndsAfterTasks);
        _canReopen = !isCutsceneNext;
        yield return Wait.Seconds(AwaySeconds);
        _canReopen = false;
        OnTaskShown(task);
        LevelPhone.SetLevelPhoneCanvasState(false);
        if (next != -1 && !TasksWithoutAdvert.Contains(task))
            Run(BaseLevelManager.ShowInterstitialAdIfAllowed()); // Only now: the phone would have covered its announcement.
    }

    /// <summary>Saves whether the phone still has to show the current task. If the player leaves before that, it does so at the next visit.</summary>
    private void SetTaskNew(bool isNew)
    {
        if (SaveManager.LevelData.isTaskNew == isNew)
            return;
        SaveManager.LevelData.isTaskNew = isNew;
        BaseLevelManager.Save();
    }

    /// <summary>Saves that the phone has shown the current task. Does nothing if a task was done since the phone opened: another one is current then.</summary>
    private void SetTaskSeen()
    {
        if (!_isOutdated)
            SetTaskNew(false);
    }

    private void Show(string? text, Art? picture)
    {
        LevelPhone.taskText?.LocalizationKey = text ?? "";
        LevelPhone.taskImage?.Art = picture;
        LevelPhone.SetSpriteScale();
    }

    private void SetCurrentTaskIndex(int task)
    {
        CurrentTaskIndex = task;
        SaveManager.LevelData.currentTaskIndex = task;
        BaseLevelManager.Save();
    }

    /// <summary>Saves that the player was shown that a task is done.</summary>
    /// <param name="task">Index of the task in <see cref="TaskTexts"/>.</param>
    private void OnTaskShown(int task)
    {
        IsTaskShown[task] = true;
        if (SaveManager.LevelData.completedTaskIndex.AddOnce(task))
            BaseLevelManager.Save();
        if (!IsTaskShown.Contains(false))
            OnAllTaskShown.Raise();
    }
}
