namespace Engine;

/// <summary>No sound, but sounds take their time: by the clock of a game without a window, so each run is the same.</summary>
public sealed class SilentAudioOutput(Mixer mixer) : IAudioOutput
{
    public void Update(double seconds) => mixer.Skip(seconds);

    public void Dispose()
    {
    }
}
