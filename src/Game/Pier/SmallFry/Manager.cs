using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.ExtraHex;

/// <summary>
/// The small game Small Fry: the player puts sea creatures into pools, one after the other. Three or more of one kind in neighbouring pools become one of
/// the next larger kind, which pays a star. The game ends when all pools are full. Spots, which players can download, is the same game with ladybirds and
/// levels, and pays only for these.
/// </summary>
public sealed partial class Manager : Component, ISolvableGame
{
    private const int NewKindCount = 3; // The player gets creatures of the three smallest kinds. Larger ones come only from merges.
    private const float PoolRadius = 0.95f; // Units from the middle of a pool within which a dropped creature falls into it.

    private const float SecondsToSwim = 0.15f;
    private const float SecondsToSee = 0.7f; // For the player to see that all pools are full, before a panel opens.

    public EarnedCoinsPuzzleManager? earnedCoins;
    public Node? spwanPoint; // Where the next creature waits for the player.

    /// <summary>
    /// A parent for the creatures of each kind, the smallest kind first. Hidden creatures are used again. The first of each kind is the template.
    /// </summary>
    public List<Node> Types = [];

    public List<int> Rows = []; // The number of pools in each row, from the top.
    public Point? Pool; // Template for the pools.
    public List<Node> Caught = []; // Pictures of the kinds, the smallest first. Those that have appeared in this game are lit. Empty if none are shown.

    public List<Point> allPoints = []; // All pools.
    public List<Card> presentCards = []; // The creatures in the pools. The last is the one that was placed last, or that a merge has made since then.
    public Card? SpwanedObject; // The creature that the player is to place next.
    public bool canPlay; // False while creatures merge or move by themselves, and when the game has ended.

    private List<Card> _highlighted = []; // Creatures that would merge if the player placed the next one now.
    private Point? _previewedPool;

    public bool IsReady => canPlay && SpwanedObject is { Node.IsOn: true, isDragging: false };

    /// <summary>Returns the moves of a careful player, who puts each creature where it touches most of its kind. They end when all pools are full.</summary>
    public IEnumerable<SolutionTouch> Solve()
    {
        while (SpwanedObject is { } card && allPoints.Where(point => point.isEmpty).MaxBy(point => point.Cluster(card.value).Count) is { } best)
            yield return SolutionTouch.Drag(card.Node, best.Node.WorldPosition);
    }

    /// <summary>Empties all pools of Small Fry, and begins the game again. In the variant with levels, begins the present level.</summary>
    public void resetGame()
    {
        ForgetBoard();
        ResetQuestion?.Hide();
        StopRoutines();
        CancelCalls();
        Preview(null);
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

    /// <summary>Gives the player of Small Fry the next creature to place: a random one of the three smallest kinds.</summary>
    public void spwanObjects() => ShowNext(App.Random.Next(NewKindCount) + 1);

    /// <summary>Whether at least one pool has no creature in it, so that the game can go on.</summary>
    public bool checkEmptyPoints() => allPoints.Exists(point => point.isEmpty);

    /// <summary>Ends Small Fry, since all pools are full: after a moment, the panel opens that offers a new game.</summary>
    public void loose()
    {
        canPlay = false;
        ForgetBoard();
        Later(SecondsToSee, () => earnedCoins?.ShowCurrentPuzzleRestartPanel());
    }

    /// <summary>Returns the pool at a place in the world; null if there is none.</summary>
    internal Point? PoolAt(Vector2 place) => allPoints.Find(point => Vector2.Distance(point.Node.WorldPosition, place) < PoolRadius);

    /// <summary>Puts the player's creature into a pool, which must be empty, and looks for others with which it merges.</summary>
    internal void Place(Card card, Point pool)
    {
        SpwanedObject = null;
        PutInto(card, pool);
        Sounds?.PlayOnce(PlaceSound);
        Scenes.Find<SmallGameFrame>(Node)?.ThrowSand(card.Node.ToScreen(card.Node.WorldPosition));
        searchMatches();
    }

    /// <summary>Moves the player's next creature into a pool that was tapped. Does nothing if the pool is full, or while other creatures move.</summary>
    internal void MoveNextTo(Point pool)
    {
        if (IsReady && pool.isEmpty)
            Run(Swim(SpwanedObject!, pool));
    }

    /// <summary>Lights up the pool into which the player's creature would fall now, and enlarges the creatures that would merge with it.</summary>
    /// <param name="below">The pool under the creature or the pointer. Null ends the preview, and so does a full pool.</param>
    internal void Preview(Point? below)
    {
        if (!canPlay || SpwanedObject == null || below is { isEmpty: false })
            below = null;
        if (below == _previewedPool)
            return;
        _previewedPool?.Glow?.Hide();
        below?.Glow?.Show();
        _previewedPool = below;
        foreach (Card card in _highlighted)
            card.Node.ScaleTo(Card.Scale, 0.15f);
        List<Point> cluster = below?.Cluster(SpwanedObject!.value) ?? [];
        _highlighted = cluster.Count < MinGroup ? [] : [.. cluster.Select(point => point.card).OfType<Card>()];
        foreach (Card card in _highlighted)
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
        string board = App.Preferences.Text(BoardKey);
        resetGame();
        RestoreBoard(board);
    }

    /// <param name="kind">As in <see cref="Card.value"/>.</param>
    private void ShowNext(int kind)
    {
        SpwanedObject = GetCard(kind);
        SpwanedObject.Node.WorldPosition = spwanPoint!.WorldPosition;
    }

    private IEnumerator<Wait?> Swim(Card card, Point pool)
    {
        Preview(null);
        canPlay = false;
        yield return card.Node.MoveToWorld(pool.Node.WorldPosition, SecondsToSwim);
        canPlay = true;
        Place(card, pool);
    }

    private void PutInto(Card card, Point pool)
    {
        card.CurrentPoint = pool;
        pool.card = card;
        card.Node.WorldPosition = pool.Node.WorldPosition;
        presentCards.Add(card);
    }

    /// <summary>Shows a creature of a kind and returns it; the caller places it. It is a hidden one that was used before, or else a new copy.</summary>
    /// <param name="value">The kind, as in <see cref="Card.value"/>.</param>
    private Card GetCard(int value)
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

    /// <summary>Takes a creature off the board and hides it, so that <see cref="GetCard"/> can use it again.</summary>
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
