namespace Engine;

/// <summary>
/// Plays the clips that are written for an object in its scene file, one at a time. A clip only tells the value at which a movement ends; the movement begins
/// with the value that the object has by then.
/// </summary>
public sealed class Animator : Component
{
    private List<AnimationClip> _clips = [];
    private AnimationClip? _playing;
    private float _time;
    private long _startFrame = -1;
    private int _playCount;
    private Func<bool>? _isHeld;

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

    /// <summary>Name of the clip that starts whenever the object is shown or the animator switched on, unless a clip plays already; empty for none.</summary>
    [ClipName]
    public string Default { get; set; } = "";

    /// <summary>Speed at which clips play: 1 is normal, 0 a pause.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Whether clips play on while the game is paused. Needed on the panel that the player sees during the pause.</summary>
    public bool InRealTime { get; set; }

    /// <summary>
    /// Whether a clip that plays when the object is hidden sets its final values then. Needed for clips that the player can interrupt by leaving, such as a
    /// waving hand: without this, it would be halfway when it is shown again.
    /// </summary>
    public bool FinishesWhenHidden { get; set; }

    /// <summary>Raised when a clip has played to its end. Not for a clip that loops, or that hides its own object by a call.</summary>
    public SceneEvent OnEnded { get; } = new();

    /// <summary>The clip that plays now, or null.</summary>
    public AnimationClip? Playing => _playing;

    public AnimationClip? Clip(string name) => _clips.Find(clip => clip.Name == name);

    /// <summary>
    /// Plays a clip from its start, in place of the one that plays now. A name that no clip has is only logged. Does nothing while the animator is hidden or
    /// disabled.
    /// </summary>
    public void Play([ClipName] string clip)
    {
        if (Clip(clip) is { } found)
            Play(found);
        else
            Log.Write($"{Node} has no clip {clip}");
    }

    /// <summary>
    /// Plays the clip that has this trigger, or else this name; if there is none, that is only logged. Does nothing while the animator is hidden or disabled.
    /// </summary>
    public void Trigger([ClipName] string name)
    {
        if ((_clips.Find(clip => clip.Trigger == name) ?? Clip(name)) is { } found)
            Play(found);
        else
            Log.Write($"{Node} has no clip for the trigger {name}");
    }

    /// <summary>Plays a clip from a point between 0, its start, and 1, its end. The clip's movements and calls before that point are made at once.</summary>
    public void PlayFrom([ClipName] string clip, float part)
    {
        Play(clip);
        if (_playing?.Name == clip)
            Advance(_playing.Length * part);
    }

    /// <summary>Lets clips stand still whenever a condition is true, such as while a dialog covers them. <see cref="Speed"/> stays as it is.</summary>
    public void HoldWhile(Func<bool> isHeld) => _isHeld = isHeld;

    /// <summary>Stops the clip that plays now. All values stay as they are.</summary>
    public void Stop() => _playing = null;

    /// <summary>Sets all values that a clip leads to, without playing it. Calls nothing, and stops the clip that plays now.</summary>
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
        if (Node.IsShown)
            return; // If only the animator is disabled, the clip goes on later.
        if (FinishesWhenHidden && _playing != null)
            JumpToEnd(_playing);
        _playing = null;
    }

    protected internal override void EachFrame()
    {
        // A clip that was started earlier in this frame begins now.
        if (_playing != null && _isHeld?.Invoke() != true)
            Advance(_startFrame == Time.Frame ? 0 : (InRealTime ? Time.RealDelta : Time.Delta) * Speed);
    }

    /// <summary>Begins a clip that was started after <see cref="EachFrame"/>, so that the state before it isn't drawn.</summary>
    protected internal override void EachFrameLate()
    {
        if (_playing != null && _startFrame == Time.Frame && _time == 0)
            Advance(0);
    }

    private void Play(AnimationClip clip)
    {
        if (!IsActive)
            return;
        if (_playing != null)
            FinishMoves(_playing, clip);
        _playing = clip;
        _startFrame = Time.Frame;
        _playCount++;
        Rewind(clip);
    }

    /// <summary>
    /// Finishes the movements of a clip that another one replaces, or they would stay halfway. A value that the next clip moves, too, stays where it is.
    /// </summary>
    private static void FinishMoves(AnimationClip clip, AnimationClip next)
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
        int run = _playCount;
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
                if (_playCount != run || _playing == null)
                    return; // The call has started another clip or stopped this one.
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
