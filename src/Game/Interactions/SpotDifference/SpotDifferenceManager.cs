using Engine;

namespace Quor_Common;

/// <summary>Two pictures that differ, and little time to see where. A level has it once: when it is done it doesn't open again.</summary>
public sealed partial class SpotDifferenceManager : LevelPart
{
    // The page.
    public Node? SpotDifferenceCamera;
    public Node? SpotDifferenceGameObject;
    public Node? SpotDifferenceCanvas;
    public Node? SpotDifferenceLoseCanvas;

    /// <summary>Shines when all are found, until the page closes.</summary>
    public Node? Solved;

    public Button? BackButton;
    public Button? ResetButton;
    public Picture? SpotDifferenceBar;
    public SpotDifferenceTimer? SpotDifferenceTimer;
    public int CurrentCount;
    public int TotalCount;

    /// <summary>Of the bar, in percent.</summary>
    public float ProgressValue;

    /// <summary>One for each difference.</summary>
    public List<Button> SpotButtons = [];

    /// <summary>Sparkles where one was found.</summary>
    public Particles? CollectEffect;
    public bool IsCompleted;

    public void SpotDifferenceOpen()
    {
        if (IsCompleted || SpotButtons.Count == 0)
            return;
        SetWindow(true);
        SpotDifferenceReset();
        StartAgain();
    }

    /// <summary>The clock stops with it: it must not call the game lost over another page.</summary>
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
        SpotDifferenceClose();
    }

    public void OnClickResetButton()
    {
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

    public void OnTimerComplete() => SpotDifferenceLoseCanvas?.Show();

    protected override void Started()
    {
        SaveManager.LoadSpotDifferenceData(BaseLevelManager.GetFolderName());
        IsCompleted = SaveManager.LevelSpotDifference.JSONSpotDifference.Contains(BaseLevelManager.CurrentLevelName);
        SpotButtons.ForEach(spot => spot.OnClick.Add(() => OnDifferenceSpotted(spot)));
        BackButton?.OnClick.Add(OnClickBackButton);
        ResetButton?.OnClick.Add(OnClickResetButton);
    }

    /// <summary>Closes the page, and tells the player that the game is won. It pays nothing.</summary>
    private void CloseSolved()
    {
        SpotDifferenceClose();
        BaseLevelManager.ShowAlphaText("Pair_Found");
    }

    private void SetWindow(bool isShown)
    {
        SpotDifferenceCamera?.IsOn = isShown;
        SpotDifferenceGameObject?.IsOn = isShown;
        SpotDifferenceCanvas?.IsOn = isShown;
    }
}
