using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Pays the contents of the gifts on a chapter's map (<see cref="MapPresent"/>), each once. Parcels have a fixed content; trunks have one of four, drawn at
/// random.
/// </summary>
public sealed class MysterBoxManager : Component
{
    private const string Reason = "map";
    private const float OpeningSeconds = 0.4f;

    // The parcels. In the scene, the buttons of the second line have their OnClick; the others get it in Started.
    public Button? MysteryBoxCoin75Purchase, MysteryBoxCoin10Btn;
    public Button? Coin20Btn, Coin15Btn, Coin30Btn, Coin35Btn, Coin5Key1Btn;

    // The trunks.
    public Button? MysteryBoxRandomOne, MysteryBoxRandomTwo, MysteryBoxRandomThree;

    public CollectEffect? GoldCoinCollectEffect, KeyCollectEffect;

    /// <summary>The parent of all gifts on the map. Shown only on the map of the player's current chapter.</summary>
    public Node? Presents;

    /// <summary>The message that names the level after which a gift can be opened. It hides itself after some seconds.</summary>
    public Node? NotYet;
    public Label? NotYetText;

    // The possible contents of each trunk. One is drawn when it is opened.
    internal Action[] purchaseOne = [], purchaseTwo = [], purchaseThree = [];

    // The contents of the last gift that had coins and keys: their animations play one after the other.
    internal int coinValue, keyValue;

    private static DataManager Hub => DataManager.Instance;

    public void PurchaseRandomOne() => Open(MysteryBoxRandomOne, purchaseOne);

    public void PurchaseRandomTwo() => Open(MysteryBoxRandomTwo, purchaseTwo);

    public void PurchaseRandomThree() => Open(MysteryBoxRandomThree, purchaseThree);

    public void Get10Coins() => Open(MysteryBoxCoin10Btn, () => GetCoins(10));

    public void Get15Coins() => Open(Coin15Btn, () => GetCoins(15));

    public void Get20Coins() => Open(Coin20Btn, () => GetCoins(20));

    public void Get30Coins() => Open(Coin30Btn, () => GetCoins(30));

    public void Get35Coins() => Open(Coin35Btn, () => GetCoins(35));

    public void Purchase75Coins() => Open(MysteryBoxCoin75Purchase, Get75Coins);

    public void Get5Coins1Keys() => Open(Coin5Key1Btn, () => GetBundle(5, 1));

    protected override void Started()
    {
        purchaseOne = [Get60Coins, Get75Coins, Get12Keys, Get50Coins5Keys];
        purchaseTwo = [Get125Coins, Get140Coins, Get25Keys, Get10Coins25Keys];
        purchaseThree = [Get175Coins, Get150Coins10Keys, Get40Keys, Get200Coins];
        MysteryBoxCoin75Purchase?.OnClick.Add(Purchase75Coins);
        MysteryBoxCoin10Btn?.OnClick.Add(Get10Coins);
        MysteryBoxRandomOne?.OnClick.Add(PurchaseRandomOne);
        MysteryBoxRandomTwo?.OnClick.Add(PurchaseRandomTwo);
        MysteryBoxRandomThree?.OnClick.Add(PurchaseRandomThree);
    }

    protected override void Enabled()
    {
        Hub.OnGoldCoinCollectEffect += ShowCoins;
        Hub.OnKeyCollectEffect += ShowKeys;
        Presents?.IsOn = Hub.gameData.CurrentLevelCategory == UtilityData.CurrentCategory;
    }

    protected override void Disabled()
    {
        if (!Hub.Exists())
            return;
        Hub.OnGoldCoinCollectEffect -= ShowCoins;
        Hub.OnKeyCollectEffect -= ShowKeys;
    }

    private void Open(Button? trunk, Action[] bundles) => Open(trunk, () => bundles[App.Random.Next(bundles.Length)]());

    private void Open(Button? button, Action pay)
    {
        if (button?.Node.Get<MapPresent>() is not { IsTaken: false } present)
            return;
        if (!present.IsReached)
        {
            ShowWhichLevelFirst(present);
            return;
        }

        NotYet?.Hide(); // Another gift's message would lie half behind this one's content.
        Hub.SaveTogether(() =>
        {
            present.Take();
            pay();
        });
    }

    private void Get60Coins() => GetCoins(60);

    private void Get75Coins() => GetCoins(75);

    private void Get125Coins() => GetCoins(125);

    private void Get140Coins() => GetCoins(140);

    private void Get175Coins() => GetCoins(175);

    private void Get200Coins() => GetCoins(200);

    private void Get12Keys() => GetKeys(12);

    private void Get25Keys() => GetKeys(25);

    private void Get40Keys() => GetKeys(40);

    private void Get50Coins5Keys() => GetBundle(50, 5);

    private void Get10Coins25Keys() => GetBundle(10, 25);

    private void Get150Coins10Keys() => GetBundle(150, 10);

    private void GetCoins(int coins)
    {
        Hub.AddGoldCoinCount(coins, DataManager.UpdatedByCaller, Reason);
        ShowAfterOpening(() => Hub.InvokeOnGoldCoinCollect(coins));
    }

    private void GetKeys(int keys)
    {
        Hub.AddKeyCount(keys, DataManager.UpdatedByCaller, Reason);
        ShowAfterOpening(() => Hub.InvokeOnKeyCollect(keys));
    }

    private void GetBundle(int coins, int keys)
    {
        Hub.AddGoldCoinCount(coins, DataManager.UpdatedByCaller, Reason);
        Hub.AddKeyCount(keys, DataManager.UpdatedByCaller, Reason);
        ShowAfterOpening(() => ShowBundle(coins, keys));
    }

    /// <summary>Calls a method that plays a reward's animation, once the reward is saved and the gift has opened.</summary>
    private void ShowAfterOpening(Action show) => Hub.AfterSave(() => Later(OpeningSeconds, show));

    /// <summary>Plays the animation of a gift's coins, then that of its keys.</summary>
    private void ShowBundle(int coins, int keys)
    {
        GoldCoinCollectEffect?.Node.Hide(); // Ends the animation of an earlier gift, whose keys are shown now.
        (coinValue, keyValue) = (coins, keys);
        GoldCoinCollectEffect?.ScaleAndMove(
            () =>
            {
                ShowKeys(keyValue);
                Hub.InvokeUIUpdate(); // The coins have arrived. The counter of keys waits for the keys, which are flying now.
            },
            coinValue);
    }

    private void ShowCoins(int coins) => Show(GoldCoinCollectEffect, coins);

    private void ShowKeys(int keys) => Show(KeyCollectEffect, keys);

    /// <summary>
    /// Shows the amount of coins or keys, then lets them fly to their counter. Does nothing while the store is open, which plays its own animation.
    /// </summary>
    /// <param name="flight">The animation for coins, or that for keys.</param>
    private static void Show(CollectEffect? flight, int amount)
    {
        if (!UtilityData.storePageOpen)
            flight?.ScaleAndMove(Hub.InvokeUIUpdate, amount);
    }

    private void ShowWhichLevelFirst(MapPresent present)
    {
        NotYet?.Hide(); // Restarts the time for which the message stays.
        NotYetText?.Text = LocalizationManager.Localize("Map_NotYet", present.AfterLevel);
        NotYet?.Position = present.MessagePosition;
        NotYet?.Pivot = new(present.MessagePosition.X < 0 ? 0 : 1, 0.5f);
        NotYet?.Show();
    }
}
