namespace Engine;

/// <summary>Where the mixer's sound goes.</summary>
public interface IAudioOutput : IDisposable
{
    /// <summary>Once a frame, with the real seconds since the last.</summary>
    void Update(double seconds);
}
