using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Some games can be limited by time or by lives, which a new day fills up again. None is: the sets in <see cref="UtilityData"/> are empty.</summary>
public sealed partial class EarnCoinManager
{
    public Label? timerText; // Time or lives left.
    public Label? lifeTextTimer1, timerTextTimer1; // Until they are filled up.
    public Node? lifesObj, timerObj;
    public Node? resetPurchasePanel, timerPurchasePanel; // More lives, more time.
    public Button? lifePurchaseHomeBtn, timerPurchaseHomeBtn;

    private Routine? _playTime, _livesRefill, _timeRefill;
    private float _secondsLeft;

    private static bool HasPlayTime => UtilityClass.IsInTimerState(Game);

    private static bool HasLives => UtilityClass.IsInLifeLeft(Game);

    public override void ShowLifeLeftPurchasePanel() => resetPurchasePanel?.Show();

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
        SaveTimer();
        if (HasWon && collect is { Interactable: false })
            CollectOrContinue(); // The stars are paid, so the next level must be kept.
    }

    private void ShowPlayTime()
    {
        lifesObj?.IsOn = HasLives;
        timerObj?.IsOn = HasPlayTime;
        if (HasPlayTime && Data.easyMemoryGameTimeData.timeDuration > 0)
            _playTime = Run(CountPlayTime(Data.easyMemoryGameTimeData.timeDuration));
        TimerUi();
    }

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
