using Engine;

namespace Game;

/// <summary>Sets the mouse cursor to what the pointer can do there: nothing, touch, drag, or hold while it drags.</summary>
internal sealed class GameCursor : Component
{
    private Art? _point, _touch, _grab, _held;

    /// <summary>Adds the component to an object that stays for the whole game.</summary>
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
