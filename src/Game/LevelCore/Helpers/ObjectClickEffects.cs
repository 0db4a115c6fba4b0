using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>Shakes, fades or swells an object when it is tapped. This is only decoration.</summary>
public sealed class ObjectClickEffects : Component
{
    public Button? objectTriggerButton;
    public InteractionType objectInteractionType;
    public bool canAnimate = true;
    public float animationDuration = 0.5f;

    /// <summary>
    /// Strength of the effect. Turning uses Z, in degrees; moving uses the length, in units; swelling uses X: with 0.1, the object gets larger by a tenth.
    /// </summary>
    public Vector3 endVectorValue;

    public float fadeInValue = 0.5f;
    public float fadeOutValue = 1;
    public AudioManager? AudioManager;

    private Tween? _running;

    private Node Target => objectTriggerButton?.Node ?? Node;

    public void PlayObjectAnim() => Animate(objectInteractionType);

    public void Animate(InteractionType type)
    {
        if (!canAnimate)
            return;
        switch (type)
        {
            case InteractionType.DoShakeRotation:
                DoShakeRotation();
                break;
            case InteractionType.DoShakeScale:
                DoShakeScale();
                break;
            case InteractionType.DoShakePosition:
                DoShakePosition();
                break;
            case InteractionType.DoFadeInFadeOut:
                DoFadeInFadeOut();
                break;
            case InteractionType.DoPunchScale:
                DoPunchScale();
                break;
        }
    }

    // Each starts an effect. They return null and do nothing while another one is running.
    public Tween? DoShakeRotation() => Play(() => Target.ShakeTurn(animationDuration, endVectorValue.Z));

    public Tween? DoShakeScale() => Play(() => Target.PunchScale(animationDuration, endVectorValue.X, 10));

    public Tween? DoShakePosition() => Play(() => Target.ShakePosition(animationDuration, endVectorValue.Length()));

    public Tween? DoFadeInFadeOut() => Play(() =>
    {
        float half = animationDuration / 2;
        return Target.Change(0, 1, animationDuration, part => Target.Alpha = part < 0.5f
            ? float.Lerp(fadeOutValue, fadeInValue, part * 2)
            : float.Lerp(fadeInValue, fadeOutValue, part * 2 - 1));
    });

    public Tween? DoPunchScale() => Play(() => Target.PunchScale(animationDuration, endVectorValue.X));

    public void PlayAudio() => AudioManager?.StartPlayingAudio(0);

    protected override void Created()
    {
        objectTriggerButton ??= Node.Get<Button>();
        objectTriggerButton?.OnClick.Add(PlayObjectAnim);
    }

    private Tween? Play(Func<Tween> start)
    {
        if (_running is { IsRunning: true })
            return null;
        PlayAudio();
        return _running = start().OwnedBy(this);
    }
}
