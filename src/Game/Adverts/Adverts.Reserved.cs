using Engine;
using Zeph;

namespace Korb_Mirel;

internal sealed partial class AdPlacement
{
    public bool IsShowing => _showing == this;
}

public sealed partial class GDPRScript
{
    /// <summary>Opens the part of the settings in which players can change their choice about privacy.</summary>
    public static void ShowForm() => App.Current.Scenes.Find<SettingsManager>()?.LoadPrivacayPanel();
}

public sealed partial class IronSourceInterstitialAdsManagerOld
{
    public bool isLoadingAd => _placement.IsLoading;
}

public sealed partial class RewardedAdManagerKeys
{
    public bool IsLoadingAd => _placement.IsLoading;
    public bool IsShowingAd => _placement.IsShowing;
}

public sealed partial class RewardedAdsTamber
{
    public void LoadAd()
    {
        if (!UtilityData.DisableTamberAds)
            _placement.Load();
    }
}

public sealed partial class IntertitialAdsTamber
{
    public void LoadInterstitialAd()
    {
        if (!UtilityData.DisableTamberAds)
            _placement.Load();
    }
}

public sealed partial class YandexRewardedAds
{
    public bool isYandexAdLoading => _placement.IsLoading;

    public bool IsAdsAvailable() => _placement.IsReady;

    public void RequestRewardedAd() => _placement.Load();
}

/// <summary>Interstitial ads of the ad network for players in Russia.</summary>
public sealed class YandexIntertitialAds
{
    private readonly AdPlacement _placement = new(UtilityData.IntertitialAdIdYandex);

    public static YandexIntertitialAds instance { get; private set; } = new();

    public bool isAdsAvailable()
    {
        RequestInterstitial();
        return _placement.IsReady;
    }

    public void RequestInterstitial() => _placement.Load();

    public void ShowInterstitialYandex() => _placement.Show(null);
}
