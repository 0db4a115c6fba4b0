using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Holds all ads of the game, which are for invented businesses, and creates the ad units that show them. Created by the game's first scene, and lives until
/// the game ends.
/// </summary>
public sealed class AdProvider : Component
{
    /// <summary>If set, creates the ad units in place of the built-in ones: for tests, or for a real ad network. Gets the name of the ad unit.</summary>
    public static Func<string, IAdUnit>? CustomUnits;

    public List<AdContent> Ads = [];
    public RewardedAdPage? RewardedPage;
    public InterstitialGull? Gull;
    public BannerAd? Banner;

    private int _adIndex = -1;

    public static AdProvider? Instance { get; private set; }

    /// <summary>Creates the ad unit with this name. Each unit shows ads in one kind of place.</summary>
    /// <param name="name">One of the names in UtilityData.Adverts.cs. For others, the unit never has an ad.</param>
    public static IAdUnit UnitFor(string name) => CustomUnits?.Invoke(name) ?? name switch
    {
        UtilityData.rewardedAdIdAndroid or UtilityData.rewardedAdIdKeysAndroid or UtilityData.rewardedInterstitialAdIdKeysAndroid => new RewardedUnit(),
        UtilityData.intertitialAdIdAndroid => new InterstitialUnit(),
        UtilityData.AppOpenAdId => new AppOpenAd.Unit(),
        UtilityData.BannerAdsId => new BannerAd.Unit(),
        _ => new EmptyUnit(),
    };

    /// <summary>Returns the ad to show now. Ads come in turn, beginning with a random one.</summary>
    public AdContent NextAd()
    {
        _adIndex = _adIndex < 0 ? App.Random.Next(0, Ads.Count) : (_adIndex + 1) % Ads.Count;
        return Ads[_adIndex];
    }

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
    }

    /// <summary>An ad unit that never has an ad, for names without a unit of their own.</summary>
    private sealed class EmptyUnit : IAdUnit
    {
        public bool IsReady => false;

        public void Load(Action<string?> done) => done("nothing is shown here");

        public void Show(Action earned, Action closed, Action<string> failed) => failed("nothing is shown here");

        public void Hide() { }
    }

    /// <summary>
    /// The ad unit for interstitial ads, which never stop the player. On a loading page, the ad is its picture; in a level, a gull tows the sponsor's name
    /// across the screen.
    /// </summary>
    private sealed class InterstitialUnit : IAdUnit
    {
        public bool IsReady => Instance.Alive() is { Gull: not null, Ads.Count: > 0 };

        public void Load(Action<string?> done) => done(IsReady ? null : "there is no gull");

        public void Show(Action earned, Action closed, Action<string> failed)
        {
            AdContent ad = Instance!.NextAd();
            if (LoadingPage.Shown.Alive() is { } page)
                page.ShowAd(ad);
            else
                Instance.Gull!.Fly(ad);
            closed();
        }

        public void Hide() => Instance.Alive()?.Gull?.FlyOff();
    }

    /// <summary>The ad unit for rewarded ads, which are shown on the <see cref="RewardedAdPage"/>.</summary>
    private sealed class RewardedUnit : IAdUnit
    {
        private bool _isLoaded;

        public bool IsReady => _isLoaded && Instance.Alive()?.RewardedPage != null;

        public void Load(Action<string?> done)
        {
            _isLoaded = Instance.Alive() is { RewardedPage: not null, Ads.Count: > 0 };
            done(_isLoaded ? null : "there is no page for it");
        }

        public void Show(Action earned, Action closed, Action<string> failed)
        {
            if (Instance.Alive()?.RewardedPage is not { IsShown: false } page)
                failed("another ad is shown");
            else
                page.Show(Instance!.NextAd(), earned, closed);
        }

        public void Hide() => Instance.Alive()?.RewardedPage?.Close();
    }
}
