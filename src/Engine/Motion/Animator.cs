namespace Engine;

/// <summary>
/// Plays the clips that an author has written for an object, one at a time. A clip says only where things end, so that jumping
/// to its end means setting them there.
/// </summary>
public sealed class Animator : Component
{
    private List<AnimationClip> _clips = [];
    private AnimationClip? _playing;
    private float _time;
    private long _playedIn = -1;
    private int _run;

    public List<AnimationClip> Clips
    {
        get => _clips;
        set
        {
            _clips = value;
            foreach (AnimationClip clip in value)
                clip.Animator = this;
        }
    }

    /// <summary>The clip that plays whenever the object is shown.</summary>
    [ClipName]
    public string Default { get; set; } = "";

    /// <summary>0 holds everything where it is.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Goes on while the game's clock stands still, as a panel that has stopped it must.</summary>
    public bool InRealTime { get; set; }

    /// <summary>A clip has come to its end; one that loops never does.</summary>
    public SceneEvent OnEnded { get; } = new();

    /// <summary>What plays now.</summary>
    public AnimationClip? Playing => _playing;

    public AnimationClip? Clip(string name) => _clips.Find(clip => clip.Name == name);

    /// <summary>Plays a clip from its start. A hidden animator forgets what it was told.</summary>
    public void Play([ClipName] string clip)
    {
        if (Clip(clip) is { } found)
            Play(found);
        else
            Log.Write($"{Node} has no clip {clip}");
    }

    /// <summary>Plays the clip that has this trigger, or else this name.</summary>
    public void Trigger([ClipName] string name)
    {
        if ((_clips.Find(clip => clip.Trigger == name) ?? Clip(name)) is { } found)
            Play(found);
        else
            Log.Write($"{Node} has no clip for the trigger {name}");
    }

    /// <summary>Shows a clip as it is after a part of its time, from 0 to 1, and goes on from there.</summary>
    public void PlayFrom([ClipName] string clip, float part)
    {
        Play(clip);
        if (_playing?.Name == clip)
            Advance(_playing.Length * part);
    }

    /// <summary>Leaves everything where it is now.</summary>
    public void Stop() => _playing = null;

    /// <summary>Sets everything as the clip leaves it. Nothing is called.</summary>
    public void JumpToEnd([ClipName] string clip)
    {
        if (Clip(clip) is { } found)
            JumpToEnd(found);
        else
            Log.Write($"{Node} has no clip {clip}");
    }

    public void JumpToEnd(AnimationClip clip)
    {
        _playing = null;
        foreach (AnimationStep step in clip.Ordered)
            step.Finish();
    }

    protected internal override void Enabled()
    {
        if (_playing == null && Default != "")
            Play(Default);
    }

    protected internal override void Disabled()
    {
        if (!Node.IsShown)
            _playing = null; // Switched off on its own, it goes on later where it was.
    }

    protected internal override void EachFrame()
    {
        // A clip that was started earlier in this frame begins now.
        if (_playing != null)
            Advance(_playedIn == Time.Frame ? 0 : (InRealTime ? Time.RealDelta : Time.Delta) * Speed);
    }

    /// <summary>A clip that was started since then begins before it is drawn: nobody sees how things stood before.</summary>
    protected internal override void EachFrameLate()
    {
        if (_playing != null && _playedIn == Time.Frame && _time == 0)
            Advance(0);
    }

    private void Play(AnimationClip clip)
    {
        if (!IsActive)
            return;
        if (_playing != null)
            Leave(_playing, clip);
        _playing = clip;
        _playedIn = Time.Frame;
        _run++;
        Rewind(clip);
    }

    /// <summary>What the next clip doesn't move must not stay halfway.</summary>
    private static void Leave(AnimationClip clip, AnimationClip next)
    {
        foreach (AnimationStep step in clip.Ordered)
        {
            if (step is { HasBegun: true, HasEnded: false, Move: { } move } && !next.Steps.Exists(other => other.Move?.MovesSameAs(move) == true))
                step.Finish();
        }
    }

    private void Rewind(AnimationClip clip)
    {
        _time = 0;
        foreach (AnimationStep step in clip.Ordered)
            step.HasBegun = step.HasEnded = false;
    }

    private void Advance(float seconds)
    {
        AnimationClip clip = _playing!;
        int run = _run;
        _time += seconds;
        bool isOver = _time >= clip.Length - 1e-5f;
        foreach (AnimationStep step in clip.Ordered)
        {
            if (step.Time > _time + 1e-5f)
                break;
            if (!step.HasBegun)
            {
                step.Begin();
                step.Call?.Invoke();
                if (_run != run || _playing == null)
                    return; // The call has led elsewhere.
            }

            if (!step.HasEnded)
                step.Advance(isOver && !clip.Loop ? float.MaxValue : _time);
        }

        if (isOver)
            End(clip);
    }

    private void End(AnimationClip clip)
    {
        if (clip.Loop && clip.Length > 0)
        {
            float beyond = _time - clip.Length;
            Rewind(clip);
            _time = beyond;
            return;
        }

        _playing = null;
        OnEnded.Raise();
    }
}
