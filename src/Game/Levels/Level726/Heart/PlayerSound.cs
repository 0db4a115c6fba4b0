using Engine;

namespace Quor_Common.Quor_Level_726;

/// <summary>
/// Plays a sound when the ball in the puzzle of the sentry's heart (<see cref="RotatingManager"/>) hits something. Each time the puzzle is shown, the first hit
/// is silent, and so are all within 0.2 seconds after it.
/// </summary>
public sealed class PlayerSound : Component, ICollisionHandler
{
    private const float SilentSeconds = 0.2f; // After the first hit.

    public RotatingManager rotatingManager = null!;

    /// <summary>Whether the ball's hits are silent: true from when the puzzle is shown until 0.2 seconds after the first hit.</summary>
    public bool onStarted { get; private set; }

    public void OnCollision(Collider other)
    {
        if (onStarted)
            Later(SilentSeconds, Falseteh);
        else if (rotatingManager.canPlaySound)
            rotatingManager.audioManager?.StartPlayingAudio(1);
    }

    /// <summary>Lets further hits of the ball be heard. Called shortly after the first hit since the puzzle was shown.</summary>
    public void Falseteh() => onStarted = false;

    protected override void Enabled() => onStarted = true;
}
