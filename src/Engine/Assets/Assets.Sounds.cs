namespace Engine;

public sealed partial class Assets
{
    // Weak references, so that a sound stays in memory only while something uses it.
    private readonly Dictionary<string, WeakReference<SoundClip>> _sounds = [];

    /// <summary>The sound in the file <c>sounds/NAME.ogg</c> of the mounted content; null if there is none.</summary>
    /// <exception cref="InvalidDataException">The file is no Ogg Vorbis file, or is damaged.</exception>
    public SoundClip? FindSound(string name)
    {
        lock (_lock)
        {
            if (_sounds.TryGetValue(name, out WeakReference<SoundClip>? known) && known.TryGetTarget(out SoundClip? sound))
                return sound;

            if (Read($"sounds/{name}.ogg") is not { } ogg)
                return null;
            sound = new SoundClip(name, ogg);
            _sounds[name] = new WeakReference<SoundClip>(sound);
            return sound;
        }
    }

    public SoundClip Sound(string name) => FindSound(name) ?? throw new FileNotFoundException($"no sound {name}");
}
