namespace Engine;

/// <summary>The kinds of sounds whose volume the player can set.</summary>
public enum SoundPurpose
{
    Effects,
    Music,
}

/// <summary>Sounds with a common volume. There are two groups: <see cref="Mixer.Music"/> and <see cref="Mixer.Effects"/>.</summary>
public sealed class SoundGroup(string name)
{
    private float _decibels, _gain = 1;

    public string Name => name;

    /// <summary>Volume of the group: 0 leaves sounds as they are, -6 halves them, minus infinity silences them.</summary>
    public float Decibels
    {
        get => _decibels;
        set => (_decibels, _gain) = (value, MathF.Pow(10, value / 20));
    }

    /// <summary>Factor for the volume, which makes music quieter while a character speaks.</summary>
    internal Fader SpeechFactor = new(1);

    internal float Gain => _gain * SpeechFactor.Value;
}
