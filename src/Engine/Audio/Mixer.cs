namespace Engine;

/// <summary>
/// Mixes all sounds that play. The game starts sounds here, and controls each by its <see cref="Playback"/>.
/// An <see cref="IAudioOutput"/> fetches the mixed sound from a thread of its own.
/// </summary>
public sealed class Mixer
{
    /// <summary>Samples a second, for left and right each.</summary>
    public const int Rate = 48000;

    private const int ChunkSamples = 256; // Samples that are mixed under one lock, about 5 ms.
    private const float MusicDuringSpeech = 0.5f; // Factor that makes music 6 dB quieter while a character speaks.

    private readonly List<Playback> _playing = new(64);
    private Fader _pauseFader = new(1);
    private Limiter _limiter = new();
    private bool _isPaused, _isHeld, _someoneSpeaks;

    public SoundGroup Music { get; } = new("Music");
    public SoundGroup Effects { get; } = new("Effects");

    public SoundGroup this[SoundPurpose purpose] => purpose == SoundPurpose.Music ? Music : Effects;

    /// <summary>Whether all sounds are paused. Later they go on where they were.</summary>
    public bool Paused
    {
        get => _isPaused;
        set
        {
            lock (Gate)
            {
                _isPaused = value;
                _pauseFader.To(IsSilent ? 0 : 1, Playback.Ramp);
            }
        }
    }

    /// <summary>Whether all sounds are paused because the window is minimised. Separate from <see cref="Paused"/>, which the game sets.</summary>
    internal bool IsHeld
    {
        set
        {
            lock (Gate)
            {
                _isHeld = value;
                _pauseFader.To(IsSilent ? 0 : 1, Playback.Ramp);
            }
        }
    }

    private bool IsSilent => _isPaused || _isHeld;

    /// <summary>Held while sounds are mixed or changed, because the mixing runs on a thread of its own.</summary>
    internal Lock Gate { get; } = new();

    /// <param name="pan">From -1, left, to 1, right.</param>
    /// <param name="speed">Speed of the clip, which also changes its pitch; 1 is normal.</param>
    /// <param name="start">Where in the clip to begin, in seconds.</param>
    public Playback Play(SoundClip clip, SoundGroup group, float volume = 1, float pan = 0, float speed = 1, bool loop = false, double start = 0) =>
        Add(new Playback(this, [clip], group, volume, pan, speed, loop, start));

    /// <summary>
    /// Plays the layers of a piece of music together, in a loop. Only the first is heard until <see cref="Playback.FadeLayer"/> brings in others.
    /// </summary>
    /// <exception cref="ArgumentException">The layers differ in length or rate.</exception>
    public Playback PlayLayers(IReadOnlyList<SoundClip> layers, SoundGroup group, float volume = 1)
    {
        if (layers.Any(layer => layer.Length != layers[0].Length || layer.Rate != layers[0].Rate))
            throw new ArgumentException($"The layers of {layers[0].Name} differ in length");

        return Add(new Playback(this, [.. layers], group, volume, 0, 1, loop: true, 0));
    }

    /// <summary>Fills a buffer with the next samples of all sounds together, left and right in turn.</summary>
    public void Mix(Span<float> stereo)
    {
        stereo.Clear();
        for (int at = 0; at < stereo.Length; at += ChunkSamples * 2)
        {
            Span<float> part = stereo[at..Math.Min(at + ChunkSamples * 2, stereo.Length)];
            lock (Gate)
                MixChunk(part);
            _limiter.Apply(part);
        }
    }

    /// <summary>Lets all sounds that aren't paused go on for a time without being heard. Used when there is no device, or a script plays the game.</summary>
    public void Skip(double seconds)
    {
        lock (Gate)
        {
            _pauseFader.Advance(seconds);
            if (IsSilent)
                return;

            LowerMusicForSpeech(seconds);
            for (int i = _playing.Count - 1; i >= 0; i--)
            {
                _playing[i].Skip(seconds);
                RemoveIfDone(i);
            }
        }
    }

    private Playback Add(Playback playback)
    {
        lock (Gate)
            _playing.Add(playback);
        return playback;
    }

    private void MixChunk(Span<float> stereo)
    {
        double seconds = stereo.Length / 2 / (double)Rate;
        float before = _pauseFader.Value;
        _pauseFader.Advance(seconds);
        if (before == 0 && _pauseFader.Value == 0)
            return;

        LowerMusicForSpeech(seconds);
        for (int i = _playing.Count - 1; i >= 0; i--)
        {
            _playing[i].Mix(stereo);
            RemoveIfDone(i);
        }

        if (before == 1 && _pauseFader.Value == 1)
            return;

        float step = (_pauseFader.Value - before) / (stereo.Length / 2);
        for (int i = 0; i < stereo.Length; i++)
            stereo[i] *= before + step * (i / 2);
    }

    private void LowerMusicForSpeech(double seconds)
    {
        bool someoneSpeaks = false;
        foreach (Playback playback in _playing)
            someoneSpeaks |= playback is { IsSpeech: true, IsPlaying: true };
        if (someoneSpeaks != _someoneSpeaks)
            Music.SpeechFactor.To(someoneSpeaks ? MusicDuringSpeech : 1, someoneSpeaks ? 0.2 : 0.6);
        _someoneSpeaks = someoneSpeaks;
        Music.SpeechFactor.Advance(seconds);
    }

    private void RemoveIfDone(int index)
    {
        if (_playing[index].IsDone)
            _playing.RemoveAt(index);
    }
}
