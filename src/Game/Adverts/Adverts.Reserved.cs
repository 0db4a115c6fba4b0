using Engine;
using Zeph;

namespace Korb_Mirel;

internal sealed partial class CardPlace
{
    public bool IsShowing => _showing == this;
}

public sealed partial class GDPRScript
{
    /// <summary>Asks again, where the settings do.</summary>
    public static void ShowForm() => App.Current.Scenes.Find<SettingsManager>()?.LoadPrivacayPanel();
}

public sealed partial class IronSourceInterstitialAdsManagerOld
{
    public bool isLoadingAd => _place.IsLoading;
}

public sealed partial class RewardedAdManagerKeys
{
    public bool IsLoadingAd => _place.IsLoading;
    public bool IsShowingAd => _place.IsShowing;
}

public sealed partial class RewardedAdsTamber
{
    public void LoadAd()
    {
        if (!UtilityData.DisableTamberAds)
            _place.Load();
    }
}

public sealed partial class IntertitialAdsTamber
{
    public void LoadInterstitialAd()
    {
        if (!UtilityData.DisableTamberAds)
            _place.Load();
    }
}

public sealed partial class YandexRewardedAds
{
    public bool isYandexAdLoading => _place.IsLoading;

    public bool IsAdsAvailable() => _place.IsReady;

    public void RequestRewardedAd() => _place.Load();
}

/// <summary>From the network that players in Russia see: cards between two steps.</summary>
public sealed class YandexIntertitialAds
{
    private readonly CardPlace _place = new(UtilityData.IntertitialAdIdYandex);

    public static YandexIntertitialAds instance { get; private set; } = new();

    public bool isAdsAvailable()
    {
        RequestInterstitial();
        return _place.IsReady;
    }

    public void RequestInterstitial() => _place.Load();

    public void ShowInterstitialYandex() => _place.Show(null);
}
