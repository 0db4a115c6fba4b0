using System.Numerics;
using Engine;

namespace Quor_Common.Earn_Coins_P6;

/// <summary>
/// The animated parts of Understudy, the monkey whom the player steers in Understudy Flies: a wing of her costume, and the wire on which she hangs.
/// </summary>
public sealed class Costume : Component
{
    private const float LeanPerSpeed = 3.5f; // Degrees by which the monkey leans for each unit per second that she rises or falls.

    public Node? Look; // Parent of all pictures of the monkey.
    public Node Wing = null!;
    public Particles? Feathers;
    public Body? Flight;
    public Line? Wire;

    /// <summary>
    /// Y of the wire's upper end, within the monkey's parent. The awning hides that end. A longer wire would look the same, but take more time to draw.
    /// </summary>
    public float WireEnd;

    private bool _hasSlipped;

    /// <summary>Beats the wing of the monkey's costume once.</summary>
    public void Flap()
    {
        Wing.StopTweens();
        Wing.Turn = -38;
        Wing.TurnTo(0, 0.3f, Ease.OutBack);
    }

    /// <summary>Lets the wing hang down and feathers fly, since the monkey has hit something.</summary>
    public void Slip()
    {
        _hasSlipped = true;
        Feathers?.Play();
        Wing.StopTweens();
        Wing.TurnTo(130, 0.5f, Ease.OutBounce);
    }

    /// <summary>Returns the wing of the monkey's costume to its place, after a crash in which it has slipped. Called before each flight.</summary>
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
