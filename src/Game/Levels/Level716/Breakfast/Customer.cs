using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>One of the five guests in the breakfast game, and what is still missing from the guest's order.</summary>
/// <param name="place">The guest's place at the counter, with the candle that shows the time left. Shown while it is this guest's turn.</param>
/// <param name="order">The speech bubble with the order. Shown while the guest waits.</param>
/// <param name="missing">Pictures in the bubble of what the guest hasn't got yet. Each object is named after its food, such as "tea".</param>
/// <param name="burnPerTick">How much of the candle's height burns in a tenth of a second.</param>
internal sealed class Customer(Node place, Node order, List<Node> missing, float burnPerTick)
{
    private readonly Node[] _all = [.. missing];

    public Node Place => place;
    public Node Order => order;
    public float BurnPerTick => burnPerTick;
    public Vector2? Position => Guest?.Figure.Node.WorldPosition;
    public bool IsServed => missing.Count == 0;

    /// <summary>How many things of this guest's order were served. That is also how many pennies the guest has paid; only the last guest pays none.</summary>
    public int Paid => _all.Length - missing.Count;

    private Guest? Guest => place.Get<Guest>();

    /// <summary>How many of this food the guest has ordered and not got yet.</summary>
    /// <param name="food">Name of the food's object, such as "tea".</param>
    public int CountMissing(string food) => missing.Count(item => item.Name == food);

    /// <summary>Gives this guest food. If it was ordered, it disappears from the order; if not, the guest looks cross.</summary>
    /// <param name="food">Name of the food's object, such as "tea".</param>
    /// <returns>Whether it was ordered.</returns>
    public bool Serve(string food)
    {
        Node? ordered = missing.Find(item => item.Name == food);
        Guest?.React(ordered != null);
        if (ordered == null)
            return false;
        ordered.Hide();
        missing.Remove(ordered);
        return true;
    }

    public void ResetMood() => Guest?.ResetMood();

    public void Leave()
    {
        place.Hide();
        order.Hide();
    }

    public void Restart()
    {
        Leave();
        ResetMood();
        missing.Clear();
        missing.AddRange(_all);
        missing.ForEach(static item => item.Show());
    }
}
