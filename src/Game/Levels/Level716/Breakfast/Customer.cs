using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>One guest with an order. What was brought is crossed off.</summary>
/// <param name="place">Where food is handed over; shown while it is this guest's turn.</param>
/// <param name="order">Shown from the guest's arrival on.</param>
/// <param name="open">What is still to be brought.</param>
/// <param name="haste">How much of the candle burns in a tenth of a second.</param>
internal sealed class Customer(Node place, Node order, List<Node> open, float haste)
{
    private readonly Node[] _all = [.. open];

    public Node Place => place;
    public Node Order => order;
    public float Haste => haste;
    public Vector2? Position => Guest?.Figure.Node.WorldPosition;
    public bool IsServed => open.Count == 0;

    /// <summary>A penny for each thing that was served.</summary>
    public int Paid => _all.Length - open.Count;

    private Guest? Guest => place.Get<Guest>();

    /// <returns>Whether it was ordered.</returns>
    public bool Take(string food)
    {
        Node? wish = open.Find(wish => wish.Name == food);
        Guest?.React(wish != null);
        if (wish == null)
            return false;
        wish.Hide();
        open.Remove(wish);
        return true;
    }

    public void CalmDown() => Guest?.CalmDown();

    public void Leave()
    {
        place.Hide();
        order.Hide();
    }

    public void Restart()
    {
        Leave();
        CalmDown();
        open.Clear();
        open.AddRange(_all);
        open.ForEach(static wish => wish.Show());
    }
}
