// Limits of play time and of lives, both filled up again each day. No game has one at present: the lists in UtilityData.Tables.cs are empty.
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class EarnCoinManager
{
    public Label? timerText; // Shows the time or the lives that are left.
    public Label? lifeTextTimer1, timerTextTimer1; // Show how long it takes until lives and play time are filled up again.
    public Node? lifesObj, timerObj;
    public Node? resetPurchasePanel, timerPurchasePanel; // Panels that sell more lives and more play time.
    public Button? lifePurchaseHomeBtn, timerPurchaseHomeBtn;

    private Routine? _playTime, _livesRefill, _timeRefill;
    private float _secondsLeft; // Play time.

    private static bool HasPlayTime => UtilityClass.IsInTimerState(Game);

    private static bool HasLives => UtilityClass.IsInLifeLeft(Game);

    public override void ShowLifeLeftPurchasePanel() => resetPurchasePanel?.Show();

    /// <summary>
    /// Shows how long it takes until lives and play time are filled up again, and then counts down by itself. Does nothing in games without such limits.
    /// </summary>
    public void UpdateTimer()
    {
        if (!HasLives && !HasPlayTime)
            return;
        _livesRefill?.Stop();
        _timeRefill?.Stop();
        _livesRefill = CountDown(UtilityClass.CalculateTimeLeftRetSeconds(Data.lifeLeftBallShooterGame), lifeTextTimer1);
        _timeRefill = CountDown(UtilityClass.CalculateTimeLeftRetSeconds(Data.easyMemoryGameTimeData), timerTextTimer1);
    }

    protected override void PauseChanged(bool isPaused)
    {
        if (isPaused)
            SaveTimer();
    }

    protected override void Quitting()
    {
        FinishMove();
        SaveTimer();
        TakeReward();
    }

    /// <summary>Shows the lives or the play time that are left, if the present game has such a limit, and begins to count the play time down.</summary>
    private void ShowPlayTime()
    {
        lifesObj?.IsOn = HasLives;
        timerObj?.IsOn = HasPlayTime;
        if (HasPlayTime && Data.easyMemoryGameTimeData.timeDuration > 0)
            _playTime = Run(CountPlayTime(Data.easyMemoryGameTimeData.timeDuration));
        TimerUi();
    }

    /// <summary>
    /// Shows how many lives the player has left or, in games with limited play time, how many seconds. While these are counted down, the countdown shows them.
    /// </summary>
    private void TimerUi()
    {
        if (HasPlayTime && _playTime is not { IsRunning: true })
            timerText?.Text = $"{Math.Max(0, Data.easyMemoryGameTimeData.timeDuration)}";
        else if (HasLives)
            timerText?.Text = $"{Data.lifeLeftBallShooterGame.lifeleft}";
    }

    private void SaveTimer()
    {
        if (HasPlayTime && _playTime != null)
            Data.easyMemoryGameTimeData.timeDuration = _secondsLeft;
        Hub.SaveGameData();
    }

    private void OnTimerPurchaseCompleted()
    {
        timerPurchasePanel?.Hide();
        OnPuzzlePlay?.Invoke();
        if (!HasPlayTime || _playTime == null)
            return;
        _playTime.Stop();
        _playTime = Run(CountPlayTime(Data.easyMemoryGameTimeData.timeDuration));
    }

    private void OnLifeLeftPurchaseCompleted()
    {
        timerPurchasePanel?.Hide();
        resetPurchasePanel?.Hide();
        TimerUi();
    }

    /// <summary>Counts the play time down. At its end, the game is paused and more time is offered.</summary>
    private IEnumerator<Wait?> CountPlayTime(float seconds)
    {
        for (float left = seconds; left > 0; left -= Time.Delta)
        {
            _secondsLeft = MathF.Floor(left);
            timerText?.Text = UtilityClass.SecondsToHoursFormat((int)left);
            yield return null;
        }

        _secondsLeft = 0;
        timerText?.Text = "0";
        timerPurchasePanel?.Show();
        OnPuzzlePause?.Invoke();
    }

    /// <summary>Begins to show in a label how much time is left, and counts down to 0. Nothing else happens then.</summary>
    /// <returns>The running countdown, by which the caller can stop it.</returns>
    private Routine CountDown(float seconds, Label? label)
    {
        return Run(Count());

        IEnumerator<Wait?> Count()
        {
            for (float left = seconds; left > 0; left -= Time.Delta)
            {
                label?.Text = UtilityClass.SecondsToHoursFormat((int)left);
                yield return null;
            }

            label?.Text = "0";
        }
    }
}
