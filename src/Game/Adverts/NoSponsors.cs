using Engine;

namespace Korb_Mirel;

/// <summary>While it is shown, no sponsor passes. One who is on the way leaves.</summary>
public sealed class NoSponsors : Component
{
    private static NoSponsors? _last;

    public static bool IsShown => _last.Alive() is { Node.IsShown: true };

    protected override void Enabled()
    {
        _last = this;
        CardHouse.Instance.Alive()?.Gull?.FlyOff();
    }
}
