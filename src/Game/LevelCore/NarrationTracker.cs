using Engine;

namespace Quor_Common;

/// <summary>
/// Stops the level's clock while the player is told something (see <see cref="Narration"/>), while the menu, the store or a dialog covers the level, and when
/// the level is done. So slow readers lose no time, neither of their result nor of a pass for free help. Also notices when the level's opening is over.
/// </summary>
public sealed class NarrationTracker : Component
{
    private const float LongestGap = 2; // Seconds. A shorter pause belongs to the same talk: the room may be changing.
    private const int OrderAboveTalk = 7;

    public TimerManager? Clock;
    public ProgressManager? Progress;

    /// <summary>The buttons of the level's menu and of the store. They can be pressed during talks, but not while a cut-scene covers the level.</summary>
    public List<Node> UsableInTalks = [];

    private readonly Dictionary<Node, int> _usualOrders = []; // For each button in UsableInTalks, its Order while there is no talk.
    private Narration[]? _narrations;
    private BaseLevelManager? _level;
    private double _lastNarration = double.MinValue;
    private bool _hasStoppedClock;
    private float _freeSeconds; // How long the player has been able to play since the last narration or dialog.

    /// <summary>Whether a talk, a cut-scene or a page that tells the story is shown (<see cref="Narration"/>).</summary>
    public bool IsNarratingNow => _narrations != null && Array.Exists(_narrations, static narration => narration.IsActive);

    /// <summary>Whether a talk, a cut-scene or a page that tells the story is shown, or was until two seconds ago: another one often follows soon.</summary>
    public bool IsNarrating => Time.RealNow < _lastNarration + LongestGap;

    /// <summary>
    /// How many talks, cut-scenes and pages (<see cref="Narration"/>) the player has seen on this visit. Those that follow each other without play in between
    /// count as one.
    /// </summary>
    public int NarrationCount { get; private set; }

    /// <summary>Whether the menu, the store or a dialog covers the level.</summary>
    public bool IsCovered => _level is { IsCovered: true };

    protected override void Created() => SaveManager.BeginOpening();

    protected override void Started()
    {
        UsableInTalks.ForEach(button => _usualOrders[button] = button.Order);
        _narrations = [.. Node.Scene!.FindAll<Narration>()];
        _level = Scenes.Find<BaseLevelManager>(Node);
    }

    protected override void EachFrame()
    {
        bool isNarratingNow = IsNarratingNow;
        if (isNarratingNow)
        {
            if (!IsNarrating)
                NarrationCount++;
            _lastNarration = Time.RealNow;
        }

        bool isLevelHidden = Array.Exists(_narrations!, static narration => narration.HidesLevel);
        foreach ((Node button, int order) in _usualOrders)
            button.Order = isNarratingNow && !isLevelHidden ? OrderAboveTalk : order;
        _freeSeconds = isNarratingNow || IsCovered ? 0 : _freeSeconds + Time.RealDelta;
        if (_freeSeconds > LongestGap)
            SaveManager.EndOpening();
        SetClockStopped(isNarratingNow || IsCovered || Progress is { IsDone: true });
    }

    private void SetClockStopped(bool isStopped)
    {
        if (Clock == null || isStopped == _hasStoppedClock || SaveManager.HasEnded || (isStopped && Clock.IsStopTimer))
            return;
        _hasStoppedClock = isStopped;
        Clock.UpdateTimerData(); // A stopped clock isn't saved.
        Clock.StopTimer(isStopped);
    }
}
