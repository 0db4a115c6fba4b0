namespace Engine;

/// <summary>
/// Plays sounds for an object. <see cref="Play()"/> replaces the sound that was playing, unless that is another short effect;
/// <see cref="PlayOnce(SoundClip, float)"/> never does. While the object is hidden, no sound can be started. When it is hidden, a sound of
/// <see cref="Play()"/> that loops or is long fades out; all others play to their end.
/// </summary>
public class Speaker : Component
{
    // Effects up to so many seconds play to their end when their object is hidden, as the click that closes a panel must, and when another one starts.
    private const double ShortEffectSeconds = 3;
    private const float FadeSeconds = 0.4f; // Seconds in which longer sounds fade out when their object is hidden.

    private Playback? _playback;
    private float _volume = 1, _speed = 1;
    private bool _loop;
    private SoundPurpose _group;

    public List<SoundClip> Clips { get; set; } = [];

    /// <summary>The clip that <see cref="Play()"/> plays. If null, the first of <see cref="Clips"/>. <see cref="Play(int)"/> sets it.</summary>
    public SoundClip? Clip { get; set; }

    /// <summary>
    /// Whether the clips are layers of one piece of music, and play together. Only the first is heard until <see cref="FadeLayer"/> brings in others.
    /// </summary>
    public bool IsLayered { get; set; }

    public bool PlayOnShow { get; set; }

    public SoundPurpose Group
    {
        get => _group;
        set
        {
            _group = value;
            _playback?.Group = App.Mixer[value];
        }
    }

    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            _playback?.Volume = value;
        }
    }

    /// <summary>Speed of the sounds, which also changes their pitch; 1 is normal.</summary>
    public float Speed
    {
        get => _speed;
        set
        {
            _speed = value;
            _playback?.Speed = value;
        }
    }

    public bool Loop
    {
        get => _loop;
        set
        {
            _loop = value;
            _playback?.Loop = value || IsLayered;
        }
    }

    public bool IsPlaying => _playback is { IsPlaying: true };

    /// <summary>Length of the clip that <see cref="Play()"/> plays, in seconds; 0 without one.</summary>
    public float ClipSeconds => (float)(CurrentClip?.Seconds ?? 0);

    /// <summary>Whether a sound of <see cref="Play()"/> is playing that neither loops nor is long.</summary>
    private bool IsPlayingShortEffect => _playback is { IsPlaying: true, Loop: false, Clip.Seconds: <= ShortEffectSeconds };

    private SoundClip? CurrentClip => Clip ?? Clips.FirstOrDefault();

    /// <summary>Plays one of <see cref="Clips"/> from its start. Does nothing if there is none with this index.</summary>
    public void Play(int index)
    {
        if (index < 0 || index >= Clips.Count)
            return;

        Clip = Clips[index];
        Play();
    }

    /// <summary>
    /// Plays <see cref="Clip"/> from its start, in place of the sound that was playing. If that is another short effect, both are heard, such as the press of a
    /// button and what it sets in motion.
    /// </summary>
    public void Play()
    {
        if (CurrentClip is not { } clip || !CanBeHeard(clip))
            return;

        if (!IsPlayingShortEffect || _playback!.Clip == clip)
            _playback?.Stop();
        _playback = IsLayered
            ? App.Mixer.PlayLayers(Clips.Count > 0 ? Clips : [clip], App.Mixer[Group], Volume)
            : App.Mixer.Play(clip, App.Mixer[Group], Volume, speed: Speed, loop: Loop);
    }

    /// <summary>Plays a sound to its end, in addition to all others.</summary>
    /// <param name="volume">Factor for <see cref="Volume"/>.</param>
    public void PlayOnce(SoundClip clip, float volume = 1)
    {
        if (CanBeHeard(clip))
            App.Mixer.Play(clip, App.Mixer[Group], Volume * volume, speed: Speed);
    }

    public void PlayOnce(int index)
    {
        if (index >= 0 && index < Clips.Count)
            PlayOnce(Clips[index]);
    }

    public void Pause() => _playback?.Pause();

    public void Resume() => _playback?.Resume();

    public void Stop() => Stop(0);

    public void Stop(float fadeSeconds)
    {
        _playback?.Stop(fadeSeconds);
        _playback = null;
    }

    public void FadeLayer(int layer, float volume, float seconds) => _playback?.FadeLayer(layer, volume, seconds);

    protected internal override void Enabled()
    {
        if (PlayOnShow)
            Play();
    }

    protected internal override void Disabled()
    {
        if (!IsPlayingShortEffect)
            _playback?.Stop(FadeSeconds);
        _playback = null;
    }

    private bool CanBeHeard(SoundClip clip)
    {
        if (!IsActive)
            Log.Write($"{Node} can't play {clip.Name} while it is hidden");
        return IsActive;
    }
}
