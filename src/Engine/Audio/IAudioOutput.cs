namespace Engine;

/// <summary>Plays the sound of a <see cref="Mixer"/>, on a device or silently.</summary>
public interface IAudioOutput : IDisposable
{
    /// <summary>
    /// Called once a frame, with the real time since the last one, in seconds; 0 while the window is minimised. Without a sound device, sounds go on by this
    /// time, unheard.
    /// </summary>
    void Update(double seconds);
}
