namespace Engine;

/// <summary>
/// Adds up all that sounds. An <see cref="IAudioOutput"/> asks it for the next stretch, from a thread of its own;
/// the game starts sounds here and steers them by their <see cref="Playback"/>.
/// </summary>
public sealed class Mixer
{
    /// <summary>Samples a second, on each side.</summary>
    public const int Rate = 48000;

    private const int Stretch = 256; // What is mixed under one lock, about 5 ms.
    private const float BesideSpeech = 0.5f; // Music lies 6 dB lower while somebody speaks.

    private readonly List<Playback> _playing = new(64);
    private Fader _open = new(1);
    private Limiter _limiter = new();
    private bool _isPaused, _isHeld, _someoneSpeaks;

    public SoundGroup Music { get; } = new("Music");
    public SoundGroup Effects { get; } = new("Effects");

    public SoundGroup this[SoundPurpose purpose] => purpose == SoundPurpose.Music ? Music : Effects;

    /// <summary>Holds everything where it is.</summary>
    public bool Paused
    {
        get => _isPaused;
        set
        {
            lock (Gate)
            {
                _isPaused = value;
                _open.To(IsSilent ? 0 : 1, Playback.Ramp);
            }
        }
    }

    /// <summary>The same for the window, which must not let go what the game has paused.</summary>
    internal bool IsHeld
    {
        set
        {
            lock (Gate)
            {
                _isHeld = value;
                _open.To(IsSilent ? 0 : 1, Playback.Ramp);
            }
        }
    }

    private bool IsSilent => _isPaused || _isHeld;

    internal Lock Gate { get; } = new();

    /// <param name="pan">From -1, left, to 1, right.</param>
    /// <param name="speed">Sets the pitch too.</param>
    /// <param name="start">In seconds.</param>
    public Playback Play(SoundClip clip, SoundGroup group, float volume = 1, float pan = 0, float speed = 1, bool loop = false, double start = 0) =>
        Add(new Playback(this, [clip], group, volume, pan, speed, loop, start));

    /// <summary>Plays the layers of one piece in step, round and round. Only the first is heard until <see cref="Playback.FadeLayer"/> brings in others.</summary>
    public Playback PlayLayers(IReadOnlyList<SoundClip> layers, SoundGroup group, float volume = 1)
    {
        if (layers.Any(layer => layer.Length != layers[0].Length || layer.Rate != layers[0].Rate))
            throw new ArgumentException($"The layers of {layers[0].Name} differ in length");

        return Add(new Playback(this, [.. layers], group, volume, 0, 1, loop: true, 0));
    }

    /// <summary>Fills a buffer with the next stretch of sound, left and right in turn.</summary>
    public void Mix(Span<float> stereo)
    {
        stereo.Clear();
        for (int at = 0; at < stereo.Length; at += Stretch * 2)
        {
            Span<float> part = stereo[at..Math.Min(at + Stretch * 2, stereo.Length)];
            lock (Gate)
                MixStretch(part);
            _limiter.Pass(part);
        }
    }

    /// <summary>Lets time pass without making sound.</summary>
    public void Skip(double seconds)
    {
        lock (Gate)
        {
            _open.Advance(seconds);
            if (IsSilent)
                return;

            MakeRoom(seconds);
            for (int i = _playing.Count - 1; i >= 0; i--)
            {
                _playing[i].Skip(seconds);
                ForgetIfDone(i);
            }
        }
    }

    private Playback Add(Playback playback)
    {
        lock (Gate)
            _playing.Add(playback);
        return playback;
    }

    private void MixStretch(Span<float> stereo)
    {
        double seconds = stereo.Length / 2 / (double)Rate;
        float before = _open.Value;
        _open.Advance(seconds);
        if (before == 0 && _open.Value == 0)
            return;

        MakeRoom(seconds);
        for (int i = _playing.Count - 1; i >= 0; i--)
        {
            _playing[i].Mix(stereo);
            ForgetIfDone(i);
        }

        if (before == 1 && _open.Value == 1)
            return;

        float step = (_open.Value - before) / (stereo.Length / 2);
        for (int i = 0; i < stereo.Length; i++)
            stereo[i] *= before + step * (i / 2);
    }

    private void MakeRoom(double seconds)
    {
        bool someoneSpeaks = false;
        foreach (Playback playback in _playing)
            someoneSpeaks |= playback is { IsSpeech: true, IsPlaying: true };
        if (someoneSpeaks != _someoneSpeaks)
            Music.Room.To(someoneSpeaks ? BesideSpeech : 1, someoneSpeaks ? 0.2 : 0.6);
        _someoneSpeaks = someoneSpeaks;
        Music.Room.Advance(seconds);
    }

    private void ForgetIfDone(int index)
    {
        if (_playing[index].IsDone)
            _playing.RemoveAt(index);
    }
}
