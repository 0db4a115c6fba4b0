using Engine;

namespace Korb_Mirel;

/// <summary>Prevents interstitial ads in levels while its object is shown, as in cut-scenes. Hides a <see cref="InterstitialGull"/> that is flying by.</summary>
public sealed class NoInterstitialAds : Component
{
    private static readonly HashSet<NoInterstitialAds> _enabled = [];

    /// <summary>Whether any object with this component is shown, so that no interstitial ad may be.</summary>
    public static bool IsShown => _enabled.Any(static one => one.Alive() is { Node.IsShown: true });

    protected override void Enabled()
    {
        _enabled.RemoveWhere(other => other.App != App); // An earlier game in this process, as in tests, may have left some.
        _enabled.Add(this);
        AdProvider.Instance.Alive()?.Gull?.FlyOff();
    }

    protected override void Disabled() => _enabled.Remove(this);
}
