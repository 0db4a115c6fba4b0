using Engine;

namespace Quor_Common;

/// <summary>
/// A lock with wheels of pictures. When each wheel shows the right one, it opens by a press on <see cref="LockButton"/>, or by itself if
/// <see cref="OpensItself"/> is set. The wheels turn only when the player has seen all clues elsewhere in the level: <see cref="ClueViewed"/> is called for
/// each.
/// </summary>
[CreationOrder(-1)] // Enabled before its frame, which needs to know then whether to show the buttons for help.
public sealed partial class BaseNumberSolving : LevelPart, IPointerClick
{
    private const float OpeningSeconds = 1;
    private const float PunchSeconds = 0.9f, PunchSize = 0.25f;
    private const float SelfOpeningSeconds = 0.9f;
    private const float LockedAlpha = 0.4f;

    /// <summary>Flag that is saved when the lock is open; empty to save none.</summary>
    [Flag(FlagUse.Written)]
    public string SaveCompleteString = "";

    /// <summary>The lock's wheels from left to right, each with the two buttons that turn it.</summary>
    public ClickingButton[] ObjButtons = [];

    // Remarks for a touch while a clue is missing, and for an attempt to open the lock with wrong pictures.
    [TextKey]
    public string KeyClueNotViewed = "";
    [TextKey]
    public string KeyLockButtonPress = "";

    /// <summary>
    /// Opens the lock if the pictures are right. Can be null if <see cref="OpensItself"/> is set, or if something else calls <see cref="OnClickLockButton"/>.
    /// </summary>
    public Button? LockButton;

    // Shown while the lock is closed, and when it has just opened.
    public Node? LockImage;
    public Node? UnlockImage;

    /// <summary>
    /// Skips the lock for nothing, after a question. Appears in place of <see cref="SolvingManager.SkipButton"/> once the player was told the solution.
    /// </summary>
    public Button? AutoSolveButton;
    public Node? SideHint;

    /// <summary>The frame with the buttons for help; null if none is sold for this lock.</summary>
    public SolvingManager? SideSolvingManager;

    /// <summary>One entry for each clue that the lock needs: whether the player has seen it. The scene sets them all to false.</summary>
    public List<bool> NumberOfClues = [];

    /// <summary>
    /// Id of the hint that leads to this lock; -1 if there is none. When the lock opens, the hint is done, unless it is only done together with another one
    /// (<see cref="HintClueObjects.IsLast"/> is false).
    /// </summary>
    [IdOf(typeof(HintClueObjects))]
    public int HintUniqueID = -1;

    /// <summary>Raised when all clues were seen, and again at each later <see cref="ClueViewed"/>.</summary>
    public SceneEvent OnClueViewed = new();
    public SceneEvent OnSideClueViewed = new();
    public SceneEvent OnCompleted = new();

    public bool IsAllCluesViewed { get; set; }
    public bool IsSideHintViewed { get; set; }
    public bool IsCompleted { get; set; }

    /// <summary>Whether the lock opens without <see cref="LockButton"/>, as soon as the right pictures have been shown for a moment.</summary>
    public bool OpensItself;

    private int _turnCount;

    /// <summary>Whether the lock is open, or will open by itself in a moment.</summary>
    internal bool IsDecided => IsCompleted || (OpensItself && CanBePlayed && CheckShowLock());

    private bool CanBePlayed => IsAllCluesViewed && !IsCompleted;

    /// <summary>Notes that the player has seen a clue, but doesn't save that. After the last one, the wheels can be turned.</summary>
    /// <param name="index">Index of the clue in <see cref="NumberOfClues"/>.</param>
    public void ClueViewed(int index)
    {
        if (index >= 0 && index < NumberOfClues.Count)
            NumberOfClues[index] = true;
        if (NumberOfClues.Contains(false))
            return;
        IsAllCluesViewed = true;
        SetCanClick(!IsCompleted);
        UpdateButtonAlpha();
        OnClueViewed.Raise();
    }

    public void ShowSideHintClue()
    {
        SideHint?.Show();
        IsSideHintViewed = true;
        OnSideClueViewed.Raise();
        SetAutoSolveShown(true);
    }

    /// <summary>Whether every wheel shows the right picture.</summary>
    public bool CheckShowLock() => ObjButtons.All(wheel => wheel.thisObjects.CheckCorrect());

    public void SetCanClick(bool value)
    {
        foreach (ClickingButton wheel in ObjButtons)
            wheel.canClick = value;
    }

    public void AutoSolveSolving()
    {
        if (IsCompleted)
            return;
        foreach (ClickingButton wheel in ObjButtons)
            wheel.thisObjects.SetToCorrectObject();
        CheckWin();
    }

    public void ResetWheels()
    {
        foreach (ClickingButton wheel in ObjButtons)
            wheel.thisObjects.ShowFirstObject();
    }

    public void CheckWin()
    {
        if (IsCompleted)
            return;
        if (!CheckShowLock())
        {
            BaseLevelManager.ShowAlphaText(KeyLockButtonPress);
            return;
        }

        IsCompleted = true;
        SetCanClick(false);
        UpdateButtonAlpha();
        LockButton?.OnClick.RemoveAll();
        LockImage?.Hide();
        UnlockImage?.Show();
        if (HintUniqueID != -1)
            Hints?.OnHintObjectSolved(HintUniqueID);
        if (!string.IsNullOrEmpty(SaveCompleteString))
            BaseLevelManager.AddCustomStringToSaveData(SaveCompleteString);
        BaseLevelManager.SetFullScreenCanvasState(true);
        Later(OpeningSeconds, InvokeOnCompleted); // Called even if the close-up is closed by then.
    }

    public void InvokeOnCompleted()
    {
        BaseLevelManager.SetFullScreenCanvasState(false);
        OnCompleted.Raise();
        SideSolvingManager?.OnSolvingCompleted.Raise();
        OnSolvingClosed();
    }

    /// <summary>
    /// Hides the lock's buttons, its hint, <see cref="LockImage"/> and <see cref="UnlockImage"/>. The wheels stay. Called when the lock has opened, and
    /// whenever the open lock is shown.
    /// </summary>
    public void OnSolvingClosed()
    {
        SideSolvingManager?.CanShowSolvingCanvas = false;
        LockButton?.OnClick.RemoveAll();
        LockButton?.Node.Hide();
        LockImage?.Hide();
        UnlockImage?.Hide();
        SideHint?.Hide();
        AutoSolveButton?.Node.Hide();
    }

    public void OnClickLockButton()
    {
        PlayLockSound();
        if (CanBePlayed)
            CheckWin();
        else
            ShowAlphaText();
    }

    public void OnClickSolvingButton()
    {
        if (IsAllCluesViewed)
            PlayClickSound();
        Hints?.HideHintGameObject();
        ShowAlphaText();
    }

    /// <summary>Shows the remark <see cref="KeyClueNotViewed"/> if the player hasn't seen all clues yet.</summary>
    public void ShowAlphaText()
    {
        if (IsAllCluesViewed)
            return;
        if (SideSolvingManager != null)
            SideSolvingManager.ShowMissingClue(KeyClueNotViewed);
        else
            BaseLevelManager.ShowAlphaText(KeyClueNotViewed);
    }

    public void PlayClickSound() => AudioManager?.StartPlayingAudio(0);

    public void PlayLockSound() => AudioManager?.StartPlayingAudio(1);

    public void OnPointerClick(Finger finger)
    {
        if (!IsAllCluesViewed)
            PlayTouchSound();
        ShowAlphaText();
    }

    protected override void Enabled()
    {
        // The lock may have been opened at an earlier visit.
        IsCompleted |= SaveCompleteString != "" && SaveManager.LevelData.customSave.Contains(SaveCompleteString);
        bool isReset = BaseLevelManager is not { ZoomShotManager.IsReturning: true }; // Not after a look at a thing in the inventory, such as the clue.
        foreach (ClickingButton wheel in ObjButtons)
        {
            if (isReset)
                wheel.thisObjects.ShowFirstObject();
            if (IsCompleted)
                wheel.thisObjects.SetToCorrectObject();
            wheel.canClick |= CanBePlayed;
        }

        UpdateButtonAlpha();
        if (CanBePlayed)
        {
            SideSolvingManager?.CanShowSolvingCanvas = true;
            LockButton?.Node.Show();
            LockImage?.Show();
            UnlockImage?.Hide();
        }
        else if (IsCompleted)
        {
            OnSolvingClosed();
        }

        bool hasSideHint = CanBePlayed && IsSideHintViewed;
        SideHint?.IsOn = hasSideHint;
        SetAutoSolveShown(hasSideHint);
    }

    protected override void Disabled() => SideSolvingManager?.CanShowSolvingCanvas = false;

    protected override void Started()
    {
        LockButton?.OnClick.Add(OnClickLockButton);
        foreach (ClickingButton wheel in ObjButtons)
        {
            BindArrow(wheel, wheel.upButton, wheel.upButtonType);
            BindArrow(wheel, wheel.downButton, wheel.downButtonType);
        }

        AutoSolveButton?.OnClick.Add(OnClickSolvingButton);
    }

    /// <summary>Shows or hides <see cref="AutoSolveButton"/>. It takes the place of the paid skip.</summary>
    private void SetAutoSolveShown(bool value)
    {
        if (AutoSolveButton == null)
            return;
        AutoSolveButton.Node.IsOn = value;
        SideSolvingManager?.SkipButton?.Node.IsOn = !value;
    }

    /// <summary>Makes the lock's buttons half-transparent until the player has seen all clues. When the lock is open, hides the arrows of the wheels.</summary>
    private void UpdateButtonAlpha()
    {
        float alpha = IsAllCluesViewed || IsCompleted ? 1 : LockedAlpha;
        LockButton?.Node.Alpha = alpha;
        if (IsCompleted)
            alpha = 0;
        foreach (ClickingButton wheel in ObjButtons)
        {
            wheel.upButton?.Node.Alpha = alpha;
            wheel.downButton?.Node.Alpha = alpha;
        }
    }

    private void BindArrow(ClickingButton wheel, Button? button, SolvingButton type) => button?.OnClick.Add(() =>
    {
        wheel.OnButtonClick(type);
        OnClickSolvingButton();
        wheel.DoShakeRotation(button);
        if (!CanBePlayed)
            return;
        int turn = ++_turnCount;
        if (!OpensItself)
            PunchLockButton();
        else if (CheckShowLock())
            Later(SelfOpeningSeconds, () => OpenIfStill(turn));
    });

    /// <summary>Opens the lock, unless a wheel was turned since, or the player has left the lock and come back, which resets the wheels.</summary>
    /// <param name="turn">What <see cref="_turnCount"/> was when the right pictures appeared.</param>
    private void OpenIfStill(int turn)
    {
        if (turn != _turnCount || !CanBePlayed || !CheckShowLock())
            return;
        PlayLockSound();
        CheckWin();
    }

    /// <summary>Makes <see cref="LockButton"/> grow for a moment after each turn, to show the player that it has to be pressed.</summary>
    private void PunchLockButton() => LockButton?.Node.PunchScale(PunchSeconds, PunchSize);
}
