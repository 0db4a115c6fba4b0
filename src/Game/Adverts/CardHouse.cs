using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Has the sponsors' cards, and makes the units that show them. It lives from the first scene on. Cards are pictures with a joke each:
/// they ask for nothing, know nothing, and come in turn.
/// </summary>
public sealed class CardHouse : Component
{
    /// <summary>Another maker of units, for tests and for whoever has real adverts to show.</summary>
    public static Func<string, IAdUnit>? OtherUnits;

    public List<SponsorCard> Cards = [];
    public IntervalCurtain? Curtain;
    public SponsorGull? Gull;
    public SponsorBoard? Board;

    private int _next = -1;

    public static CardHouse? Instance { get; private set; }

    /// <param name="place">The name of the unit: see UtilityData.</param>
    public static IAdUnit UnitFor(string place) => OtherUnits?.Invoke(place) ?? place switch
    {
        UtilityData.rewardedAdIdAndroid or UtilityData.rewardedAdIdKeysAndroid or UtilityData.rewardedInterstitialAdIdKeysAndroid => new CurtainUnit(),
        UtilityData.intertitialAdIdAndroid => new PassingUnit(),
        UtilityData.AppOpenAdId => new SponsorLine.Unit(),
        UtilityData.BannerAdsId => new SponsorBoard.Unit(),
        _ => new EmptyUnit(),
    };

    /// <summary>Every run begins with another one.</summary>
    public SponsorCard Next()
    {
        _next = _next < 0 ? App.Random.Next(0, Cards.Count) : (_next + 1) % Cards.Count;
        return Cards[_next];
    }

    protected override void Created()
    {
        if (StayAlone(Instance))
            Instance = this;
    }

    /// <summary>For places in which this version shows nothing.</summary>
    private sealed class EmptyUnit : IAdUnit
    {
        public bool IsReady => false;

        public void Load(Action<string?> done) => done("nothing is shown here");

        public void Show(Action earned, Action closed, Action<string> failed) => failed("nothing is shown here");

        public void Hide() { }
    }

    /// <summary>Holds nobody up: while a level loads, its card is the picture; at any other time, a gull flies by.</summary>
    private sealed class PassingUnit : IAdUnit
    {
        public bool IsReady => Instance.Alive() is { Gull: not null, Cards.Count: > 0 };

        public void Load(Action<string?> done) => done(IsReady ? null : "there is no gull");

        public void Show(Action earned, Action closed, Action<string> failed)
        {
            SponsorCard card = Instance!.Next();
            if (LoadingPage.Shown.Alive() is { } page)
                page.ShowCard(card);
            else
                Instance.Gull!.Fly(card);
            closed();
        }

        public void Hide() => Instance.Alive()?.Gull?.FlyOff();
    }

    /// <summary>The interval curtain: five lights, then the present.</summary>
    private sealed class CurtainUnit : IAdUnit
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
                curtain.Show(Instance!.Next(), earned, closed);
        }

        public void Hide() => Instance.Alive()?.Curtain?.Leave();
    }
}
