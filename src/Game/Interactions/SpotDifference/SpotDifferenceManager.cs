using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// The game in which the player has to find all differences between two pictures before the time is up. A level has at most one. Once it is won, it doesn't
/// open again.
/// </summary>
public sealed partial class SpotDifferenceManager : LevelPart
{
    private const float LateTouchSeconds = 0.8f; // How long touches that were still meant for the pictures do nothing after the game's end.

    // Shown while the game is open: the dark behind it, the pictures, and the buttons. The last one is the page for a lost game.
    public Node? SpotDifferenceCamera;
    public Node? SpotDifferenceGameObject;
    public Node? SpotDifferenceCanvas;
    public Node? SpotDifferenceLoseCanvas;

    /// <summary>Animation that is shown when all differences are found, until the game closes.</summary>
    public Node? Solved;

    public Button? BackButton;
    public Button? ResetButton;

    /// <summary>Shows how many of the differences were found.</summary>
    public Picture? SpotDifferenceBar;
    public SpotDifferenceTimer? SpotDifferenceTimer;

    // How many differences were found, and how many there are.
    public int CurrentCount;
    public int TotalCount;

    /// <summary>How much of <see cref="SpotDifferenceBar"/> is filled, from 0 to 100. Not updated for the last difference, which fills the bar.</summary>
    public float ProgressValue;

    /// <summary>The differences: things in only one of the pictures. Each disappears when it is found.</summary>
    public List<Button> SpotButtons = [];

    /// <summary>Plays where a difference was found.</summary>
    public Particles? CollectEffect;
    public bool IsCompleted;

    /// <summary>
    /// Invisible layer over everything else. When the game ends, it takes the touches that were still meant for the pictures: they would answer the page for a
    /// lost game, or replace the remark for a won one, before the player has seen it.
    /// </summary>
    public LateTouches? LateTouches;

    /// <summary>Whether the pictures cover the level.</summary>
    internal bool IsOpen => SpotDifferenceGameObject is { IsShown: true };

    public void SpotDifferenceOpen()
    {
        if (IsCompleted || SpotButtons.Count == 0)
            return;
        BaseLevelManager.AlphaTextManager?.HideUnlessNew(); // The pictures would cover a part of an older remark.
        SetWindow(true);
        SpotDifferenceReset();
        StartAgain();
    }

    /// <summary>Closes the game and stops its clock, so that it can't be lost while it is closed.</summary>
    public void SpotDifferenceClose()
    {
        SetWindow(false);
        SpotDifferenceLoseCanvas?.Hide();
        CancelCalls();
        SpotDifferenceTimer?.StopTimer();
    }

    public void OnClickBackButton()
    {
        PlayClick();
        if (IsCompleted)
            CloseSolved();
        else
            SpotDifferenceClose();
    }

    public void OnClickResetButton()
    {
        if (IsCompleted)
            return;
        PlayClick();
        SpotDifferenceReset();
        SpotDifferenceRestart();
    }

    public void SpotDifferenceReset()
    {
        SpotButtons.ForEach(spot => spot.Node.Show());
        SpotDifferenceTimer?.ResetTimer();
        CurrentCount = 0;
        ProgressValue = 0;
        SpotDifferenceBar?.Fill = 0;
    }

    public void SpotDifferenceRestart()
    {
        CancelCalls(StartAgain);
        Later(1, StartAgain);
    }

    public void StartAgain()
    {
        SpotDifferenceLoseCanvas?.Hide();
        StartSpotDifferenceTimer();
    }

    public void StartSpotDifferenceTimer() => SpotDifferenceTimer?.StartTimer();

    public void OnDifferenceSpotted(Button spot)
    {
        if (IsCompleted)
            return;
        spot.Node.Hide();
        AudioManager?.StartPlayingAudio(1);
        CollectEffect?.Node.WorldPosition = spot.Node.WorldPosition;
        CollectEffect?.Play();
        CurrentCount++;
        if (CurrentCount >= TotalCount)
        {
            OnSpotDifferenceCompleted();
            return;
        }

        ProgressValue += 100 / TotalCount;
        SpotDifferenceBar?.Fill = ProgressValue / 100;
    }

    public void OnSpotDifferenceCompleted()
    {
        AddCompletedSpotDifferenceSaveData();
        IsCompleted = true;
        SpotDifferenceBar?.Fill = 1;
        Solved?.Show();
        SpotDifferenceTimer?.StopTimer();
        CancelCalls();
        Later(1, CloseSolved);
    }

    public void AddCompletedSpotDifferenceSaveData()
    {
        List<string> done = SaveManager.LevelSpotDifference.JSONSpotDifference;
        if (done.Contains(BaseLevelManager.CurrentLevelName))
            return;
        done.Add(BaseLevelManager.CurrentLevelName);
        SaveManager.SaveSpotDifferenceData(BaseLevelManager.GetFolderName());
    }

    public void OnTimerComplete()
    {
        SpotDifferenceLoseCanvas?.Show();
        IgnoreLateTouches();
    }

    protected override void Started()
    {
        SaveManager.LoadSpotDifferenceData(BaseLevelManager.GetFolderName());
        IsCompleted = SaveManager.LevelSpotDifference.JSONSpotDifference.Contains(BaseLevelManager.CurrentLevelName);
        foreach (Button spot in SpotButtons)
        {
            spot.Sound = null; // A found difference has a sound of its own.
            spot.MustBeFound = true;
            spot.OnClick.Add(() => OnDifferenceSpotted(spot));
        }

        BackButton?.OnClick.Add(OnClickBackButton);
        ResetButton?.OnClick.Add(OnClickResetButton);
    }

    /// <summary>Closes the game when all differences are found, and shows a remark that says so. There is no reward.</summary>
    private void CloseSolved()
    {
        IgnoreLateTouches();
        SpotDifferenceClose();
        BaseLevelManager.ShowAlphaText("Pair_Found");
    }

    private void IgnoreLateTouches()
    {
        LateTouches?.TakeFor(LateTouchSeconds);
        BackKey.IgnoreLate(Node);
    }

    private void SetWindow(bool isShown)
    {
        SpotDifferenceCamera?.IsOn = isShown;
        SpotDifferenceGameObject?.IsOn = isShown;
        SpotDifferenceCanvas?.IsOn = isShown;
    }
}
