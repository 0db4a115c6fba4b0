namespace Engine;

/// <summary>The player sets the volume of each.</summary>
public enum SoundPurpose
{
    Effects,
    Music,
}

/// <summary>Sounds with a common volume. See <see cref="Mixer.Music"/> and <see cref="Mixer.Effects"/>.</summary>
public sealed class SoundGroup(string name)
{
    private float _decibels, _gain = 1;

    public string Name => name;

    /// <summary>0 leaves sounds as they are, minus infinity silences them.</summary>
    public float Decibels
    {
        get => _decibels;
        set => (_decibels, _gain) = (value, MathF.Pow(10, value / 20));
    }

    /// <summary>Makes room for somebody who speaks.</summary>
    internal Fader Room = new(1);

    internal float Gain => _gain * Room.Value;
}
