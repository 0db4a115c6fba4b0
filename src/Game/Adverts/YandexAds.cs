using Zeph;

namespace Korb_Mirel;

/// <summary>Players in Russia see these in place of the store's cards.</summary>
public sealed partial class YandexRewardedAds
{
    private readonly CardPlace _place = new(UtilityData.RewardedAdIdYandex);

    public static YandexRewardedAds instance { get; private set; } = new();

    public void LoadAndShow() => ShowRewardedAd();

    public void ShowRewardedAd() => _place.Show(CardRewards.GiveStore, () => DataManager.Instance.RewardedIntertitialAdsClosed?.Invoke());
}
