using Engine;

namespace Quor_Common.Quor_Level_726;

/// <summary>Plays a sound when the ball in the puzzle of the sentry's heart (<see cref="RotatingManager"/>) hits something.</summary>
public sealed class PlayerSound : Component, ICollisionHandler
{
    public RotatingManager rotatingManager = null!;

    public void OnCollision(Collider other)
    {
        if (rotatingManager.canPlaySound)
            rotatingManager.audioManager?.StartPlayingAudio(1);
    }
}
