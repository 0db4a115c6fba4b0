using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>Moves an object that is only decoration. All movements but DoPunchScale repeat without end.</summary>
public sealed class ObjectVisualEffects : Component
{
    public InteractionType objectInteractionType;
    public float animationDuration = 1;
    public Vector3 startVectorValue = Vector3.One;
    public Vector3 endVectorValue;

    public void Animate(InteractionType type)
    {
        switch (type)
        {
            case InteractionType.DoShakeRotation:
                DoShakeRotation();
                break;
            case InteractionType.DoShakeScale:
                DoShakeScale();
                break;
            case InteractionType.DoScale:
                DoScale();
                break;
            case InteractionType.DoPunchScale:
                DoPunchScale();
                break;
        }
    }

    public void DoShakeRotation() => Node.ShakeTurn(animationDuration, endVectorValue.Z).Loop(backAndForth: false).OwnedBy(this);

    public void DoShakeScale() => Node.PunchScale(animationDuration, endVectorValue.X, 10).Loop(backAndForth: false).OwnedBy(this);

    public void DoScale()
    {
        Node.Scale = new Vector2(startVectorValue.X, startVectorValue.Y);
        Node.ScaleTo(new Vector2(endVectorValue.X, endVectorValue.Y), animationDuration).Loop().OwnedBy(this);
    }

    public void DoPunchScale() => Node.PunchScale(animationDuration, endVectorValue.X).OwnedBy(this);

    protected override void Started() => Animate(objectInteractionType);
}
