using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>Keeps a remark off what it is about: what was touched, what can be found there, and what has to be touched in order. It moves only when its words change.</summary>
public sealed class RemarkPlace : LevelPart
{
    private const float Low = -3.2f, High = 3.7f;
    private const float Margin = 0.15f;
    private const float LargestThing = 6; // What is wider or higher is touched at a point.

    public Label Words = null!;

    private string? _placed;

    private Node? View => BaseLevelManager.IsInInnerPanel ? BaseLevelManager.InnerPanelManager?.Node
        : BaseLevelManager.IsInZoomShot ? BaseLevelManager.ZoomShotManager?.Node
        : BaseLevelManager.BGs.ElementAtOrDefault(BaseLevelManager.CurrentBGIndex);

    protected override void Enabled() => _placed = null;

    protected override void EachFrameLate()
    {
        if (Words.Text == _placed)
            return;
        _placed = Words.Text;
        (Vector2 Low, Vector2 High)[] things = [.. Touched(), .. Findable(), .. InOrder()];
        Node.Position = Node.Position with { Y = Covered(Low) > Covered(High) ? High : Low };

        int Covered(float y)
        {
            Vector2 half = Node.Get<Area>()!.Bounds.Size / Screen.CanvasPerUnit / 2 + new Vector2(Margin), centre = new(Node.Position.X, y);
            return things.Count(thing => thing.Low.X < centre.X + half.X && thing.High.X > centre.X - half.X
                && thing.Low.Y < centre.Y + half.Y && thing.High.Y > centre.Y - half.Y);
        }
    }

    private IEnumerable<(Vector2 Low, Vector2 High)> Touched()
    {
        if (App.Pointer.Position is { } place)
            yield return (place, place);
        if (App.Pointer.Hovered is { } thing && BoxOf(thing) is { } box && (box.High - box.Low) is { X: < LargestThing, Y: < LargestThing })
            yield return box;
    }

    /// <summary>Also what comes to light only now.</summary>
    private IEnumerable<(Vector2 Low, Vector2 High)> Findable()
    {
        return (BaseLevelManager.InventoryObjectManager?.InventoryObject ?? [])
            .SelectMany(static kind => kind.Collectables)
            .Where(static piece => !piece.IsCollected)
            .Select(static piece => piece.TriggerButton)
            .Intersect(View?.FindAll<Button>() ?? [])
            .Where(static thing => thing!.Node.Parent is { IsShown: true })
            .Select(static thing => BoxOf(thing!.Node))
            .OfType<(Vector2, Vector2)>();
    }

    private IEnumerable<(Vector2 Low, Vector2 High)> InOrder() =>
        (View?.FindAll<OrderSolving>() ?? [])
            .Where(static puzzle => puzzle.Node.IsShown)
            .SelectMany(static puzzle => puzzle.OrderObjects)
            .Select(static thing => BoxOf(thing.Object))
            .OfType<(Vector2, Vector2)>();

    private static (Vector2 Low, Vector2 High)? BoxOf(Node thing)
    {
        if (thing.Get<Area>() is not { Bounds: var box })
            return null;
        Vector2 one = thing.ToScreen(thing.ToWorld(new Vector2(box.Left, -box.Top) / Screen.CanvasPerUnit));
        Vector2 other = thing.ToScreen(thing.ToWorld(new Vector2(box.Right, -box.Bottom) / Screen.CanvasPerUnit));
        return (Vector2.Min(one, other), Vector2.Max(one, other));
    }
}
