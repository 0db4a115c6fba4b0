using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.ExtraHex;

/// <summary>
/// Small Fry: three or more of a kind that touch become one of the next kind. It goes on until all pools are full. How they grow stands in
/// Manager.Merge.cs, what wins a level where there are any in Manager.Levels.cs.
/// </summary>
public sealed partial class Manager : Component, ISolvableGame
{
    private const int NewKinds = 3;
    private const float Near = 0.95f; // So far from the middle of a pool one still means it.

    private const float SecondsToSwim = 0.15f;
    private const float SecondsToSee = 0.7f; // That all is full.

    public EarnedCoinsPuzzleManager? earnedCoins;
    public Node? spwanPoint;

    /// <summary>One for each kind, the smallest first. Its children are those that are in use or were; the first is the model of all others.</summary>
    public List<Node> Types = [];

    public List<int> Rows = []; // How many pools each has.
    public Point? Pool; // All others are copies of it.
    public List<Node> Caught = []; // The kinds that were seen in this game are lit.

    public List<Point> allPoints = [];
    public List<Card> presentCards = [];
    public Card? SpwanedObject;
    public bool canPlay;

    private List<Card> _eager = []; // They would grow if the held one were let go.
    private Point? _below;

    public bool IsReady => canPlay && SpwanedObject is { Node.IsOn: true, isDragging: false };

    /// <summary>A careful player, for as long as there is room.</summary>
    public IEnumerable<SolutionTouch> Solve()
    {
        while (SpwanedObject is { } card && allPoints.Where(point => point.isEmpty).MaxBy(point => point.Cluster(card.value).Count) is { } best)
            yield return SolutionTouch.Drag(card.Node, best.Node.WorldPosition);
    }

    public void resetGame()
    {
        StopRoutines();
        CancelCalls();
        LookAhead(null);
        foreach (Card card in presentCards.ToList())
            Release(card);
        if (SpwanedObject is { } waiting)
            Release(waiting);
        foreach (Node kind in Caught)
            kind.Alpha = 0.2f;
        BeginLevel();
        spwanObjects();
        canPlay = true;
    }

    /// <summary>The next one waits to be placed.</summary>
    public void spwanObjects()
    {
        SpwanedObject = Take(App.Random.Next(NewKinds) + 1);
        SpwanedObject.Node.WorldPosition = spwanPoint!.WorldPosition;
    }

    public bool checkEmptyPoints() => allPoints.Exists(point => point.isEmpty);

    public void loose()
    {
        canPlay = false;
        Later(SecondsToSee, () => earnedCoins?.ShowCurrentPuzzleRestartPanel());
    }

    internal Point? PoolAt(Vector2 place) => allPoints.Find(point => Vector2.Distance(point.Node.WorldPosition, place) < Near);

    internal void Place(Card card, Point pool)
    {
        SpwanedObject = null;
        Settle(card, pool);
        Sounds?.PlayOnce(PlaceSound);
        Scenes.Find<SmallGameFrame>(Node)?.ThrowSand(card.Node.ToScreen(card.Node.WorldPosition));
        searchMatches();
    }

    /// <summary>The next one swims there by itself.</summary>
    internal void Send(Point pool)
    {
        if (IsReady && pool.isEmpty)
            Run(Swim(SpwanedObject!, pool));
    }

    /// <summary>Shows where the next one would go, and who is waiting for it.</summary>
    internal void LookAhead(Point? below)
    {
        if (!canPlay || SpwanedObject == null || below is { isEmpty: false })
            below = null;
        if (below == _below)
            return;
        _below?.Glow?.Hide();
        below?.Glow?.Show();
        _below = below;
        foreach (Card card in _eager)
            card.Node.ScaleTo(Card.Scale, 0.15f);
        List<Point> cluster = below?.Cluster(SpwanedObject!.value) ?? [];
        _eager = cluster.Count < Enough ? [] : [.. cluster.Select(point => point.card).OfType<Card>()];
        foreach (Card card in _eager)
            card.Node.ScaleTo(Card.Scale * 1.15f, 0.2f, Ease.OutBack);
    }

    protected override void Started()
    {
        foreach (Vector2 place in Point.Places([.. Rows]))
        {
            Node pool = Pool!.Node.Copy(Pool.Node.Parent);
            pool.Position = place;
            pool.Show();
            allPoints.Add(pool.Get<Point>()!);
        }

        foreach (Point point in allPoints)
            point.FindNeighbours(allPoints);
        Goal?.OpenSaved();
        resetGame();
    }

    private IEnumerator<Wait?> Swim(Card card, Point pool)
    {
        LookAhead(null);
        canPlay = false;
        yield return card.Node.MoveToWorld(pool.Node.WorldPosition, SecondsToSwim);
        canPlay = true;
        Place(card, pool);
    }

    private void Settle(Card card, Point pool)
    {
        card.CurrentPoint = pool;
        pool.card = card;
        card.Node.WorldPosition = pool.Node.WorldPosition;
        presentCards.Add(card);
    }

    private Card Take(int value)
    {
        Node kind = Types[value - 1];
        Node free = kind.Children.FirstOrDefault(child => !child.IsOn) ?? kind.Children[0].Copy(kind);
        Card card = free.Get<Card>()!;
        card.value = value;
        card.CurrentPoint = null;
        free.Scale = Vector2.Zero;
        free.Show();
        free.ScaleTo(Card.Scale, 0.25f, Ease.OutBack);
        if (value <= Caught.Count)
            Caught[value - 1].FadeTo(1, 0.4f);
        return card;
    }

    /// <summary>It can come again as another.</summary>
    private void Release(Card card)
    {
        card.CurrentPoint?.card = null;
        card.CurrentPoint = null;
        card.isDragging = false;
        card.Node.StopTweens();
        card.Node.Hide();
        presentCards.Remove(card);
    }
}
