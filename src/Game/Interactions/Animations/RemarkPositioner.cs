using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// Places the remark, a short text that appears when the player touches or tries something, where it covers as little as possible of what they may need next.
/// In a room, it also stays near what is touched. It moves only when its text changes, or the view behind it.
/// </summary>
public sealed class RemarkPositioner : LevelPart
{
    // Where a remark can lie, in units from the middle of the screen.
    private const float BottomY = -3.2f, TopY = 3.7f;
    private const float TrayY = -4.4f; // On the inventory. Only for puzzles that fill the rest of the screen.
    private const float MaxX = 7.8f; // Beyond it are the purse and the menu.
    private const float MaxXInCloseUp = 6.3f; // Edge of a close-up's picture.
    private const float Margin = 0.15f;
    private const int PlacesPerSide = 12; // How many places are tried from the middle to each side.
    private const float MaxObjectSize = 6; // In units. Wider or higher objects can't be avoided, so they are ignored.
    private const float ShareForNearness = 0.06f; // How much of a thing a remark may cover to be one unit nearer to what was touched.

    /// <summary>Shows the text of the remark.</summary>
    public Label Words = null!;

    private string? _placedText;
    private Node? _placedView;

    /// <summary>The hidden-object game that is open and covers the room; null if none is.</summary>
    private Node? HiddenObjectGame => BaseLevelManager.MainContainerLevelManager?.HiddenGameManagers
        .Find(static search => search.HiddenGame is { IsShown: true })?.HiddenGame;

    /// <summary>What the player sees now: the open hidden-object game, panel or close-up, or else the room and the buttons that open its close-ups.</summary>
    private IEnumerable<Node?> Views => HiddenObjectGame is { } search ? [search]
        : BaseLevelManager.IsInInnerPanel ? [BaseLevelManager.InnerPanelManager?.Node]
        : BaseLevelManager.IsInZoomShot ? [BaseLevelManager.ZoomShotManager?.Node]
        : [BaseLevelManager.BGs.ElementAtOrDefault(BaseLevelManager.CurrentBGIndex),
            BaseLevelManager.ZoomShots.ElementAtOrDefault(BaseLevelManager.CurrentBGIndex)];

    protected override void Enabled() => _placedText = null;

    protected override void EachFrameLate()
    {
        Node? picture = Views.FirstOrDefault();
        if (Words.Text == _placedText && picture == _placedView)
            return;
        (_placedText, _placedView) = (Words.Text, picture);
        Node.Get<Row>()!.Arrange(); // Otherwise it would still have the length of the last remark.
        Vector2 half = Node.Get<Area>()!.Bounds.Size / Screen.CanvasPerUnit / 2 + new Vector2(Margin);
        float side = Math.Max(0, MaxX - half.X), inFrame = Math.Max(0, MaxXInCloseUp - half.X);
        bool isInCloseUp = BaseLevelManager.IsInInnerPanel || BaseLevelManager.IsInZoomShot;
        (Vector2 Low, Vector2 High)[] important = [.. TouchedBoxes(), .. BoxesToAppear(), .. BoxesToKeepVisible(), .. MarkedBoxes(), .. CloseButtonBox()];
        (Vector2 Low, Vector2 High)[] others = [.. TouchableBoxes(), .. CollectableBoxes(), .. OrderPuzzleBoxes()];
        (Vector2 Low, Vector2 High)? subject = isInCloseUp ? null : TouchedBoxes().Cast<(Vector2, Vector2)?>().LastOrDefault();
        Vector2[] places = [new(0, BottomY), new(0, TopY),
            .. isInCloseUp ? [new(-inFrame, BottomY), new(inFrame, BottomY), new(-inFrame, TopY), new(inFrame, TopY)] : Array.Empty<Vector2>(),
            new(-side, BottomY), new(side, BottomY), new(-side, TopY), new(side, TopY),
            .. Enumerable.Range(-PlacesPerSide, 2 * PlacesPerSide + 1).Select(i => side * i / PlacesPerSide)
                .SelectMany(x => new Vector2[] { new(x, BottomY), new(x, TopY) }),
            .. BoxesToKeepVisible().Any() ? [new Vector2(0, TrayY)] : Array.Empty<Vector2>()];
        Node.Position = places.MinBy(Cost); // Among equally good places, the first is taken.

        (int, float) Cost(Vector2 place)
        {
            // How much of each thing is covered counts, not only how many: a hidden face is worse than the tips of two crowns.
            float covered = others.Where(IsCovered).Sum(CoveredShare);
            return (important.Count(IsCovered),
                subject is { } box ? covered + Vector2.Distance(place, (box.Low + box.High) / 2) * ShareForNearness : MathF.Round(covered, 1));

            bool IsCovered((Vector2 Low, Vector2 High) thing) => thing.Low.X < place.X + half.X && thing.High.X > place.X - half.X
                && thing.Low.Y < place.Y + half.Y && thing.High.Y > place.Y - half.Y;

            float CoveredShare((Vector2 Low, Vector2 High) thing)
            {
                Vector2 covered = Vector2.Min(thing.High, place + half) - Vector2.Max(thing.Low, place - half), whole = thing.High - thing.Low;
                return covered.X * covered.Y / Math.Max(whole.X * whole.Y, 0.01f);
            }
        }
    }

    /// <summary>
    /// The touched point as an empty box, and then the box of the object there, unless it is too large to be avoided. In units from the middle of the screen.
    /// </summary>
    private IEnumerable<(Vector2 Low, Vector2 High)> TouchedBoxes()
    {
        if (App.Pointer.Position is not { } place)
            yield break;
        yield return (place, place);
        if (App.Pointer.At(place) is { } thing && BoxOf(thing) is { } box && IsSmallEnough(box))
            yield return box;
    }

    /// <summary>Boxes of the objects that appear when a step of the touched object ends, in units from the middle of the screen.</summary>
    private IEnumerable<(Vector2 Low, Vector2 High)> BoxesToAppear() =>
        ((App.Pointer.Position is { } place ? App.Pointer.At(place) : null)?.Get<AnimationController>()?.Animations?.AnimationTypes ?? [])
            .SelectMany(static step => step.InteractionState.objectsToShow)
            .Where(static thing => thing?.Parent is { IsShown: true })
            .Select(static thing => BoxOf(thing!))
            .OfType<(Vector2, Vector2)>()
            .Where(IsSmallEnough);

    /// <summary>Boxes of what must stay visible in open puzzles, such as the point where a line begins, in units from the middle of the screen.</summary>
    private IEnumerable<(Vector2 Low, Vector2 High)> BoxesToKeepVisible() =>
        Node.Scene!.FindAll<LevelPuzzle>()
            .Where(static puzzle => puzzle.Node.IsShown)
            .SelectMany(static puzzle => puzzle.MustStayVisible)
            .Select(BoxOf)
            .OfType<(Vector2, Vector2)>();

    /// <summary>Boxes of the objects with a <see cref="KeptVisible"/> that are seen now, in units from the middle of the screen.</summary>
    private IEnumerable<(Vector2 Low, Vector2 High)> MarkedBoxes() =>
        Node.Scene!.FindAll<KeptVisible>()
            .Where(static mark => mark.Node.IsShown)
            .Select(static mark => BoxOf(mark.Node))
            .OfType<(Vector2, Vector2)>();

    private IEnumerable<(Vector2 Low, Vector2 High)> CloseButtonBox()
    {
        Button? cross = BaseLevelManager.IsInInnerPanel ? BaseLevelManager.InnerPanelManager?.InnerPanelFrame.closeButton
            : BaseLevelManager.IsInZoomShot ? BaseLevelManager.ZoomShotManager?.ZoomShotFramePanel.closeButton : null;
        if (cross != null && BoxOf(cross.Node) is { } box)
            yield return box;
    }

    private IEnumerable<(Vector2 Low, Vector2 High)> TouchableBoxes() => AllInViews<Component>()
        .Where(static component => component is ITouchable { IsTouchable: true } && component.Node.IsShown)
        .Select(static component => BoxOf(component.Node))
        .OfType<(Vector2, Vector2)>()
        .Where(IsSmallEnough);

    /// <summary>
    /// Boxes of the things that can be collected or found here, in units from the middle of the screen. Includes hidden ones, because they may appear soon.
    /// </summary>
    private IEnumerable<(Vector2 Low, Vector2 High)> CollectableBoxes()
    {
        IEnumerable<Button?> all = AllInViews<Button>();
        return (HiddenObjectGame != null ? all : (BaseLevelManager.InventoryObjectManager?.InventoryObject ?? [])
            .SelectMany(static kind => kind.Collectables)
            .Where(static piece => !piece.IsCollected)
            .Select(static piece => piece.TriggerButton)
            .Intersect(all))
            .Where(static thing => thing!.Node.Parent is { IsShown: true })
            .Select(static thing => BoxOf(thing!.Node))
            .OfType<(Vector2, Vector2)>();
    }

    /// <summary>Boxes of the objects that have to be touched in order, in unsolved puzzles that are seen now. In units from the middle of the screen.</summary>
    private IEnumerable<(Vector2 Low, Vector2 High)> OrderPuzzleBoxes() =>
        AllInViews<OrderSolving>()
            .Where(static puzzle => puzzle.Node.IsShown && !puzzle.IsSolved)
            .SelectMany(static puzzle => puzzle.OrderObjects)
            .Select(static thing => BoxOf(thing.Object))
            .OfType<(Vector2, Vector2)>();

    private IEnumerable<T> AllInViews<T>() where T : Component => Views.SelectMany(static view => view?.FindAll<T>() ?? []);

    private static bool IsSmallEnough((Vector2 Low, Vector2 High) box) => (box.High - box.Low) is { X: < MaxObjectSize, Y: < MaxObjectSize };

    /// <summary>Lower left and upper right corner of an object, in units from the middle of the screen; null if it has no area.</summary>
    private static (Vector2 Low, Vector2 High)? BoxOf(Node thing)
    {
        if (thing.Get<Area>() is not { Bounds: var box })
            return null;
        Vector2 one = thing.ToScreen(thing.ToWorld(new Vector2(box.Left, -box.Top) / Screen.CanvasPerUnit));
        Vector2 other = thing.ToScreen(thing.ToWorld(new Vector2(box.Right, -box.Bottom) / Screen.CanvasPerUnit));
        return (Vector2.Min(one, other), Vector2.Max(one, other));
    }
}
