using Engine;

namespace Game;

/// <summary>
/// Sets the picture of the mouse cursor. It shows whether the pointer is over nothing, over something to touch or over something to drag, and whether the
/// player is dragging now.
/// </summary>
internal sealed class GameCursor : Component
{
    private Art? _point, _touch, _grab, _held;

    /// <summary>Adds the component to an object of its own, which lives until the game ends.</summary>
    public static void AddTo(App app)
    {
        var node = new Node("Cursor");
        app.Scenes.Keep(node);
        node.Add<GameCursor>();
    }

    protected override void Created()
    {
        _point = App.Assets.FindArt("ui/cursor");
        _touch = App.Assets.FindArt("ui/cursor-touch") ?? _point;
        _grab = App.Assets.FindArt("ui/cursor-grab") ?? _touch;
        _held = App.Assets.FindArt("ui/cursor-held") ?? _grab;
    }

    protected override void EachFrameLate()
    {
        Node? over = App.Pointer.Hovered;
        bool isDragging = App.Pointer.Fingers is [{ IsDragging: true }, ..];
        App.Cursor = isDragging ? _held : over == null ? _point : IsToDrag(over) ? _grab : _touch;
    }

    private static bool IsToDrag(Node node) => node.Get<ScrollView>() != null || (node.Get<IPointerDrag>() != null && node.Get<IPointerClick>() == null);
}
