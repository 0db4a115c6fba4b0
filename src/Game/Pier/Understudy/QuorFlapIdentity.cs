using System.Numerics;
using Engine;

namespace Quor_Common.Earn_Coins_P6;

/// <summary>
/// Tells what an object in Understudy Flies is, and lets it act like that. Pieces of scenery move across the stage, ever faster. The monkey whom the player
/// steers ends the flight when she hits something, and collects the paper stars that she touches.
/// </summary>
public sealed class QuorFlapIdentity : Component, ICollisionHandler, ITriggerHandler
{
    private const float StartDistance = 45; // The value of distance when a piece of scenery sets off.

    public QuorFlapEnum objIdentity;
    public Body? rb; // Set for scenery that has moved. It stays null for everything else.
    public float distance = 25; // Not a length: the factor of the speed. It grows by 1 each second, so that the scenery gets faster.
    public float endPos = -13; // X at which a piece of scenery has left the stage.

    private float _speed;

    /// <summary>Lets a piece of scenery set off across the stage, with all its paper stars.</summary>
    /// <param name="speed">A 45th of the units per second at which it sets off: it is multiplied by <see cref="distance"/>, which begins at 45.</param>
    public void CanMove(float speed)
    {
        rb ??= Node.Get<Body>();
        distance = StartDistance;
        _speed = speed;
        foreach (PaperStar star in Node.FindAll<PaperStar>())
            star.Node.Show();
    }

    public void OnCollision(Collider other)
    {
        if (objIdentity == QuorFlapEnum.player)
            QuorFlapManager.Instance.Alive()?.GameOver();
    }

    public void OnTriggerEnter(Collider other)
    {
        if (objIdentity == QuorFlapEnum.player && other.Node.Get<PaperStar>() != null)
            QuorFlapManager.Instance.Alive()?.IncreaseCoinCount(other.Node);
    }

    public void OnTriggerExit(Collider other) { }

    protected override void EachStep()
    {
        if (rb == null)
            return;
        if (Node.Position.X > endPos)
        {
            distance += Time.Step;
            rb.Velocity = rb.Velocity with { X = -_speed * distance };
            return;
        }

        rb.Velocity = Vector2.Zero;
        Node.Position = Node.Position with { X = endPos };
        Node.Hide();
        QuorFlapManager.Instance.Alive()?.CheckPool();
    }
}
