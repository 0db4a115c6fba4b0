using Zeph;

namespace Korb_Mirel;

/// <summary>Shows rewarded ads for players in Russia, in place of those of <see cref="RewardedIntertitialAds"/>.</summary>
public sealed partial class YandexRewardedAds
{
    private readonly AdPlacement _placement = new(UtilityData.RewardedAdIdYandex);

    public static YandexRewardedAds instance { get; private set; } = new();

    public void LoadAndShow() => ShowRewardedAd();

    public void ShowRewardedAd() => _placement.Show(AdRewards.GiveStore, () => DataManager.Instance.RewardedIntertitialAdsClosed?.Invoke());
}
