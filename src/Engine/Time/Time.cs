namespace Engine;

/// <summary>The game's clock, in seconds. Game time runs at the speed of <see cref="Scale"/>; real time runs even while the game is paused.</summary>
public sealed class Time
{
    /// <summary>Seconds that pass in one step of physics, whatever the frame rate.</summary>
    public const float Step = 1 / 60f;

    private const float LongestFrame = 0.1f; // If a frame takes longer, as when the machine stalls, game time doesn't jump ahead.
    private readonly Func<DateTime> _today;

    internal Time(Func<DateTime> today) => _today = today;

    /// <summary>Speed of game time: 1 is normal, 0 a pause.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Game time since the last frame, in seconds; 0 during a pause.</summary>
    public float Delta { get; private set; }

    /// <summary>Real time since the last frame, in seconds, but never more than 0.1.</summary>
    public float RealDelta { get; private set; }

    /// <summary>Game time since the game began, in seconds. It stands still during a pause.</summary>
    public double Now { get; private set; }

    public double RealNow { get; private set; }
    public long Frame { get; private set; }

    /// <summary>The player's local date and time of day. Tests can set another one.</summary>
    public DateTime Today => _today();

    internal void Advance(float seconds)
    {
        RealDelta = Math.Min(seconds, LongestFrame);
        Delta = RealDelta * Scale;
        Now += Delta;
        RealNow += seconds;
        Frame++;
    }
}
