using Engine;
using Korb_Mirel;
using Zeph;

namespace Quor_Common;

/// <summary>
/// A level's tasks. Its phone shows them: when the player asks, when the story has come to one, and when one is done.
/// The story's first and last words are in TaskManager.Story.cs.
/// </summary>
public sealed partial class TaskManager : Component
{
    private const float OpeningSeconds = 0.75f, ShownSeconds = 3.25f, PairSeconds = 6, AwaySeconds = 1.2f, RemarkSeconds = 5;
    private const float TickSeconds = 1.5f, NextSeconds = 3;
    private const float SecondsToSee = 2; // Whoever clicks on through a talk doesn't go past its task unseen.

    public BaseLevelManager BaseLevelManager = null!;
    public LevelPhone LevelPhone = new();

    /// <summary>The phone's second page.</summary>
    public Art? SpotDiffSprite;
    public SpotDifferenceManager? SpotDifferenceManager;

    /// <summary>What the phone says of a task that is done.</summary>
    [TextKey] public string TaskCompletedText = "Task_Completed";

    // The tasks: their words, and their pictures before and after.
    [TextKey] public List<string> TaskTexts = [];
    public List<Art> TaskStartSprites = [];
    public List<Art> TaskEndSprites = [];

    /// <summary>Those that end with a sight across which nobody should tow an advert.</summary>
    public List<int> TasksWithoutAdvert = [];

    /// <summary>Those that a cut-scene leads to. The phone names them only when the story calls <see cref="JustShowTask"/>.</summary>
    public List<int> TasksNamedByStory = [];

    /// <summary>Which are done, and were shown as done.</summary>
    public List<bool> IsTaskShown = [];

    /// <summary>-1 when nothing is left to do.</summary>
    public int CurrentTaskIndex;

    public SceneEvent OnAllTaskShown = new();

    /// <summary>Clip 0 for a story that is put away, clip 1 for the phone.</summary>
    public AudioManager? StartEndAudioManager;

    /// <summary>The level's best players; they register themselves.</summary>
    public GetTopInLeaderBoard? getTopInLeaderBoard;

    private readonly HashSet<int> _beingShown = [];
    private Routine? _phone;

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

    /// <summary>A task is done.</summary>
    /// <param name="nextTask">-1 if it was the last.</param>
    public void ShowTaskCompleted(int currentTask, int nextTask)
    {
        if (HasTask(currentTask) && !IsTaskShown[currentTask] && _beingShown.Add(currentTask))
            UsePhone(nextTask == -1 ? StartCompletedTask(currentTask, nextTask) : AfterRemark(StartCompletedTask(currentTask, nextTask)), isPatient: true);
    }

    /// <summary>Shows what is to be done now.</summary>
    public void JustShowTask() => UsePhone(AfterRemark(ShowTask(SecondsToSee)), isPatient: true);

    /// <summary>The player wants to see it.</summary>
    public void ShowPhoneUp()
    {
        BaseLevelManager.AlphaTextManager?.HideUnlessNew(); // The phone may be waiting until it has been read.
        UsePhone(ShowTask(OpeningSeconds), isPatient: false);
    }

    /// <summary>The player has seen enough.</summary>
    public void ShowPhoneDown() => LevelPhone.CanPressButtons = false;

    public void ShowCurrentTask()
    {
        if (IsTaskShown.ElementAtOrDefault(CurrentTaskIndex)) // The last one: only the story goes on.
            Show(TaskCompletedText, TaskEndSprites.ElementAtOrDefault(CurrentTaskIndex));
        else if (CurrentTaskIndex != -1)
            Show(TaskTexts.ElementAtOrDefault(CurrentTaskIndex), TaskStartSprites.ElementAtOrDefault(CurrentTaskIndex));
    }

    protected override void Enabled()
    {
        BaseLevelManager ??= Scenes.Find<BaseLevelManager>(Node)!;
        LevelPhone.ImageSize = BaseQuorCommonClass.GetInventoryCollectImageSize(BaseLevelManager.FolderName);
    }

    protected override void Started()
    {
        LevelPhone.PhoneUpButton?.OnClick.Add(ShowPhoneUp);
        LevelPhone.PhoneDownButton?.OnClick.Add(ShowPhoneDown);
        LevelPhone.SpotDifferenceButton?.OnClick.Add(LevelPhone.ShowSpotDifferencePage);
        LevelPhone.TaskPageButton?.OnClick.Add(LevelPhone.ShowTaskPage);
        LevelPhone.OpenSpotDiffButton?.OnClick.Add(OpenPair);
        if (SpotDiffSprite != null)
            LevelPhone.SpotDiffImage?.Art = SpotDiffSprite;
        if (IsEndingTextShown)
            return;
        if (HasStartingText && !IsStartingTextShown)
            ShowStartingText();
        if (!CurrentActiveChallenge.IsInChallenge)
            UtilityClass.isIntertitialAdsAvailable(); // Has one fetched in good time.
    }

    /// <summary>The phone must not lie over the pictures while their clock runs.</summary>
    private void OpenPair()
    {
        LevelPhone.SetLevelPhoneCanvasState(false);
        SpotDifferenceManager?.SpotDifferenceOpen();
    }

    private bool IsArrowPointedAt => LevelPhone.SpotDifferenceButton is { } arrow && App.Pointer.Hovered == arrow.Node;

    private bool HasTask(int task) => (uint)task < (uint)IsTaskShown.Count;

    /// <summary>There is one phone: news wait until it is free, while the player's own look at it gives way to them.</summary>
    private void UsePhone(IEnumerator<Wait?> steps, bool isPatient)
    {
        if (_phone is { IsRunning: true } && !isPatient)
            return;
        Routine? before = _phone;
        _phone = Run(After(before, steps));
    }

    private static IEnumerator<Wait?> After(Routine? before, IEnumerator<Wait?> steps)
    {
        if (before is { IsRunning: true })
            yield return before;
        yield return Wait.For(steps);
    }

    /// <summary>The phone would lie over words that are still being read, or take a touch that has begun. Only the ending doesn't wait for words.</summary>
    private IEnumerator<Wait?> AfterRemark(IEnumerator<Wait?> steps)
    {
        double end = Time.Now + RemarkSeconds;
        yield return Wait.Until(() => !App.Pointer.IsDown && (BaseLevelManager.AlphaTextManager is not { IsShowingText: true } || Time.Now > end));
        yield return Wait.For(steps);
    }

    /// <param name="leastSeconds">Before a touch can put it away.</param>
    private IEnumerator<Wait?> ShowTask(float leastSeconds)
    {
        ShowCurrentTask();
        TakeOut();
        LevelPhone.SpotDifferenceButton?.Node.IsOn = SpotDifferenceManager is { IsCompleted: false };
        yield return Wait.Seconds(leastSeconds);
        yield return BeRead(OpeningSeconds + ShownSeconds - leastSeconds);
        yield return Wait.Until(() => !IsArrowPointedAt); // It would vanish under the press.
        if (LevelPhone is { CanPressButtons: true, SpotDifferencePage.IsShown: true })
            yield return BeRead(PairSeconds); // The player has turned the page.
        yield return Wait.For(PutAway());
    }

    private IEnumerator<Wait?> StartCompletedTask(int task, int next)
    {
        yield return null; // What ends a task is often a thing that was just found, and that shows itself first.
        while (App.Pointer.IsDown || BaseLevelManager.InventoryObjectManager is { IsCollecting: true } || BaseLevelManager.IsTalkGoingOn)
            yield return null;
        Show(TaskCompletedText, TaskEndSprites.ElementAtOrDefault(task));
        TakeOut();
        yield return Wait.Seconds(0.25f);
        LevelPhone.tickGameObject?.Show();
        yield return Wait.Seconds(TasksNamedByStory.Contains(next) ? TickSeconds + NextSeconds : TickSeconds); // Nobody begins anything before the story goes on.
        LevelPhone.tickGameObject?.Hide();
        yield return Wait.Seconds(0.25f);

        // After the last task comes the ending, which belongs to the story alone.
        if (next != -1)
        {
            SetCurrentTaskIndex(next);
            if (!TasksNamedByStory.Contains(next))
            {
                ShowCurrentTask();
                yield return BeRead(NextSeconds);
            }
        }

        FlyAway();
        yield return Wait.Seconds(1.25f);
        OnTaskShown(task);
        LevelPhone.SetLevelPhoneCanvasState(false);
        if (next != -1 && !TasksWithoutAdvert.Contains(task))
            Run(BaseLevelManager.ShowInterstitialAdIfAllowed()); // Behind the phone nobody would see it.
    }

    private void TakeOut()
    {
        StartEndAudioManager?.StartPlayingAudio(1);
        LevelPhone.CanPressButtons = false;
        LevelPhone.TouchBlocker?.Show();
        LevelPhone.SetLevelPhoneCanvasState(true);
        LevelPhone.ShowTaskPage();
        LevelPhone.SpotDifferenceButton?.Node.Hide();
        LevelPhone.animator?.Trigger("Show Task");
    }

    /// <summary>Until the time is over or the player puts it away.</summary>
    private Wait BeRead(float seconds)
    {
        LevelPhone.CanPressButtons = true;
        double end = Time.Now + seconds;
        return Wait.Until(() => !LevelPhone.CanPressButtons || Time.Now > end);
    }

    private void FlyAway()
    {
        StartEndAudioManager?.StartPlayingAudio(1);
        LevelPhone.TouchBlocker?.Hide();
        LevelPhone.animator?.Trigger("Hide Task");
    }

    private IEnumerator<Wait?> PutAway()
    {
        if (LevelPhone.LevelPhoneCanvas is { IsOn: false })
            yield break;
        FlyAway();
        yield return Wait.Seconds(AwaySeconds);
        LevelPhone.SetLevelPhoneCanvasState(false);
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

    private void OnTaskShown(int task)
    {
        IsTaskShown[task] = true;
        if (SaveManager.LevelData.completedTaskIndex.AddOnce(task))
            BaseLevelManager.Save();
        if (!IsTaskShown.Contains(false))
            OnAllTaskShown.Raise();
    }
}
