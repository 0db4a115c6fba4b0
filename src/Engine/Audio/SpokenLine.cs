namespace Engine;

/// <summary>
/// The shapes of a speaking mouth: <c>M</c> has closed lips, the others are open for that vowel. <c>Rest</c> is for a silent character, whose mouth shows the
/// mood.
/// </summary>
public enum MouthShape
{
    Rest,
    M,
    A,
    E,
    O,
}

/// <summary>A text spoken in the voice of a character, by means of <see cref="Babble"/>: the sound, and the shape of the mouth at each moment.</summary>
public sealed class SpokenLine
{
    private const int Syllables = 5; // In a voice's file, of equal length: a e i o u.
    private const double ClosedLips = 0.25; // Each syllable begins with an m, which takes this part of it.
    private const double FadeSeconds = 0.003; // Seconds in which a syllable is faded in and out, to avoid clicks.
    private static readonly MouthShape[] _shapes = [MouthShape.A, MouthShape.E, MouthShape.E, MouthShape.O, MouthShape.O];

    private readonly List<Babble.Syllable> _syllables;
    private readonly double _pace;

    public SpokenLine(SoundClip voice, string text)
    {
        _pace = voice.Complete().Seconds / Syllables;
        (_syllables, double length) = Babble.Plan(text, _pace);

        // A syllable with a low pitch plays more slowly, so the last one may end later than planned.
        double end = Math.Max(length, _syllables.Select(syllable => syllable.Time + _pace / syllable.Speed).DefaultIfEmpty().Max());
        float[] sound = new float[((int)(end * voice.Rate) + 1) * 2];
        foreach (Babble.Syllable syllable in _syllables)
            Add(sound, voice, syllable);
        Clip = new SoundClip(voice.Name, voice.Rate, sound);
    }

    public SoundClip Clip { get; }

    public MouthShape MouthAt(double seconds)
    {
        int last = _syllables.FindLastIndex(syllable => syllable.Time <= seconds);
        if (last < 0 || seconds >= _syllables[last].Time + _pace)
            return MouthShape.Rest;
        return seconds < _syllables[last].Time + _pace * ClosedLips ? MouthShape.M : _shapes[_syllables[last].Vowel];
    }

    private static void Add(float[] sound, SoundClip voice, Babble.Syllable syllable)
    {
        int fifth = voice.Length / Syllables, start = syllable.Vowel * fifth, at = (int)(syllable.Time * voice.Rate);
        int count = (int)((fifth - 1) / syllable.Speed), fade = (int)(FadeSeconds * voice.Rate);
        for (int i = 0; i < count; i++)
        {
            float place = i * syllable.Speed, between = place - (int)place;
            float gain = Math.Min(1, Math.Min(i, count - i) / (float)fade) / short.MaxValue;
            for (int side = 0; side < 2; side++)
            {
                int from = (start + (int)place) * 2 + side;
                sound[(at + i) * 2 + side] += gain * (voice.Samples[from] * (1 - between) + voice.Samples[from + 2] * between);
            }
        }
    }
}
