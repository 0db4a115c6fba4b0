using Engine;

namespace Quor_Common.Quor_Extra_9;

/// <summary>The dish with the spare bubble. A touch swaps it for the one in the tuba.</summary>
public sealed class ExchangeBall : Component, IPointerPress
{
    public CannonController? Cannon;
    public BallHolder? ballHolder; // Holds the bubble in the tuba.
    public BallHolder? Spare; // Holds the one in the dish.
    public TubaSounds? Sounds;

    public void OnPointerPress(Finger finger)
    {
        if (Cannon is not { CanShoot: true } || ballHolder is not { } holder || Spare is not { } spare)
            return;
        Sounds?.Play(TubaSounds.Swap);
        BallColor? ball = holder.Take();
        holder.Put(spare.Take());
        spare.Put(ball);
    }
}
