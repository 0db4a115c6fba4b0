using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

/// <summary>The clocks of a pass and of a friend's challenge, and the spark where the player taps.</summary>
public sealed partial class GameManager
{
    /// <summary>The whole display of a pass; in it a clock, or the days that are left.</summary>
    public Node? PackTimer, PackTimerClock;

    public Label? PackTimerText, PackTimerDayCount;
    public Node? ChallengeTimerObject;
    public Label? ChallengeTimer;
    public Picture? ChallengerImage;
    public Particles? ClickEffect;

    /// <summary>Helps are free while a pass runs.</summary>
    public bool IsFreeForNow;

    /// <summary>Seconds left of the pass.</summary>
    public float Timer;

    public bool IsChallengeTimerOver;

    /// <summary>Seconds since the challenge began.</summary>
    public float ChallengeTime;

    private TimerManager? _levelClock;
    private int _shownSeconds;

    public void SetTimerText()
    {
        _shownSeconds = (int)Timer;
        PackTimerText?.Text = UtilityClass.SecondsToHoursFormat(Math.Max(0, (int)Timer));
    }

    protected override void EachFrame()
    {
        if (ClickEffect == null || !App.Pointer.WasPressed || App.Pointer.Position is not { } place)
            return;
        ClickEffect.Node.WorldPosition = place;
        ClickEffect.Play();
    }

    protected override void EachFrameLate()
    {
        CheckChallengeTime();
        if (!IsFreeForNow || Data.unlimitedOfferTime.purchased || IsLevelClockStopped) // The second one counts days.
            return;
        Timer -= Time.Delta;
        Data.PackTimer = Timer;
        if (_shownSeconds / 60 != (int)Timer / 60)
            Hub.SaveGameData(); // Or a crash would give the time back.
        if (_shownSeconds != (int)Timer)
            SetTimerText();
        if (Timer <= 0)
            Hub.OnPackOfferOver();
    }

    /// <summary>Somebody talks, or the level is done.</summary>
    private bool IsLevelClockStopped => (_levelClock ??= Scenes.Find<TimerManager>(Node)) is { IsStopTimer: true };

    /// <summary>When the friend's time has passed, the challenge is lost and its level over.</summary>
    private void CheckChallengeTime()
    {
        if (IsChallengeTimerOver || SaveManager.HasEnded || !CurrentActiveChallenge.IsInChallenge || CurrentActiveChallenge.CurrentChallenge is not { } challenge)
            return;
        if (IsLevelClockStopped)
            return;
        ChallengeTime += Time.Delta;
        if (!(ChallengeTime > challenge.TargetTimer))
            return;
        IsChallengeTimerOver = CurrentActiveChallenge.IsTimeOver = true;
        SaveManager.EndVisit();
        Data.congratulationPageId = Completed;
        Data.lastLevelCompletedTime = (int)ChallengeTime;
        Hub.LoadResult();
    }

    private void SetChallengerInfo()
    {
        ChallengeTimerObject?.IsOn = CurrentActiveChallenge.IsInChallenge;
        if (CurrentActiveChallenge.CurrentChallenge is not { } challenge)
            return;
        ChallengeTimer?.Text = UtilityClass.SecondsToHoursFormat((int)challenge.TargetTimer);
        if (challenge.ChallengerImage != null)
            ChallengerImage?.Art = challenge.ChallengerImage;
    }

    private void ShowPass()
    {
        Timer = Data.PackTimer;
        IsFreeForNow = Data.IsFreeForNow;
        PackTimer?.IsOn = IsFreeForNow;
        PackTimerClock?.IsOn = !Hub.IsPassForDays;
        PackTimerDayCount?.Node.IsOn = Hub.IsPassForDays;
        PackTimerDayCount?.Text = Hub.TellPass();
        SetTimerText();
    }
}
