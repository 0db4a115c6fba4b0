using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A view on its way between a spot in the room and the middle of the screen. There is one at a time; the one before is brought to its end first.</summary>
internal sealed class CloseUpTransition
{
    private const float SmallestScale = 0.1f;

    private Tween? _tween;

    /// <summary>Whatever moves arrives now, with all that follows from it.</summary>
    public void Finish() => _tween?.Finish();

    /// <param name="dark">Fades with the view.</param>
    /// <param name="from">Asked all the time: the room moves behind the view.</param>
    public void Open(Node?[] nodes, Node? dark, Func<Vector2> from, float seconds, Ease ease, Action then) => Start(nodes, dark, from, false, seconds, ease, then);

    public void Close(Node?[] nodes, Node? dark, Func<Vector2> to, float seconds, Ease ease, Action then) => Start(nodes, dark, to, true, seconds, ease, then);

    /// <summary>Puts a view into the middle, at its full size.</summary>
    public static void Centre(Node? node)
    {
        node?.Position = Vector2.Zero;
        node?.Scale = Vector2.One;
    }

    private void Start(Node?[] nodes, Node? dark, Func<Vector2> spot, bool isOut, float seconds, Ease ease, Action then)
    {
        Finish();
        if (nodes.FirstOrDefault(node => node != null) is not { } owner)
        {
            then();
            return;
        }

        Show(isOut ? 1 : 0);
        _tween = owner.Change(isOut ? 1 : 0, isOut ? 0 : 1, seconds, Show, ease).Then(() =>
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
