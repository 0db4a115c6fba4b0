using System.Numerics;
using Engine;

namespace Quor_Common.Earn_Coins_P6;

/// <summary>What makes her fly: wings of pasteboard, and a wire that everybody can see.</summary>
public sealed class Costume : Component
{
    private const float LeanPerSpeed = 3.5f; // Degrees.

    public Node? Look;
    public Node Wing = null!;
    public Particles? Feathers;
    public Body? Flight;
    public Line? Wire;

    /// <summary>Where the wire vanishes behind the awning. Without a graphics card, what moves behind it costs as much as what is seen.</summary>
    public float WireEnd;

    private bool _hasSlipped;

    public void Flap()
    {
        Wing.StopTweens();
        Wing.Turn = -38;
        Wing.TurnTo(0, 0.3f, Ease.OutBack);
    }

    public void Slip()
    {
        _hasSlipped = true;
        Feathers?.Play();
        Wing.StopTweens();
        Wing.TurnTo(130, 0.5f, Ease.OutBounce);
    }

    public void PutOn()
    {
        _hasSlipped = false;
        Wing.StopTweens();
        Wing.Turn = 0;
    }

    protected override void EachFrame()
    {
        Wire!.Points[1] = new Vector2(0, WireEnd - Node.Position.Y);
        float lean = _hasSlipped || Flight!.Kind != BodyKind.Dynamic ? 0 : Math.Clamp(Flight.Velocity.Y * LeanPerSpeed, -28, 22);
        float now = Look!.Turn > 180 ? Look.Turn - 360 : Look.Turn;
        Look.Turn = now + ((lean - now) * Math.Min(1, 10 * Time.Delta));
    }
}
