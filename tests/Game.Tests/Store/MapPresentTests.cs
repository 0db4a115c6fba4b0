using System.Numerics;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Store;

/// <summary>Parcels and trunks on the map of levels: each can be opened once, when the player has finished a certain level.</summary>
public sealed class MapPresentTests : IDisposable
{
    private readonly StoreGame _game = new();

    private ScriptedPlayer Player => _game.Player;
    private GameData Data => _game.Hub.gameData;
    private (int Coins, int Keys) Purse => (Data.GoldCoinCount, Data.KeyCount);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Each_parcel_pays_once_and_only_after_its_level_was_finished()
    {
        OpenMap(finished: 0);
        (int Coins, int Keys) owned = default;
        foreach ((string parcel, int level, int coins, int keys) in new[]
        {
            ("MysteryBoxCoin10Btn", 3, 10, 0), ("Coin5Key1Btn", 5, 5, 1), ("Coin15Btn", 8, 15, 0), ("Coin20Btn", 10, 20, 0),
            ("Coin30Btn", 12, 30, 0), ("Coin35Btn", 16, 35, 0), ("MysteryBoxCoin75Purchase", 18, 75, 0),
        })
        {
            Finish(level - 1);
            Player.Tap(parcel);
            Assert.Equal((owned, true), (Purse, _game.Node("NotYet").IsShown));
            Assert.Contains($"{level}", _game.Node("NotYet").FindNode("Words")!.Get<Label>()!.Text);
            Finish(level);
            Vector2 place = Player.TouchPoint(Player.UntilTouchable(parcel))!.Value;
            for (int i = 0; i < 3; i++)
                Player.Tap(place);
            Player.Wait(1);
            owned = (owned.Coins + coins, owned.Keys + keys);
            Assert.Equal((owned, false), (Purse, _game.Node(parcel).IsShown));
        }

        _game.Restart(); // The last coins are still flying to their counter.
        OpenMap(finished: 20);
        Assert.Equal((owned, 3), (Purse, _game.Find<MysterBoxManager>().Presents!.Children.Count(present => present.IsShown)));
    }

    [Fact]
    public void Coins_and_keys_are_counted_when_they_have_reached_their_counters()
    {
        OpenMap(finished: 5);
        Player.Tap("Coin5Key1Btn");
        Player.Wait(3);
        Assert.Equal(("0", "0"), Counters());
        Player.Wait(3);
        Assert.Equal(("5", "0"), Counters());
        Player.Wait(3);
        Assert.Equal(("5", "1"), Counters());

        (string, string) Counters() => (_game.Node("Map/Gold/Count").Get<Label>()!.Text, _game.Node("Map/Purse/Keys/Own").Get<Label>()!.Text);
    }

    [Fact]
    public void Each_trunk_holds_one_of_four_bundles_with_equal_probability()
    {
        const int Times = 400;
        OpenMap(finished: 0);
        MysterBoxManager boxes = _game.Find<MysterBoxManager>();
        boxes.GoldCoinCollectEffect = boxes.KeyCollectEffect = null; // Without the animations, this is faster.
        foreach ((Action open, int level, (int Coins, int Keys)[] bundles) in new (Action, int, (int, int)[])[]
        {
            (boxes.PurchaseRandomOne, 7, [(60, 0), (75, 0), (0, 12), (50, 5)]),
            (boxes.PurchaseRandomTwo, 14, [(125, 0), (140, 0), (0, 25), (10, 25)]),
            (boxes.PurchaseRandomThree, 20, [(175, 0), (150, 10), (0, 40), (200, 0)]),
        })
        {
            Finish(level - 1);
            Assert.Equal(default, Open());
            Finish(level);
            ILookup<(int, int), int> seen = Enumerable.Range(0, Times).ToLookup(_ => Open());
            Assert.Equal(bundles.Order(), seen.Select(bundle => bundle.Key).Order());
            Assert.All(seen, bundle => Assert.InRange(bundle.Count(), Times / 4 - 40, Times / 4 + 40));

            (int, int) Open()
            {
                Data.TakenFromMap.Clear();
                (Data.GoldCoinCount, Data.KeyCount) = (0, 0);
                open();
                open(); // The trunk is empty now.
                return Purse;
            }
        }

        (Data.GoldCoinCount, Data.KeyCount) = (0, 0);
    }

    /// <summary>After a kill at any moment, a trunk that was paid is gone from the map, and one that wasn't is still there.</summary>
    [Fact]
    public void A_trunk_is_paid_and_marked_as_taken_in_the_same_save()
    {
        OpenMap(finished: 7);
        var states = new SavedStates(_game);
        Player.Tap("MysteryBoxRandomOne");
        Player.Wait(5);
        int count = states.Saves.Count;
        Assert.NotEqual(0, count);
        for (int i = 0; i < count; i++)
        {
            states.RestartFrom(i);
            Assert.Equal(Purse != default, Data.TakenFromMap.Count == 1);
            (int, int) before = Purse;
            OpenMap(finished: 7);
            Player.Tap(_game.Node("MysteryBoxRandomOne").WorldPosition);
            Assert.Equal(before == default, Purse != before);
        }
    }

    [Fact]
    public void The_explanation_of_a_parcel_covers_no_level_number_in_any_language()
    {
        OpenMap(finished: 0);
        Picture plate = _game.Node("NotYet").Get<Picture>()!;
        Label[] numbers = [.. _game.Node("Map/Path/Places").FindAll<Label>().Where(number => number.Node.IsShown)];
        Assert.Equal(20, numbers.Length);
        foreach (Languages language in Enum.GetValues<Languages>())
        {
            Data.currentLanguage = (int)language + 1;
            _game.Hub.LoadLocalizationFromResources();
            foreach (Node present in _game.Find<MysterBoxManager>().Presents!.Children)
            {
                present.Get<Button>()!.OnClick.Raise();
                Player.Frame();
                Assert.DoesNotContain(numbers, number => Meets(number, plate));
            }
        }

        static bool Meets(Area one, Area other)
        {
            Vector2 apart = Vector2.Abs(one.Middle - other.Middle) * 2, sizes = (one.Bounds.Size + other.Bounds.Size) / Screen.CanvasPerUnit;
            return apart.X < sizes.X && apart.Y < sizes.Y;
        }
    }

    [Fact]
    public void The_explanation_of_a_parcel_goes_when_another_page_covers_the_map()
    {
        OpenMap(finished: 0);
        Player.Tap("MysteryBoxCoin10Btn");
        Player.Wait(0.5f);
        Assert.True(_game.Node("NotYet").IsShown);
        Player.Tap("Achieved");
        Player.Wait(0.1f);
        Assert.False(_game.Node("NotYet").IsOn);
    }

    /// <summary>Opens the map with this number of finished levels.</summary>
    private void OpenMap(int finished)
    {
        Finish(finished);
        Player.Tap("OpenChapters");
        Player.Tap("Continue");
        Player.Wait(1);
    }

    private void Finish(int levels) => _game.FinishLevels(levels, UtilityData.CurrentCategory);
}
