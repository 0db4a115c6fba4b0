using Engine;

namespace Quor_Common.Quor_Extra_3;

/// <summary>
/// A dumpling in the game Seals at Tea. It falls from the spout, rolls over planks, and vanishes at the seal that it reaches. Each has one of four flavours,
/// and the wrong one for a seal is a mistake of the player.
/// </summary>
public sealed class Ball : Component, ICollisionHandler
{
    public int colorCode; // The flavour: an index into TeaTable.Flavours.
    public Manager? manager;
    public Cannon? cannon;
    public Node? BlastEffect; // Steam and crumbs, shown where the dumpling has met a seal.
    public Node? Look; // The picture. It is copied for the queue beside the spout.

    public void OnCollision(Collider other)
    {
        if (!Node.IsOn)
            return; // The dumpling has met something else in the same step, and was eaten.
        if (other.Node.Get<Bucket>() is { } seal)
        {
            Node.Hide();
            BlastEffect!.WorldPosition = Node.WorldPosition;
            BlastEffect.Show();
            if (seal.colorCode == colorCode)
                manager!.Feed(seal);
            else
                Reject(seal);
        }

        if (other.Node.Tag == "Player") // The floor below the seals has this tag.
            manager!.Fail();
    }

    /// <summary>Lets the seal cough, since the dumpling has the wrong flavour. That is a mistake of the player.</summary>
    private void Reject(Bucket seal)
    {
        seal.animator?.Trigger("cough");
        manager!.Fail();
    }
}
