using Engine;

namespace Korb_Mirel;

/// <summary>What Escape does while this object is shown. Of several, the one that lies on top answers; if there is none, the game asks whether to leave.</summary>
public sealed class BackKey : Component
{
    private static List<BackKey> _shown = []; // Not readonly, so that it is reset when a script starts the game again in the same process.

    public static bool IsAnyShown => _shown.Count > 0;

    public SceneEvent OnPressed { get; } = new();

    /// <summary>Does what Escape means now: raises <see cref="OnPressed"/> of the topmost key.</summary>
    /// <returns>False if no such object is shown: then nothing has happened.</returns>
    public static bool Press()
    {
        if (_shown.Count == 0)
            return false;
        _shown.MaxBy(static key => (key.DrawingOrder, _shown.IndexOf(key)))!.OnPressed.Raise();
        return true;
    }

    /// <summary>The object's order with those of all its parents: the higher one lies on top. Of equals, the one that was shown last does.</summary>
    private int DrawingOrder
    {
        get
        {
            int order = 0;
            for (Node? at = Node; at != null; at = at.Parent)
                order += at.Order;
            return order;
        }
    }

    protected override void Enabled() => _shown.Add(this);

    protected override void Disabled() => _shown.Remove(this);
}
