namespace Engine;

/// <summary>A movement that an author has written: at which time what begins, where it ends, and what is called meanwhile.</summary>
public sealed class AnimationClip
{
    private AnimationStep[]? _ordered;

    public string Name { get; set; } = "";

    /// <summary>In seconds.</summary>
    public float Length { get; set; }

    public bool Loop { get; set; }

    /// <summary>Another name by which <see cref="Animator.Trigger"/> finds it.</summary>
    public string Trigger { get; set; } = "";

    public List<AnimationStep> Steps { get; } = [];

    /// <summary>Whose clip it is.</summary>
    internal Animator? Animator { get; set; }

    /// <summary>By time; those of one time as they are written.</summary>
    internal AnimationStep[] Ordered => _ordered ??= [.. Steps.OrderBy(step => step.Time)];

    public override string ToString() => Name;
}

/// <summary>A line of a clip: something moves, or something is called.</summary>
public sealed class AnimationStep
{
    private SceneMotion? _motion;

    /// <summary>When it begins.</summary>
    public float Time { get; set; }

    /// <summary>How long it takes to arrive.</summary>
    public float Seconds { get; set; }

    public Ease Ease { get; set; } = Ease.InOutSine;
    public SceneMove? Move { get; set; }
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

    /// <param name="time">Since the clip began.</param>
    internal void Advance(float time)
    {
        float part = Seconds > 0 ? (time - Time) / Seconds : 1;
        HasEnded = part >= 1 - 1e-4f;
        _motion!.Apply(HasEnded ? 1 : Ease.At(part));
    }

    /// <summary>Sets what it leads to, whether it has begun or not.</summary>
    internal void Finish()
    {
        (HasBegun, HasEnded) = (true, true);
        if (Move != null)
            (_motion ??= Move.Prepare()).Apply(1);
    }
}
