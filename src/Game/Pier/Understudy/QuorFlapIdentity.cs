using System.Numerics;
using Engine;

namespace Quor_Common.Earn_Coins_P6;

/// <summary>Tells what an object is. Acts roll across the stage, ever faster; the player tells what it has met.</summary>
public sealed class QuorFlapIdentity : Component, ICollisionHandler, ITriggerHandler
{
    private const float AtStart = 45;

    public QuorFlapEnum objIdentity;
    public Body? rb;
    public float distance = 25;
    public float endPos = -13;

    private float _speed;

    /// <summary>Sets an act rolling, with all its stars.</summary>
    public void CanMove(float speed)
    {
        rb ??= Node.Get<Body>();
        distance = AtStart;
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
