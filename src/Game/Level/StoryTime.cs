using Engine;

namespace Quor_Common;

/// <summary>While the player is told something, and when all is done, the level's clock stands still: who reads slowly loses nothing.</summary>
public sealed class StoryTime : Component
{
    private const float Breath = 2; // The room may change between two parts of a talk.
    private const int OverTalk = 7;

    public TimerManager? Clock;
    public ProgressManager? Progress;

    /// <summary>Can be touched during a talk, unless a cut-scene hides it.</summary>
    public Node? Menu;

    private Telling[]? _tellings;
    private BaseLevelManager? _level;
    private double _lastTold = double.MinValue;
    private bool _holdsClock;

    /// <summary>The player hasn't played since the last words or pictures.</summary>
    public bool GoesOn => Time.RealNow < _lastTold + Breath;

    /// <summary>How many times the player has been told something, with play between.</summary>
    public int Tellings { get; private set; }

    /// <summary>The level's menu lies over it.</summary>
    public bool IsPutAside => _level is { IsInSettingsPage: true };

    protected override void Started()
    {
        _tellings = [.. Node.Scene!.FindAll<Telling>()];
        _level = Scenes.Find<BaseLevelManager>(Node);
    }

    protected override void EachFrame()
    {
        bool isTold = Array.Exists(_tellings!, static telling => telling.IsAtWork);
        if (isTold)
        {
            if (!GoesOn)
                Tellings++;
            _lastTold = Time.RealNow;
        }

        Menu?.Order = isTold && !Array.Exists(_tellings!, static telling => telling.HidesLevel) ? OverTalk : 0;
        Hold(isTold || Progress is { progressValue: >= 100 });
    }

    private void Hold(bool holds)
    {
        if (Clock == null || holds == _holdsClock || SaveManager.HasEnded || (holds && Clock.IsStopTimer))
            return;
        _holdsClock = holds;
        Clock.UpdateTimerData(); // A stopped clock isn't saved.
        Clock.StopTimer(holds);
    }
}
