using Engine;

namespace Quor_Common.Quor_Extra_3;

/// <summary>A dumpling.</summary>
public sealed class Ball : Component, ICollisionHandler
{
    public int colorCode;
    public Manager? manager;
    public Cannon? cannon;
    public Node? BlastEffect;
    public Node? Look;

    public void OnCollision(Collider other)
    {
        if (!Node.IsOn)
            return; // It was eaten in the same step.
        if (other.Node.Get<Bucket>() is { } bucket)
        {
            Node.Hide();
            BlastEffect!.WorldPosition = Node.WorldPosition;
            BlastEffect.Show();
            if (bucket.colorCode == colorCode)
                manager!.Feed(bucket);
            else
                Displease(bucket);
        }

        if (other.Node.Tag == "Player")
            manager!.Fail();
    }

    private void Displease(Bucket bucket)
    {
        bucket.animator?.Trigger("cough");
        manager!.Fail();
    }
}
