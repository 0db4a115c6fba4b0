using Korb_Mirel;
using Zeph;

namespace Game.Tests.Store;

/// <summary>Ads of a real network, which takes some time to load each.</summary>
public sealed class AdNetworkTests
{
    [Theory]
    [InlineData("none left", false, 0)]
    [InlineData(null, false, 0)]
    [InlineData(null, true, 1)]
    public void A_slow_ad_opens_when_it_has_loaded_and_pays_only_if_it_was_watched_to_its_end(string? trouble, bool isWatched, int keys)
    {
        using var game = new StoreGame();
        var network = new Network();
        AdProvider.CustomUnits = _ => network;
        game.Find<StorePage>().OpenStorePage();
        int before = game.Hub.gameData.KeyCount, missing = 0;
        game.Hub.NoAdsAvailable += () => missing++;
        game.Hub.gameData.RewardedAdID = AdPurpose.Key;
        UtilityClass.ShowRewardedAds();
        Assert.Null(network.Closed);

        network.IsReady = trouble == null;
        network.Loaded!(trouble);
        if (isWatched)
            network.Earned!();
        network.Closed?.Invoke();
        Assert.Equal((trouble == null ? 0 : 1, before + keys), (missing, game.Hub.gameData.KeyCount));
    }

    private sealed class Network : IAdUnit
    {
        public Action<string?>? Loaded { get; private set; }
        public Action? Earned { get; private set; }
        public Action? Closed { get; private set; }
        public bool IsReady { get; set; }

        public void Load(Action<string?> done) => Loaded = done;

        public void Show(Action earned, Action closed, Action<string> failed) => (IsReady, Earned, Closed) = (false, earned, closed);

        public void Hide() { }
    }
}
