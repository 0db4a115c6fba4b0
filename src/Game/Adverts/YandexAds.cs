using Zeph;

namespace Korb_Mirel;

/// <summary>Players in Russia see these in place of the store's cards.</summary>
public sealed class YandexRewardedAds
{
    private readonly CardPlace _place = new(UtilityData.RewardedAdIdYandex);

    public static YandexRewardedAds instance { get; private set; } = new();

    public bool isYandexAdLoading => _place.IsLoading;

    public bool IsAdsAvailable() => _place.IsReady;

    public void RequestRewardedAd() => _place.Load();

    public void LoadAndShow() => ShowRewardedAd();

    public void ShowRewardedAd() => _place.Show(CardRewards.GiveStore, () => DataManager.Instance.RewardedIntertitialAdsClosed?.Invoke());
}

/// <summary>The same network: cards between two steps. Nothing asks for them.</summary>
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
