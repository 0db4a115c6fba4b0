namespace Engine;

/// <summary>Says texts as a person would, in nobody's language. A face follows its <see cref="Mouth"/>.</summary>
public sealed class Voice : Component
{
    private const double BreakOff = 0.05; // Seconds to fall silent in the middle of a word.

    private Playback? _playback;
    private SpokenLine? _line;

    /// <summary>Who speaks: five syllables in one sound.</summary>
    public SoundClip? Person { get; set; }
    public float Volume { get; set; } = 1;
    public bool IsSpeaking => _playback is { IsPlaying: true };
    public MouthShape Mouth => IsSpeaking ? _line!.MouthAt(_playback!.Position) : MouthShape.Rest;

    /// <summary>How much of the text is said, from 0 to 1: letters that appear at this pace keep up with the voice.</summary>
    public float Progress => IsSpeaking ? (float)Math.Min(_playback!.Position / _line!.Clip.Seconds, 1) : 1;

    public void Say(string text)
    {
        Stop();
        if (Person == null || !IsActive)
            return;

        _line = new SpokenLine(Person, text);
        _playback = App.Mixer.Play(_line.Clip, App.Mixer.Effects, Volume);
        _playback.IsSpeech = Volume > 0; // Music gives way to it.
    }

    public void Stop()
    {
        _playback?.Stop(BreakOff);
        _playback = null;
    }

    protected internal override void Disabled() => Stop();
}
