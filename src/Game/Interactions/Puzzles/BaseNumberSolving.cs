using Engine;

namespace Quor_Common;

/// <summary>
/// A lock with wheels of pictures. It turns only when the player has seen every clue elsewhere in the level: each is told by <see cref="ClueViewed"/>.
/// </summary>
[CreationOrder(-1)] // Its frame asks, when both are shown, whether the player may see the buttons.
public sealed partial class BaseNumberSolving : LevelPart, IPointerClick
{
    private const float OpeningSeconds = 1;
    private const float NodSeconds = 0.9f, Nod = 0.25f;
    private const float Faint = 0.4f;

    /// <summary>Remembers that it is open.</summary>
    [Flag(FlagUse.Written)] public string SaveCompleteString = "";

    /// <summary>The wheels.</summary>
    public ClickingButton[] ObjButtons = [];

    // What is said when clues are missing, and when the pictures are wrong.
    [TextKey] public string KeyClueNotViewed = "";
    [TextKey] public string KeyLockButtonPress = "";

    public Button? LockButton;
    public Node? LockImage;
    public Node? UnlockImage;

    /// <summary>Sets all wheels right. Comes with the side hint.</summary>
    public Button? AutoSolveButton;
    public Node? SideHint;

    /// <summary>The frame whose buttons belong to this lock.</summary>
    public SolvingManager? SideSolvingManager;

    /// <summary>Which clues were seen.</summary>
    public List<bool> NumberOfClues = [];

    [IdOf(typeof(HintClueObjects))] public int HintUniqueID = -1;

    /// <summary>All clues were seen.</summary>
    public SceneEvent OnClueViewed = new();
    public SceneEvent OnSideClueViewed = new();
    public SceneEvent OnCompleted = new();

    public bool IsAllCluesViewed { get; set; }
    public bool IsSideHintViewed { get; set; }
    public bool IsCompleted { get; set; }

    /// <summary>No bolt has to be pressed: once the right pictures stand still for a moment, it opens.</summary>
    public bool OpensItself;

    private Tween? _nod;
    private int _turns;

    private bool CanBePlayed => IsAllCluesViewed && !IsCompleted;

    public void ClueViewed(int index)
    {
        if (index >= 0 && index < NumberOfClues.Count)
            NumberOfClues[index] = true;
        if (NumberOfClues.Contains(false))
            return;
        IsAllCluesViewed = true;
        SetCanClick(!IsCompleted);
        ShowWhatTurns();
        OnClueViewed.Raise();
    }

    public void ShowSideHintClue()
    {
        SideHint?.Show();
        IsSideHintViewed = true;
        OnSideClueViewed.Raise();
        AutoSolveButton?.Node.Show();
    }

    /// <summary>Every wheel shows the right picture.</summary>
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
        ShowWhatTurns();
        LockButton?.OnClick.RemoveAll();
        LockImage?.Hide();
        UnlockImage?.Show();
        if (HintUniqueID != -1)
            Hints?.OnHintObjectSolved(HintUniqueID);
        if (!string.IsNullOrEmpty(SaveCompleteString))
            BaseLevelManager.AddCustomStringToSaveData(SaveCompleteString);
        BaseLevelManager.SetFullScreenCanvasState(true);
        Later(OpeningSeconds, InvokeOnCompleted); // Comes even if the close-up is gone by then.
    }

    public void InvokeOnCompleted()
    {
        BaseLevelManager.SetFullScreenCanvasState(false);
        OnCompleted.Raise();
        SideSolvingManager?.OnSolvingCompleted.Raise();
        OnSolvingClosed();
    }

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
            BaseLevelManager.ShowAlphaText(KeyClueNotViewed);
    }

    public void OnClickSolvingButton()
    {
        if (IsAllCluesViewed)
            PlayClickSound();
        Hints?.HideHintGameObject();
        ShowAlphaText();
    }

    /// <summary>Says that clues are missing, if they are.</summary>
    public void ShowAlphaText()
    {
        if (!IsAllCluesViewed)
            BaseLevelManager.ShowAlphaText(KeyClueNotViewed);
    }

    public void PlayClickSound() => AudioManager?.StartPlayingAudio(0);

    public void PlayLockSound() => AudioManager?.StartPlayingAudio(1);

    public void OnPointerClick(Finger finger) => ShowAlphaText();

    protected override void Enabled()
    {
        // An open lock was remembered by its flag.
        IsCompleted |= SaveCompleteString != "" && SaveManager.LevelData.customSave.Contains(SaveCompleteString);
        foreach (ClickingButton wheel in ObjButtons)
        {
            wheel.thisObjects.ShowFirstObject();
            if (IsCompleted)
                wheel.thisObjects.SetToCorrectObject();
            wheel.canClick |= CanBePlayed;
        }

        ShowWhatTurns();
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
        AutoSolveButton?.Node.IsOn = hasSideHint;
    }

    protected override void Disabled() => SideSolvingManager?.CanShowSolvingCanvas = false;

    protected override void Started()
    {
        LockButton?.OnClick.Add(OnClickLockButton);
        foreach (ClickingButton wheel in ObjButtons)
        {
            Follow(wheel, wheel.upButton, wheel.upButtonType);
            Follow(wheel, wheel.downButton, wheel.downButtonType);
        }

        AutoSolveButton?.OnClick.Add(() =>
        {
            OnClickSolvingButton();
            AutoSolveSolving();
        });
    }

    /// <summary>As long as a clue is missing, arrows and bolt are faint; a touch says why. Open, it keeps its pictures and has no arrows.</summary>
    private void ShowWhatTurns()
    {
        float alpha = IsAllCluesViewed || IsCompleted ? 1 : Faint;
        LockButton?.Node.Alpha = alpha;
        if (IsCompleted)
            alpha = 0;
        foreach (ClickingButton wheel in ObjButtons)
        {
            wheel.upButton?.Node.Alpha = alpha;
            wheel.downButton?.Node.Alpha = alpha;
        }
    }

    private void Follow(ClickingButton wheel, Button? button, SolvingButton type) => button?.OnClick.Add(() =>
    {
        wheel.OnButtonClick(type);
        OnClickSolvingButton();
        wheel.DoShakeRotation(button);
        if (!CanBePlayed)
            return;
        int turn = ++_turns;
        if (!OpensItself)
            ShowWhatOpens();
        else if (CheckShowLock())
            Later(NodSeconds, () => OpenAfter(turn));
    });

    /// <summary>Wheels that only pass the right pictures open nothing.</summary>
    private void OpenAfter(int turn)
    {
        if (turn != _turns || !CanBePlayed)
            return;
        PlayLockSound();
        CheckWin();
    }

    /// <summary>Where nothing opens by itself, the bolt nods at each turn, for it wants to be pressed.</summary>
    private void ShowWhatOpens()
    {
        _nod?.Finish();
        _nod = LockButton?.Node.PunchScale(NodSeconds, Nod);
    }
}
