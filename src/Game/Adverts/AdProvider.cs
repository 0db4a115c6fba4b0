using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Provides the game's ads: holds the sponsors' cards, which are pictures of our own, and creates the ad units that show them.
/// Created by the first scene and kept until the game ends.
/// </summary>
public sealed class AdProvider : Component
{
    /// <summary>If set, creates the ad units by their names in place of the built-in ones: for tests, or for a real ad network.</summary>
    public static Func<string, IAdUnit>? CustomUnits;

    public List<SponsorCard> Cards = [];
    public AdCurtain? Curtain;
    public SponsorGull? Gull;
    public SponsorBanner? Banner;

    private int _cardIndex = -1;

    public static AdProvider? Instance { get; private set; }

    /// <summary>Creates the ad unit that shows ads in one kind of place.</summary>
    /// <param name="name">One of the names in UtilityData.Adverts.cs.</param>
    public static IAdUnit UnitFor(string name) => CustomUnits?.Invoke(name) ?? name switch
    {
        UtilityData.rewardedAdIdAndroid or UtilityData.rewardedAdIdKeysAndroid or UtilityData.rewardedInterstitialAdIdKeysAndroid => new RewardedUnit(),
        UtilityData.intertitialAdIdAndroid => new InterstitialUnit(),
        UtilityData.AppOpenAdId => new SponsorLine.Unit(),
        UtilityData.BannerAdsId => new SponsorBanner.Unit(),
        _ => new EmptyUnit(),
    };

    /// <summary>The card to show now. Cards come in turn, beginning with a random one.</summary>
    public SponsorCard NextCard()
    {
        _cardIndex = _cardIndex < 0 ? App.Random.Next(0, Cards.Count) : (_cardIndex + 1) % Cards.Count;
        return Cards[_cardIndex];
    }

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
    }

    /// <summary>Never has an ad. For names without a unit of their own.</summary>
    private sealed class EmptyUnit : IAdUnit
    {
        public bool IsReady => false;

        public void Load(Action<string?> done) => done("nothing is shown here");

        public void Show(Action earned, Action closed, Action<string> failed) => failed("nothing is shown here");

        public void Hide() { }
    }

    /// <summary>Interstitial ads, which never stop the player: a picture on the loading page, or else a gull that tows the sponsor's name.</summary>
    private sealed class InterstitialUnit : IAdUnit
    {
        public bool IsReady => Instance.Alive() is { Gull: not null, Cards.Count: > 0 };

        public void Load(Action<string?> done) => done(IsReady ? null : "there is no gull");

        public void Show(Action earned, Action closed, Action<string> failed)
        {
            SponsorCard card = Instance!.NextCard();
            if (LoadingPage.Shown.Alive() is { } page)
                page.ShowCard(card);
            else
                Instance.Gull!.Fly(card);
            closed();
        }

        public void Hide() => Instance.Alive()?.Gull?.FlyOff();
    }

    /// <summary>Rewarded ads, on the <see cref="AdCurtain"/>.</summary>
    private sealed class RewardedUnit : IAdUnit
    {
        private bool _isLoaded;

        public bool IsReady => _isLoaded && Instance.Alive()?.Curtain != null;

        public void Load(Action<string?> done)
        {
            _isLoaded = Instance.Alive() is { Curtain: not null, Cards.Count: > 0 };
            done(_isLoaded ? null : "there is no curtain");
        }

        public void Show(Action earned, Action closed, Action<string> failed)
        {
            if (Instance.Alive()?.Curtain is not { IsShown: false } curtain)
                failed("another card is shown");
            else
                curtain.Show(Instance!.NextCard(), earned, closed);
        }

        public void Hide() => Instance.Alive()?.Curtain?.Leave();
    }
}
