using Zeph;

namespace Korb_Mirel;

/// <summary>Cards that pay, from a network that is switched off. Its cards count for the minutes between two.</summary>
public sealed partial class RewardedAdsTamber
{
    private readonly CardPlace _place = new(UtilityData.rewardedAdIdAndroid);

    public static RewardedAdsTamber Instance { get; private set; } = new();

    public bool IsAdLoaded => _place.IsReady;

    /// <param name="done">Told at the end, whatever came of it.</param>
    public void ShowAd(Action? done = null)
    {
        if (UtilityData.DisableTamberAds)
            return;
        UtilityClass.ResetLastAdSeenTime();
        _place.Show(RewardedAdManager.instance.GiveReward, done);
    }
}

/// <summary>The same network: cards between two steps.</summary>
public sealed partial class IntertitialAdsTamber
{
    private readonly CardPlace _place = new(UtilityData.intertitialAdIdAndroid);

    public static IntertitialAdsTamber Instance { get; private set; } = new();

    public bool IsAdLoaded => _place.IsReady;

    public void ShowInterstitialAd(Action? done = null)
    {
        if (UtilityData.DisableTamberAds)
            return;
        UtilityClass.ResetLastAdSeenTime();
        _place.Show(null, done);
    }
}
