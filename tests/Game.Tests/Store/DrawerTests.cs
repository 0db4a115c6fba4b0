using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Game.Tests.Store;

/// <summary>The drawers in the store: each opens when the player has enough stars, and holds a gift that can be taken once.</summary>
public sealed class DrawerTests : IDisposable
{
    private readonly StoreGame _game = new();

    private ScriptedPlayer Player => _game.Player;
    private GameData Data => _game.Hub.gameData;

    public void Dispose() => _game.Dispose();

    /// <summary>Opens the drawers with this number of stars.</summary>
    /// <param name="gold">Gold in all drawers that are open.</param>
    /// <param name="skips">Skips in all drawers that are open.</param>
    /// <param name="next">Which part of the stars for the next drawer the player has.</param>
    [Theory]
    [InlineData(11, 0, 0, 11f / 12)]
    [InlineData(12, 5, 0, 12f / 30)]
    [InlineData(44, 15, 0, 44f / 45)]
    [InlineData(45, 15, 2, 45f / 75)]
    [InlineData(105, 40, 3, 1)]
    public void Each_open_drawer_pays_once_and_the_next_one_shows_how_many_stars_are_missing(int stars, int gold, int skips, float next)
    {
        Data.TotalStarCount = stars;
        Data.SkipCount = 0;
        Player.Tap("Shop");
        Player.Tap("ToDrawers");
        Player.Wait(1);
        List<GiftDrawer> drawers = Player.Find("Ballast")!.Get<PiggyBank>()!.Drawers;
        Assert.Equal(next, (drawers.Find(drawer => !drawer.IsReached) ?? drawers[^1]).StarFillImage!.Fill, 3);
        foreach (GiftDrawer drawer in drawers)
        {
            Vector2 place = drawer.Node.WorldPosition;
            for (int i = 0; i < 3; i++)
                Player.Tap(place);
        }

        Assert.Equal((gold, skips), (_game.Gold, Data.SkipCount));
        _game.Restart(); // The gifts are still flying to their counters.
        Assert.Equal((gold, skips, drawers.Count(drawer => drawer.MaxCount <= stars)), (_game.Gold, Data.SkipCount, Data.PiggyBankFreeReward1.Count('1'.Equals)));
    }

    [Fact]
    public void From_the_goods_that_a_counter_shows_the_player_returns_to_the_drawers()
    {
        Player.Tap("Shop");
        Player.Tap("ToDrawers");
        Player.Tap("Ballast/Gold");
        Player.UntilTouchable("Gold50/Buy");
        Player.Press(Key.Escape);
        Player.UntilTouchable("Drawer3/Shut");
        Player.Press(Key.Escape);
        Player.UntilTouchable("Gold50/Buy");
        Player.Press(Key.Escape);
        Player.UntilTouchable("Shop");
    }

    [Fact]
    public void A_shut_drawer_answers_a_touch_with_the_number_of_missing_stars()
    {
        Data.TotalStarCount = 33;
        Player.Tap("Shop");
        Player.Tap("ToDrawers");
        Player.Tap("Drawer3/Shut");
        Assert.EndsWith(": 12", Player.Find("Ballast/How")!.Get<Label>()!.Text);
        Player.Tap("Drawer6/Shut");
        Assert.Matches("two together.*: 72", Player.Find("Ballast/How")!.Get<Label>()!.Text);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void Skips_from_a_drawer_fly_to_their_counter(int keys)
    {
        (Data.TotalStarCount, Data.SkipCount, Data.KeyCount) = (45, 2, keys);
        Player.Tap("Shop");
        Player.Tap("ToDrawers");
        Player.Tap("Drawer3/Open");
        Player.Wait(1.8f);
        Assert.Equal(0, Vector2.Distance(Player.Find("Ballast/Skips")!.WorldPosition, Player.Find("SkipFlight/Thing1")!.WorldPosition), 0.01f);
    }

    [Fact]
    public void A_drawer_sells_exactly_what_it_shows()
    {
        Data.TotalStarCount = PiggyBank.StarsForAllDrawers;
        foreach (string product in new[] { "pbkey_24", "pbskip_130", "pbhint_135", "pbhint_62", "pbhint_38", "pbskip_38" })
            MyIAPManager.GetInstance.Products.Add(new Product { Id = product });
        _game.Hub.InvokeUIUpdate();
        Player.Tap("Shop");
        Player.Tap("ToDrawers");
        for (int drawer = 1; drawer <= 6; drawer++)
        {
            string offer = $"Drawer{drawer}/Paid/Better";
            string told = Player.Find($"{offer}/Present/Amount")!.Get<Label>()!.Text, picture = Player.Find($"{offer}/Present/Thing")!.Get<Picture>()!.Art!.Name;
            int before = Owned(picture);
            Player.Tap($"{offer}/Buy");
            Player.Tap("Till/Panel/Yes");
            Assert.Equal((told, false), ($"{Owned(picture) - before}", Player.Find($"Drawer{drawer}/Paid")!.IsShown));
            Player.Wait(4);
        }

        int Owned(string picture) => picture switch
        {
            "ui/key" => Data.KeyCount,
            "ui/skip" => Data.SkipCount,
            _ => _game.Gold,
        };
    }
}
