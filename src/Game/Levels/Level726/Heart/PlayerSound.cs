using Engine;

namespace Quor_Common.Quor_Level_726;

/// <summary>The ball's knock. The first one, when the little door has just opened, isn't heard.</summary>
public sealed class PlayerSound : Component, ICollisionHandler
{
    private const float QuietSeconds = 0.2f;

    public RotatingManager rotatingManager = null!;

    public bool onStarted { get; private set; }

    public void OnCollision(Collider other)
    {
        if (onStarted)
            Later(QuietSeconds, Falseteh);
        else if (rotatingManager.canPlaySound)
            rotatingManager.audioManager?.StartPlayingAudio(1);
    }

    public void Falseteh() => onStarted = false;

    protected override void Enabled() => onStarted = true;
}
