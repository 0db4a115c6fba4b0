using Engine;

namespace Korb_Mirel;

/// <summary>Prevents interstitial ads in a level while its object is shown, as in cut-scenes. An ad that is on the screen at that moment is hidden.</summary>
public sealed class NoInterstitialAds : Component
{
    private static readonly HashSet<NoInterstitialAds> _enabled = [];

    /// <summary>Whether any object with this component is shown, so that interstitial ads are forbidden.</summary>
    public static bool IsShown => _enabled.Any(static one => one.Alive() is { Node.IsShown: true });

    protected override void Enabled()
    {
        _enabled.RemoveWhere(other => other.App != App); // An earlier game in this process, as in tests, may have left some.
        _enabled.Add(this);
        AdProvider.Instance.Alive()?.Gull?.FlyOff();
    }

    protected override void Disabled() => _enabled.Remove(this);
}
