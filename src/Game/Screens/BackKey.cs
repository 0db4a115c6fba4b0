using Engine;

namespace Korb_Mirel;

/// <summary>What Escape does while this object is shown. Of several, the one that was shown last answers; if there is none, the game asks whether to leave.</summary>
public sealed class BackKey : Component
{
    private static List<BackKey> _shown = []; // Not readonly: a script that starts the game again sets it back.

    public SceneEvent OnPressed { get; } = new();

    /// <returns>Whether anybody has answered.</returns>
    public static bool Press()
    {
        if (_shown.Count == 0)
            return false;
        _shown[^1].OnPressed.Raise();
        return true;
    }

    protected override void Enabled() => _shown.Add(this);

    protected override void Disabled() => _shown.Remove(this);
}
