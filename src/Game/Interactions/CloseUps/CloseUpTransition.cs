using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// Animates views that open over a room: they grow out of a spot in the room until they fill the middle of the screen, or shrink back. Only one animation
/// runs at a time; a new one first ends the one before.
/// </summary>
internal sealed class CloseUpTransition
{
    private const float SmallestScale = 0.1f; // At the spot in the room.

    private Tween? _tween;

    /// <summary>Ends the running animation at once, and calls what was to be called at its end. Does nothing if none is running.</summary>
    public void Finish() => _tween?.Finish();

    /// <summary>Lets a view grow out of a spot in the room.</summary>
    /// <param name="nodes">What moves together: the view and its frame.</param>
    /// <param name="dark">What fades in meanwhile, such as the dark layer over the room; null if nothing does.</param>
    /// <param name="spot">Returns the spot's position in the world. It is called in every frame, because the room moves behind the view.</param>
    /// <param name="then">Called at the end; at once if there is nothing to move.</param>
    public void Open(Node?[] nodes, Node? dark, Func<Vector2> spot, float seconds, Ease ease, Action then) =>
        Start(nodes, dark, spot, false, seconds, ease, then);

    /// <summary>Lets a view shrink into a spot in the room. The parameters are those of <see cref="Open"/>.</summary>
    public void Close(Node?[] nodes, Node? dark, Func<Vector2> spot, float seconds, Ease ease, Action then) =>
        Start(nodes, dark, spot, true, seconds, ease, then);

    /// <summary>Puts a view into the middle of its parent, at its full size.</summary>
    public static void Centre(Node? node)
    {
        node?.Position = Vector2.Zero;
        node?.Scale = Vector2.One;
    }

    private void Start(Node?[] nodes, Node? dark, Func<Vector2> spot, bool isClosing, float seconds, Ease ease, Action then)
    {
        Finish();
        if (nodes.FirstOrDefault(node => node != null) is not { } owner)
        {
            then();
            return;
        }

        Show(isClosing ? 1 : 0);
        _tween = owner.Change(isClosing ? 1 : 0, isClosing ? 0 : 1, seconds, Show, ease).Then(() =>
        {
            foreach (Node? node in nodes)
                Centre(node);
            dark?.Alpha = 1;
            then();
        });

        void Show(float part)
        {
            foreach (Node? node in nodes)
            {
                node?.Scale = new Vector2(float.Lerp(SmallestScale, 1, part));
                node?.WorldPosition = Vector2.Lerp(spot(), Vector2.Zero, part);
            }

            dark?.Alpha = part;
        }
    }
}
