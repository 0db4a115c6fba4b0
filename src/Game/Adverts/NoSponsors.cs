using Engine;

namespace Korb_Mirel;

/// <summary>While it is shown, no sponsor passes. One who is on the way leaves. Cut-scenes have it, and rooms in which no gull could fly.</summary>
public sealed class NoSponsors : Component
{
    private static readonly HashSet<NoSponsors> _enabled = [];

    public static bool IsShown => _enabled.Any(static one => one.Alive() is { Node.IsShown: true });

    protected override void Enabled()
    {
        _enabled.RemoveWhere(other => other.App != App); // A game that was killed has told nobody.
        _enabled.Add(this);
        CardHouse.Instance.Alive()?.Gull?.FlyOff();
    }

    protected override void Disabled() => _enabled.Remove(this);
}
