namespace Engine;

/// <summary>Plays nothing, but lets sounds last as long as usual. For games without a window, whose clock makes each run the same.</summary>
public sealed class SilentAudioOutput(Mixer mixer) : IAudioOutput
{
    public void Update(double seconds) => mixer.Skip(seconds);

    public void Dispose()
    {
    }
}
