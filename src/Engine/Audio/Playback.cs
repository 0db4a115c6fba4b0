namespace Engine;

/// <summary>
/// A sound that is being played: a clip, or the layers of a piece of music. Made by <see cref="Mixer.Play"/> and <see cref="Mixer.PlayLayers"/>.
/// </summary>
public sealed class Playback
{
    internal const double Ramp = 0.005; // Seconds from silence to full volume. A quicker change would be heard as a click.

    private readonly Mixer _mixer;
    private readonly Layer[] _layers;
    private readonly SoundClip _clip; // The first layer. All have the same length.
    private Fader _stopFader = new(1);
    private double _place; // In samples of the clip.
    private bool _isStopping, _isPaused, _isSilent;

    internal Playback(Mixer mixer, SoundClip[] clips, SoundGroup group, float volume, float pan, float speed, bool loop, double start)
    {
        (_mixer, Group, Volume, Pan, Speed, Loop) = (mixer, group, volume, pan, speed, loop);
        _clip = clips[0];
        _place = Math.Clamp(start * _clip.Rate, 0, _clip.Length);
        _layers = [.. clips.Select((clip, index) => new Layer { Clip = clip, Level = new Fader(index == 0 ? 1 : 0) })];

        // Effects start at full volume, because their files begin with silence. Loops may begin loudly, so they are faded in to avoid a click.
        if (!loop && _place == 0)
            (_layers[0].Left, _layers[0].Right) = TargetVolumes(_layers[0]);
    }

    /// <summary>Whether the sound is neither at its end, nor stopped, nor paused.</summary>
    public bool IsPlaying => !IsDone && !_isStopping && !_isPaused;

    /// <summary>The present position in the clip, in seconds.</summary>
    public double Position
    {
        get => _place / _clip.Rate;
        set
        {
            lock (_mixer.Gate)
                _place = Math.Clamp(value * _clip.Rate, 0, _clip.Length);
        }
    }

    public float Volume { get; set; }

    public SoundGroup Group { get; set; }

    /// <summary>From -1, left, to 1, right.</summary>
    public float Pan { get; set; }

    /// <summary>Speed of the clip, which also changes its pitch; 1 is normal.</summary>
    public float Speed { get; set; }

    public bool Loop { get; set; }

    /// <summary>Whether music gets quieter while this is played.</summary>
    public bool IsSpeech { get; set; }

    /// <summary>The sound that is played; if it has layers, the first.</summary>
    internal SoundClip Clip => _clip;

    internal bool IsDone { get; private set; }

    public void Pause() => _isPaused = true;

    public void Resume() => _isPaused = false;

    /// <summary>Ends the sound for good, after fading it out.</summary>
    public void Stop(double fadeSeconds = 0)
    {
        lock (_mixer.Gate)
        {
            _isStopping = true;
            _stopFader.To(0, fadeSeconds);
        }
    }

    /// <summary>Changes the volume of a layer gradually, to fade it in or out. All layers go on playing together.</summary>
    /// <param name="layer">Index of the layer, from 0.</param>
    /// <param name="volume">Factor for the <see cref="Volume"/> of the whole sound: 0 is silent, 1 full.</param>
    public void FadeLayer(int layer, float volume, double seconds)
    {
        lock (_mixer.Gate)
            _layers[layer].Level.To(volume, seconds);
    }

    internal void Skip(double seconds)
    {
        Fade(seconds);
        if (_isStopping && _stopFader.Value == 0)
            IsDone = true;
        else if (!_isPaused)
            Move(seconds);
    }

    internal void Mix(Span<float> stereo)
    {
        double seconds = stereo.Length / 2 / (double)Mixer.Rate;
        Fade(seconds);
        if (_isSilent && (_isPaused || _isStopping))
        {
            IsDone = _isStopping;
            return;
        }

        double step = (double)Speed * _clip.Rate / Mixer.Rate;
        if (!IsDecoded(_place + step * stereo.Length / 2))
            return; // Happens only just after the clip was loaded.

        _isSilent = true;
        foreach (Layer layer in _layers)
        {
            (float left, float right) = TargetVolumes(layer);
            left = MoveTowards(layer.Left, left, seconds);
            right = MoveTowards(layer.Right, right, seconds);
            if (left != 0 || right != 0 || layer.Left != 0 || layer.Right != 0)
                Add(stereo, layer, step, left, right);
            (layer.Left, layer.Right) = (left, right);
            _isSilent &= left == 0 && right == 0;
        }

        Move(seconds);
    }

    private static float MoveTowards(float from, float to, double seconds) => from + Math.Clamp(to - from, (float)(-seconds / Ramp), (float)(seconds / Ramp));

    private (float Left, float Right) TargetVolumes(Layer layer)
    {
        float volume = _isPaused ? 0 : Volume * Group.Gain * _stopFader.Value * layer.Level.Value;
        return (volume * Math.Min(1, 1 - Pan), volume * Math.Min(1, 1 + Pan));
    }

    private void Fade(double seconds)
    {
        _stopFader.Advance(seconds);
        foreach (Layer layer in _layers)
            layer.Level.Advance(seconds);
    }

    private void Move(double seconds)
    {
        _place += seconds * Speed * _clip.Rate;
        if (_place < _clip.Length)
            return;

        if (Loop && _clip.Length > 0)
            _place %= _clip.Length;
        else
            (_place, IsDone) = (_clip.Length, true);
    }

    private bool IsDecoded(double end)
    {
        foreach (Layer layer in _layers)
        {
            if (layer.Clip.Ready < Math.Min(end + 3, _clip.Length))
                return false;
        }

        return true;
    }

    /// <summary>Adds the next samples of a layer to a buffer, while the layer's volumes for left and right change evenly to the new ones.</summary>
    /// <param name="step">How far to go on in the clip for each sample of the buffer: 1 at normal speed, if both have the same rate.</param>
    private void Add(Span<float> stereo, Layer layer, double step, float newLeft, float newRight)
    {
        ReadOnlySpan<short> samples = layer.Clip.Samples;
        int length = _clip.Length, count = stereo.Length / 2;
        float left = layer.Left / short.MaxValue, right = layer.Right / short.MaxValue;
        float leftStep = (newLeft / short.MaxValue - left) / count, rightStep = (newRight / short.MaxValue - right) / count;
        double place = _place;

        for (int i = 0; i < stereo.Length; i += 2, place += step)
        {
            if (place >= length)
            {
                if (!Loop || length == 0)
                    return;
                place %= length;
            }

            int at = (int)place;
            float between = (float)(place - at);
            int before = Neighbour(at - 1, length), next = Neighbour(at + 1, length), after = Neighbour(at + 2, length);
            left += leftStep;
            right += rightStep;
            stereo[i] += left * Curve(samples[before * 2], samples[at * 2], samples[next * 2], samples[after * 2], between);
            stereo[i + 1] += right * Curve(samples[before * 2 + 1], samples[at * 2 + 1], samples[next * 2 + 1], samples[after * 2 + 1], between);
        }
    }

    /// <summary>
    /// Limits the index of a sample to the clip. In a loop, an index beyond one end counts on from the other, so that no click is heard there.
    /// </summary>
    private int Neighbour(int at, int length)
    {
        if ((uint)at < (uint)length)
            return at;
        if (Loop)
            return (at + length) % length;
        return at < 0 ? 0 : length - 1;
    }

    /// <summary>A value between the samples <paramref name="from"/> and <paramref name="to"/>, on a smooth curve through four samples.</summary>
    /// <param name="at">Where between the two samples, from 0 to 1.</param>
    private static float Curve(float before, float from, float to, float after, float at)
    {
        float slope = (to - before) / 2, nextSlope = (after - from) / 2, rise = from - to;
        return from + at * (slope + at * (-3 * rise - 2 * slope - nextSlope + at * (2 * rise + slope + nextSlope)));
    }

    private sealed class Layer
    {
        public required SoundClip Clip;
        public Fader Level;
        public float Left, Right; // Present volumes.
    }
}
