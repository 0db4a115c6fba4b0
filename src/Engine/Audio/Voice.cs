namespace Engine;

/// <summary>Speaks texts for a character, in the invented language of <see cref="Babble"/>. Faces show the shape of its <see cref="Mouth"/>.</summary>
public sealed class Voice : Component
{
    private const double FadeSeconds = 0.05; // Seconds in which the voice fades out when it is stopped.

    private Playback? _playback;
    private SpokenLine? _line;

    /// <summary>The character's voice: a sound of the five syllables a e i o u, all of the same length. If null, the character is silent.</summary>
    public SoundClip? Person { get; set; }

    /// <summary>From 0 to 1. A change also applies to the text that is being spoken.</summary>
    public float Volume
    {
        get;
        set
        {
            field = value;
            ApplyVolume();
        }
    } = 1;

    public bool IsSpeaking => _playback is { IsPlaying: true };
    public MouthShape Mouth => IsSpeaking ? _line!.MouthAt(_playback!.Position) : MouthShape.Rest;

    /// <summary>
    /// How much of the text has been spoken, from 0 to 1; also 1 if nothing is being spoken. Letters that appear at this pace keep up with the voice.
    /// </summary>
    public float Progress => IsSpeaking ? (float)Math.Min(_playback!.Position / _line!.Clip.Seconds, 1) : 1;

    public void Say(string text)
    {
        Stop();
        if (Person == null || !IsActive)
            return;

        _line = new SpokenLine(Person, text);
        _playback = App.Mixer.Play(_line.Clip, App.Mixer.Effects, Volume);
        ApplyVolume();
    }

    public void Stop()
    {
        _playback?.Stop(FadeSeconds);
        _playback = null;
    }

    protected internal override void Disabled() => Stop();

    private void ApplyVolume()
    {
        _playback?.Volume = Volume;
        _playback?.IsSpeech = Volume > 0; // Makes music quieter.
    }
}
