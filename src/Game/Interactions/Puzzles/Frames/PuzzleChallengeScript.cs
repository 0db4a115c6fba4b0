using Engine;
using Zeph;

namespace Quor_Common;

/// <summary>
/// Counts the moves that a puzzle still allows, or the time while the player plays it against the clock. Lies in the puzzle's window, so that the clock stops
/// while that is closed.
/// </summary>
public sealed class PuzzleChallengeScript : Component
{
    private const float WarningSeconds = 30;
    private const float ClockLargeScale = 0.45f, ClockSmallScale = 0.35f;

    public PuzzleManager? PuzzleManager;

    /// <summary>
    /// Whether the player is asked to play against the clock when the window opens for the first time in a visit. Only happens if they have enough gold for it.
    /// </summary>
    public bool ShowTimerChallengePage;

    /// <summary>Whether the clock is running. False again when the time is up or the puzzle is solved.</summary>
    public bool IsTimerChallengeAccepted;

    // How many moves the puzzle allows, and how many are left.
    public int TotalMoves;
    public int CurrentMove;
    public Label? MoveText;

    public Label? TimerText;
    public Node? TimeOutText;

    /// <summary>Picture of a clock. It pulsates in the last 30 seconds.</summary>
    public Node? Clock;

    /// <summary>Plays its first sound, a ticking, in the last 30 seconds.</summary>
    public AudioManager? AudioManager;

    // Seconds that the player has, and that are left. If TotalTime is 0, only moves are counted.
    public float TotalTime;
    public float CurrentTime;
    public bool IsAnimating;
    public int hours;
    public int minutes;
    public int seconds;

    public Tween? ClockVisualEffect { get; private set; }

    /// <summary>
    /// Counts a move. To be called by the puzzle. After the last one, its window pauses the puzzle and offers more moves. Ignored while the counter is hidden:
    /// with <see cref="ShownOnReplay"/>, it limits the moves only when the level is played again.
    /// </summary>
    public void OnMoveUsed()
    {
        if (!Node.IsShown)
            return;
        CurrentMove--;
        SetMovesText();
        if (CurrentMove == 0)
            PuzzleManager?.OnPuzzleOutOfMoves.Raise();
    }

    public void AddExtraMoves(int moveCount)
    {
        CurrentMove += moveCount;
        SetMovesText();
        if (PuzzleManager != null)
            UtilityClass.AnalyticsPuzzleMovesBuyMoves(PuzzleManager.BaseLevelManager.CurrentLevelName, PuzzleManager.PuzzleUniqueID, moveCount);
    }

    public void OutOfMovesReset()
    {
        CurrentMove = TotalMoves;
        SetMovesText();
    }

    public void SetMovesText() => MoveText?.Text = $"{CurrentMove}";

    /// <summary>Starts the clock. Does nothing if <see cref="TotalTime"/> is 0.</summary>
    public void OnPuzzleTimerChallengeAccepted()
    {
        if (TotalTime <= 0)
            return;
        IsTimerChallengeAccepted = true;
        CurrentTime = TotalTime;
    }

    public void OnPuzzleTimerEnded()
    {
        TimeOutText?.Show();
        StopClock();
        PuzzleManager?.GiveRewardForChallenge = false;
    }

    public void SetTimerText()
    {
        if (TimerText == null)
            return;
        var left = TimeSpan.FromSeconds(CurrentTime);
        (hours, minutes, seconds) = (left.Hours, left.Minutes, left.Seconds);
        TimerText.Text = $"{hours:00}:{minutes:00}:{seconds:00}";
        if (CurrentTime <= WarningSeconds)
            DoScale();
    }

    public void DoScale()
    {
        if (IsAnimating)
            return;
        IsAnimating = true;
        ClockVisualEffect = Clock?.ScaleTo(ClockLargeScale, 0.25f).Then(() => ClockVisualEffect = Clock.ScaleTo(ClockSmallScale, 0.25f).Loop());
        AudioManager?.StartPlayingAudio(0);
    }

    protected override void Started() => Later(0.5f, OfferChallenge);

    protected override void EachFrame()
    {
        if (!IsTimerChallengeAccepted)
            return;
        if (PuzzleManager is { IsOver: true })
        {
            StopClock();
            return;
        }

        if (PuzzleManager is { BaseLevelManager.IsCovered: true } or { IsPageOpen: true })
        {
            StopTicking();
            return;
        }

        CurrentTime -= Time.Delta;
        if (CurrentTime <= 0)
            OnPuzzleTimerEnded();
        else
            SetTimerText();
    }

    protected override void Disabled() => StopTicking();

    private void OfferChallenge()
    {
        PuzzleManager?.OnPuzzleChallengeAccepted.Add(OnPuzzleTimerChallengeAccepted);
        if (ShowTimerChallengePage && PuzzleManager is { CanOfferChallenge: true })
            PuzzleManager.OnPuzzleChallengeShowPanel.Raise();
    }

    /// <summary>Stops the clock's ticking and pulsating. If time is left, both begin again when the player goes on.</summary>
    private void StopTicking()
    {
        if (!IsAnimating)
            return;
        IsAnimating = false;
        ClockVisualEffect?.Stop();
        AudioManager?.StopPlayingAudio();
    }

    private void StopClock()
    {
        if (!IsTimerChallengeAccepted)
            return;
        IsTimerChallengeAccepted = false;
        StopTicking();
        Clock?.Scale = new System.Numerics.Vector2(ClockLargeScale);
    }
}
