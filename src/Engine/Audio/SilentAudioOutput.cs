namespace Engine;

/// <summary>Plays nothing, but lets sounds last as long as usual. Used by games without a window, which run on a clock of their own.</summary>
public sealed class SilentAudioOutput(Mixer mixer) : IAudioOutput
{
    public void Update(double seconds) => mixer.Skip(seconds);

    public void Dispose()
    {
    }
}
