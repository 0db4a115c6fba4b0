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
    private double _startedAt;
    private bool _closes; // Whether the last animation was that of a view that closes.

    /// <summary>Whether a view is growing out of the room, and has been for at least so many seconds.</summary>
    public bool IsOpeningFor(float seconds) => !_closes && _tween is { IsRunning: true } && App.Current.Time.RealNow >= _startedAt + seconds;

    /// <summary>Whether the last view that has moved has begun to open less than so many seconds ago.</summary>
    public bool HasOpenedWithin(float seconds) => !_closes && App.Current.Time.RealNow < _startedAt + seconds;

    /// <summary>Whether a view is shrinking back into the room.</summary>
    public bool IsClosing => _closes && _tween is { IsRunning: true };

    /// <summary>Ends the running animation at once, and calls what was to be called at its end. Does nothing if none is running.</summary>
    public void Finish() => _tween?.Finish();

    /// <summary>Lets a view grow out of a spot in the room.</summary>
    /// <param name="moving">What moves together: the view and its frame.</param>
    /// <param name="fading">What fades in meanwhile, such as the dark layer over the room; null if nothing does.</param>
    /// <param name="spot">Returns the spot's position in the world. It is called in every frame, because the room moves behind the view.</param>
    /// <param name="onEnd">Called at the end; at once if there is nothing to move.</param>
    public void Open(Node?[] moving, Node? fading, Func<Vector2> spot, float seconds, Ease ease, Action onEnd) =>
        Start(moving, fading, spot, false, seconds, ease, onEnd);

    /// <summary>Lets a view shrink into a spot in the room. The parameters are those of <see cref="Open"/>.</summary>
    public void Close(Node?[] moving, Node? fading, Func<Vector2> spot, float seconds, Ease ease, Action onEnd) =>
        Start(moving, fading, spot, true, seconds, ease, onEnd);

    /// <summary>Puts a view into the middle of its parent, at its full size.</summary>
    public static void Centre(Node? node)
    {
        node?.Position = Vector2.Zero;
        node?.Scale = Vector2.One;
    }

    private void Start(Node?[] moving, Node? fading, Func<Vector2> spot, bool isClosing, float seconds, Ease ease, Action onEnd)
    {
        Finish();
        if (moving.FirstOrDefault(node => node != null) is not { } owner)
        {
            onEnd();
            return;
        }

        (_closes, _startedAt) = (isClosing, App.Current.Time.RealNow);
        Show(isClosing ? 1 : 0);
        _tween = owner.Change(isClosing ? 1 : 0, isClosing ? 0 : 1, seconds, Show, ease).Then(() =>
        {
            foreach (Node? node in moving)
                Centre(node);
            fading?.Alpha = 1;
            onEnd();
        });

        void Show(float part)
        {
            foreach (Node? node in moving)
            {
                node?.Scale = new Vector2(float.Lerp(SmallestScale, 1, part));
                node?.WorldPosition = Vector2.Lerp(spot(), Vector2.Zero, part);
            }

            fading?.Alpha = part;
        }
    }
}
