namespace Engine;

/// <summary>An animation that is written in a scene file: a list of steps, each of which moves a value or calls a method at its time.</summary>
public sealed class AnimationClip
{
    private AnimationStep[]? _ordered;

    public string Name { get; set; } = "";

    /// <summary>Duration in seconds.</summary>
    public float Length { get; set; }

    public bool Loop { get; set; }

    /// <summary>A second name, by which <see cref="Animator.Trigger"/> finds the clip; empty for none.</summary>
    public string Trigger { get; set; } = "";

    public List<AnimationStep> Steps { get; } = [];

    /// <summary>The animator that the clip belongs to; null until <see cref="Animator.Clips"/> is set to a list with the clip.</summary>
    internal Animator? Animator { get; set; }

    /// <summary>The steps ordered by their time. Those of the same time stay in the order in which they are written.</summary>
    internal AnimationStep[] Ordered => _ordered ??= [.. Steps.OrderBy(step => step.Time)];

    public override string ToString() => Name;
}

/// <summary>A step of a clip: a value that moves, or a method that is called.</summary>
public sealed class AnimationStep
{
    private SceneMotion? _motion;

    /// <summary>When the step begins, in seconds after the clip's beginning.</summary>
    public float Time { get; set; }

    /// <summary>How long the movement takes, in seconds.</summary>
    public float Seconds { get; set; }

    public Ease Ease { get; set; } = Ease.InOutSine;

    /// <summary>The value that the step moves; null if it calls a method.</summary>
    public SceneMove? Move { get; set; }

    /// <summary>The method that the step calls; null if it moves a value.</summary>
    public SceneCall? Call { get; set; }

    internal bool HasBegun { get; set; }
    internal bool HasEnded { get; set; }

    internal void Begin()
    {
        HasBegun = true;
        HasEnded = Move == null;
        if (Move != null)
            (_motion ??= Move.Prepare()).Begin();
    }

    /// <summary>Moves the value to where it is at this time. Call this only between <see cref="Begin"/> and the step's end.</summary>
    /// <param name="time">Seconds since the clip began.</param>
    internal void Advance(float time)
    {
        float part = Seconds > 0 ? (time - Time) / Seconds : 1;
        HasEnded = part >= 1 - 1e-4f;
        _motion!.Apply(HasEnded ? 1 : Ease.At(part));
    }

    /// <summary>Sets the value to what it is after the step, even if that hasn't begun. A step that calls a method doesn't call it.</summary>
    internal void Finish()
    {
        (HasBegun, HasEnded) = (true, true);
        if (Move != null)
            (_motion ??= Move.Prepare()).Apply(1);
    }
}
