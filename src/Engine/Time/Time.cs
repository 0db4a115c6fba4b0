namespace Engine;

/// <summary>The game's clock. Seconds; all but the real ones stand still when <see cref="Scale"/> is 0.</summary>
public sealed class Time
{
    /// <summary>The fixed pace of physics.</summary>
    public const float Step = 1 / 60f;

    private const float LongestFrame = 0.1f; // After a stall the game goes on where it was instead of leaping ahead.
    private readonly Func<DateTime> _today;

    internal Time(Func<DateTime> today) => _today = today;

    /// <summary>1 is normal, 0 a pause.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Since the last frame.</summary>
    public float Delta { get; private set; }

    public float RealDelta { get; private set; }

    /// <summary>Since the game began.</summary>
    public double Now { get; private set; }

    public double RealNow { get; private set; }
    public long Frame { get; private set; }

    /// <summary>The date and time of day, as the player's machine has it.</summary>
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
