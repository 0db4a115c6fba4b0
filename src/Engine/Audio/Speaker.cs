namespace Engine;

/// <summary>
/// Lets an object be heard. One sound at a time: <see cref="Play()"/> replaces what was playing;
/// <see cref="PlayOnce(SoundClip, float)"/> adds a sound over it.
/// </summary>
public class Speaker : Component
{
    private const double RingsOut = 3; // Seconds of an effect that may go on when its object is hidden, as a closing panel's click does.
    private const float FadesOut = 0.4f; // Seconds in which anything longer leaves with its object.

    private Playback? _playback;
    private float _volume = 1, _speed = 1;
    private bool _loop;
    private SoundPurpose _group;

    public List<SoundClip> Clips { get; set; } = [];

    /// <summary>What <see cref="Play()"/> plays: the first of <see cref="Clips"/> unless another is chosen.</summary>
    public SoundClip? Clip { get; set; }

    /// <summary>The clips are the layers of one piece. They play together; only the first is heard until <see cref="FadeLayer"/> brings in others.</summary>
    public bool IsLayered { get; set; }

    public bool PlayOnShow { get; set; }

    public SoundPurpose Group
    {
        get => _group;
        set
        {
            _group = value;
            if (_playback != null)
                _playback.Group = App.Mixer[value];
        }
    }

    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            if (_playback != null)
                _playback.Volume = value;
        }
    }

    /// <summary>Sets the pitch too.</summary>
    public float Speed
    {
        get => _speed;
        set
        {
            _speed = value;
            if (_playback != null)
                _playback.Speed = value;
        }
    }

    public bool Loop
    {
        get => _loop;
        set
        {
            _loop = value;
            if (_playback != null)
                _playback.Loop = value || IsLayered;
        }
    }

    public bool IsPlaying => _playback is { IsPlaying: true };

    /// <summary>The length of the present clip, 0 without one.</summary>
    public float ClipSeconds => (float)(Present?.Seconds ?? 0);

    private SoundClip? Present => Clip ?? Clips.FirstOrDefault();

    /// <summary>Plays one of <see cref="Clips"/> from its start; nothing if there is none at that place.</summary>
    public void Play(int index)
    {
        if (index < 0 || index >= Clips.Count)
            return;

        Clip = Clips[index];
        Play();
    }

    public void Play()
    {
        if (Present is not { } clip || !CanBeHeard(clip))
            return;

        _playback?.Stop();
        _playback = IsLayered
            ? App.Mixer.PlayLayers(Clips, App.Mixer[Group], Volume)
            : App.Mixer.Play(clip, App.Mixer[Group], Volume, speed: Speed, loop: Loop);
    }

    /// <summary>Plays a sound to its end over all others.</summary>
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
        if (Loop || IsLayered || !IsPlaying || ClipSeconds > RingsOut)
            _playback?.Stop(FadesOut);
        _playback = null;
    }

    private bool CanBeHeard(SoundClip clip)
    {
        if (!IsActive)
            Log.Write($"{Node} can't play {clip.Name} while it is hidden");
        return IsActive;
    }
}
