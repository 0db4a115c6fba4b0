using Engine;
using Zeph;

namespace Quor_Common;

/// <summary>Counts the moves of a puzzle, and its time if the player has taken the challenge. Lies in the window, so that it rests while that is closed.</summary>
public sealed class PuzzleChallengeScript : Component
{
    private const float HurrySeconds = 30;
    private const float ClockLarge = 0.45f, ClockSmall = 0.35f;

    public PuzzleManager? PuzzleManager;

    /// <summary>Offers the challenge when the window opens for the first time.</summary>
    public bool ShowTimerChallengePage;
    public bool IsTimerChallengeAccepted;

    public int TotalMoves;
    public int CurrentMove;
    public Label? MoveText;

    public Label? TimerText;
    public Node? TimeOutText;

    /// <summary>Beats when time gets short.</summary>
    public Node? Clock;
    public AudioManager? AudioManager;
    public float TotalTime;
    public float CurrentTime;
    public bool IsAnimating;
    public int hours;
    public int minutes;
    public int seconds;

    public Tween? ClockVisualEffect { get; private set; }

    /// <summary>A counter that isn't there counts nothing: see <see cref="ShownOnReplay"/>.</summary>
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

    /// <summary>Who counts only moves has no time that could run out.</summary>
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
        if (CurrentTime <= HurrySeconds)
            DoScale();
    }

    public void DoScale()
    {
        if (IsAnimating)
            return;
        IsAnimating = true;
        ClockVisualEffect = Clock?.ScaleTo(ClockLarge, 0.25f).Then(() => ClockVisualEffect = Clock.ScaleTo(ClockSmall, 0.25f).Loop());
        AudioManager?.StartPlayingAudio(0);
    }

    protected override void Started()
    {
        Later(0.5f, Offer);

        // Time that runs out during the celebration takes nothing away.
        PuzzleManager?.OnPlayPuzzleCompletionAnimation.Add(StopClock);
    }

    protected override void EachFrame()
    {
        if (!IsTimerChallengeAccepted)
            return;
        CurrentTime -= Time.Delta;
        if (CurrentTime <= 0)
            OnPuzzleTimerEnded();
        else
            SetTimerText();
    }

    private void Offer()
    {
        PuzzleManager?.OnPuzzleChallengeAccepted.Add(OnPuzzleTimerChallengeAccepted);
        if (ShowTimerChallengePage && PuzzleManager is { CanBeRaced: true })
            PuzzleManager.OnPuzzleChallengeShowPanel.Raise();
    }

    private void StopClock()
    {
        if (!IsTimerChallengeAccepted)
            return;
        IsTimerChallengeAccepted = false;
        ClockVisualEffect?.Stop();
        AudioManager?.StopPlayingAudio();
        Clock?.Scale = new System.Numerics.Vector2(ClockLarge);
    }
}
