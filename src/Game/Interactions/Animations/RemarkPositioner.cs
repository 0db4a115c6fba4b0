using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>Keeps a remark off what it is about, and off what could be touched, found or has to be touched in order next. In a room it is said as near to that as it can be. It moves only when its words or the picture behind it change.</summary>
public sealed class RemarkPositioner : LevelPart
{
    private const float BottomY = -3.2f, TopY = 3.7f;
    private const float TrayY = -4.2f; // Over the tray, where a puzzle fills its window.
    private const float MaxX = 7.8f; // Beyond it are the purse and the menu.
    private const float MaxXInCloseUp = 6.3f; // Of a close-up's picture.
    private const float Margin = 0.15f;
    private const int PlacesPerSide = 12; // From the middle to a side.
    private const float MaxObjectSize = 6; // What is wider or higher is touched at a point.

    public Label Words = null!;

    private string? _placedText;
    private Node? _placedView;

    /// <summary>A picture full of things to find, which covers the room.</summary>
    private Node? HiddenObjectGame => BaseLevelManager.MainContainerLevelManager?.HiddenGameManagers.Find(static search => search.HiddenGame is { IsShown: true })?.HiddenGame;

    private IEnumerable<Node?> Views => HiddenObjectGame is { } search ? [search]
        : BaseLevelManager.IsInInnerPanel ? [BaseLevelManager.InnerPanelManager?.Node]
        : BaseLevelManager.IsInZoomShot ? [BaseLevelManager.ZoomShotManager?.Node]
        : [BaseLevelManager.BGs.ElementAtOrDefault(BaseLevelManager.CurrentBGIndex), BaseLevelManager.ZoomShots.ElementAtOrDefault(BaseLevelManager.CurrentBGIndex)];

    protected override void Enabled() => _placedText = null;

    protected override void EachFrameLate()
    {
        Node? picture = Views.FirstOrDefault();
        if (Words.Text == _placedText && picture == _placedView)
            return;
        (_placedText, _placedView) = (Words.Text, picture);
        Node.Get<Row>()!.Arrange(); // It is still as long as what was said before.
        Vector2 half = Node.Get<Area>()!.Bounds.Size / Screen.CanvasPerUnit / 2 + new Vector2(Margin);
        float side = Math.Max(0, MaxX - half.X), inFrame = Math.Max(0, MaxXInCloseUp - half.X);
        (Vector2 Low, Vector2 High)[] touched = [.. TouchedBoxes(), .. BoxesToAppear(), .. BoxesToKeepVisible(), .. CloseButtonBox()], others = [.. TouchableBoxes(), .. CollectableBoxes(), .. OrderPuzzleBoxes()];
        (Vector2 Low, Vector2 High)? spoken = BaseLevelManager.IsInInnerPanel || BaseLevelManager.IsInZoomShot ? null : TouchedBoxes().Cast<(Vector2, Vector2)?>().LastOrDefault();
        Vector2[] places = [new(0, BottomY), new(0, TopY),
            .. BaseLevelManager.IsInInnerPanel || BaseLevelManager.IsInZoomShot ? [new(-inFrame, BottomY), new(inFrame, BottomY), new(-inFrame, TopY), new(inFrame, TopY)] : Array.Empty<Vector2>(),
            new(-side, BottomY), new(side, BottomY), new(-side, TopY), new(side, TopY),
            .. Enumerable.Range(-PlacesPerSide, 2 * PlacesPerSide + 1).SelectMany(step => new Vector2[] { new(side * step / PlacesPerSide, BottomY), new(side * step / PlacesPerSide, TopY) }),
            .. BoxesToKeepVisible().Any() ? [new Vector2(0, TrayY)] : Array.Empty<Vector2>()];
        Node.Position = places.MinBy(Covered);

        (int, int, float) Covered(Vector2 place)
        {
            return (touched.Count(IsUnder), others.Count(IsUnder), spoken is { } it ? Vector2.Distance(place, (it.Low + it.High) / 2) : 0);

            bool IsUnder((Vector2 Low, Vector2 High) thing) => thing.Low.X < place.X + half.X && thing.High.X > place.X - half.X
                && thing.Low.Y < place.Y + half.Y && thing.High.Y > place.Y - half.Y;
        }
    }

    private IEnumerable<(Vector2 Low, Vector2 High)> TouchedBoxes()
    {
        if (App.Pointer.Position is not { } place)
            yield break;
        yield return (place, place);
        if (App.Pointer.At(place) is { } thing && BoxOf(thing) is { } box && IsSmallEnough(box))
            yield return box;
    }

    /// <summary>What the touch brings to light, or where it sends somebody.</summary>
    private IEnumerable<(Vector2 Low, Vector2 High)> BoxesToAppear() =>
        ((App.Pointer.Position is { } place ? App.Pointer.At(place) : null)?.Get<AnimationController>()?.Animations?.AnimationTypes ?? [])
            .SelectMany(static step => step.InteractionState.objectsToShow)
            .Where(static thing => thing?.Parent is { IsShown: true })
            .Select(static thing => BoxOf(thing!))
            .OfType<(Vector2, Vector2)>()
            .Where(IsSmallEnough);

    /// <summary>Of a way that is to be drawn.</summary>
    private IEnumerable<(Vector2 Low, Vector2 High)> BoxesToKeepVisible() =>
        Node.Scene!.FindAll<LevelPuzzle>()
            .Where(static puzzle => puzzle.Node.IsShown)
            .SelectMany(static puzzle => puzzle.MustStayVisible)
            .Select(BoxOf)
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

    /// <summary>Also what comes to light only now.</summary>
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

    private IEnumerable<(Vector2 Low, Vector2 High)> OrderPuzzleBoxes() =>
        AllInViews<OrderSolving>()
            .Where(static puzzle => puzzle.Node.IsShown && !puzzle.IsSolved)
            .SelectMany(static puzzle => puzzle.OrderObjects)
            .Select(static thing => BoxOf(thing.Object))
            .OfType<(Vector2, Vector2)>();

    private IEnumerable<T> AllInViews<T>() where T : Component => Views.SelectMany(static view => view?.FindAll<T>() ?? []);

    private static bool IsSmallEnough((Vector2 Low, Vector2 High) box) => (box.High - box.Low) is { X: < MaxObjectSize, Y: < MaxObjectSize };

    private static (Vector2 Low, Vector2 High)? BoxOf(Node thing)
    {
        if (thing.Get<Area>() is not { Bounds: var box })
            return null;
        Vector2 one = thing.ToScreen(thing.ToWorld(new Vector2(box.Left, -box.Top) / Screen.CanvasPerUnit));
        Vector2 other = thing.ToScreen(thing.ToWorld(new Vector2(box.Right, -box.Bottom) / Screen.CanvasPerUnit));
        return (Vector2.Min(one, other), Vector2.Max(one, other));
    }
}
