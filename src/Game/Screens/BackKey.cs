using Engine;

namespace Korb_Mirel;

/// <summary>What Escape does while this object is shown. Of several, the one that lies on top answers; if there is none, the game asks whether to leave.</summary>
public sealed class BackKey : Component
{
    private static List<BackKey> _shown = []; // Not readonly: a script that starts the game again sets it back.

    public static bool IsAnyShown => _shown.Count > 0;

    public SceneEvent OnPressed { get; } = new();

    /// <returns>Whether anybody has answered.</returns>
    public static bool Press()
    {
        if (_shown.Count == 0)
            return false;
        _shown.MaxBy(static key => (key.Height, _shown.IndexOf(key)))!.OnPressed.Raise();
        return true;
    }

    /// <summary>As it is drawn. Of equals, the one that was shown last lies on top.</summary>
    private int Height
    {
        get
        {
            int height = 0;
            for (Node? at = Node; at != null; at = at.Parent)
                height += at.Order;
            return height;
        }
    }

    protected override void Enabled() => _shown.Add(this);

    protected override void Disabled() => _shown.Remove(this);
}
