using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

// The clocks of a pass, during which helps are free, and of a friend's challenge. Also the sparkle where the player taps.
public sealed partial class GameManager
{
    private const int SaveIntervalSeconds = 10; // How often the time that is left of a pass is saved.

    /// <summary>
    /// PackTimer shows how much is left of a pass, a time in which helps are free. PackTimerClock is the clock in it: hidden if the pass lasts for several
    /// days, because the number of the day is shown then.
    /// </summary>
    public Node? PackTimer, PackTimerClock;

    public Label? PackTimerText, PackTimerDayCount;
    public Node? ChallengeTimerObject;
    public Label? ChallengeTimer;
    public Picture? ChallengerImage;
    public Particles? ClickEffect;

    /// <summary>Whether a pass is running: a time, bought or given, in which helps are free.</summary>
    public bool IsFreeForNow;

    /// <summary>
    /// Seconds until helps cost something again: what is left of the player's pass or, if it gives some hours on each day, of today's hours. Not used for the
    /// pass of 29 days.
    /// </summary>
    public float Timer;

    public bool IsChallengeTimerOver;

    /// <summary>Seconds played in a friend's challenge, without the time in which the level's clock is stopped.</summary>
    public float ChallengeTime;

    private TimerManager? _levelClock;
    private int _shownSeconds;

    /// <summary>Shows how long the player's pass, a time in which helps are free, still lasts.</summary>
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
        PackTimer?.Alpha = IsLevelClockStopped ? 0 : 1; // The hint button, below which this label lies, is hidden or covered meanwhile.
        if (!IsFreeForNow || Data.unlimitedOfferTime.purchased || IsLevelClockStopped) // The purchased offer is counted in days, not here.
            return;
        Timer -= Time.Delta;
        Data.PackTimer = Timer;
        if (_shownSeconds / SaveIntervalSeconds != (int)Timer / SaveIntervalSeconds)
            Hub.SaveGameData(); // Without this, a crash would give the player all that time back.
        if (_shownSeconds != (int)Timer)
            SetTimerText();
        if (Timer <= 0)
            Hub.OnPackOfferOver();
    }

    /// <summary>Whether the level's clock is stopped, as during talks, in the menu and when everything is done.</summary>
    private bool IsLevelClockStopped => (_levelClock ??= Scenes.Find<TimerManager>(Node)) is { IsStopTimer: true };

    /// <summary>Ends the level when it takes longer than the friend needed. The challenge is lost then.</summary>
    private void CheckChallengeTime()
    {
        if (IsChallengeTimerOver || SaveManager.HasEnded || !CurrentActiveChallenge.IsInChallenge
            || CurrentActiveChallenge.CurrentChallenge is not { } challenge)
            return;
        if (IsLevelClockStopped)
            return;
        ChallengeTime += Time.Delta;
        if (!(ChallengeTime > challenge.TargetTimer))
            return;
        IsChallengeTimerOver = CurrentActiveChallenge.IsTimeOver = true;
        SaveManager.EndVisit();
        Data.congratulationPageId = LevelEnd.Completed;
        Data.lastLevelCompletedTime = (int)ChallengeTime;
        Hub.OpenResultPage();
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
        PackTimerDayCount?.Text = Hub.GetPassText();
        SetTimerText();
    }
}
