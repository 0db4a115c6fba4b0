using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// The page on which the player exchanges money, with a column of <see cref="ExchangeRow"/> for each kind. While it is open, an exchange hides and moves no
/// row, so that the next click lands where the player aims.
/// </summary>
public sealed class ExchangePage : PlayerDataView
{
    // The column for silver coins is so long that the button has to move aside.
    private const float AdButtonXBesideSilver = 2.6f;
    private const int ManyKeys = 30; // From this number of silver keys on, the rates for 10 and 20 aren't enough.
    private const float ColumnsY = -0.05f, ColumnsYWithSilver = -0.75f;

    /// <summary>
    /// How much the player owns of each kind of money. Silver keys are shown here from the first on; new players see them in the menu only once they have ten.
    /// </summary>
    public Label? ConverterPageGoldCoinText, ConverterPageKeyText, ConverterPageSilverCoinText, ConverterPageSilverKeyText;

    public CollectEffect? ConverterPageGoldCoinCollectEffect, ConverterPageKeyCollectEffect;

    /// <summary>Lets silver coins for an ad fly to their counter on this page.</summary>
    public CollectEffect? ConverterPageSilverCoinCollectEffect;

    /// <summary>Icons of the money that was paid and of what the player got for it. They are shown before the new money flies to its counter.</summary>
    public Picture? Paid, Gained;

    /// <summary>The rate for silver keys whose amount the player can choose.</summary>
    public Node? ManySilverKeys;

    public Node? Columns, convertSilverObj, convertSilverKeyObj, convertKeyObj, convertGoldObj, SilverForCard, SilverUse, Nothing;

    /// <summary>Shows what was exchanged for what, then plays how the new money flies to its counter.</summary>
    /// <param name="price">How much was paid.</param>
    /// <param name="gain">How much the player got for it.</param>
    internal void ShowExchange(ExchangeRow row, int price, int gain)
    {
        // Ends the animation of the exchange before this one, because both show their amounts on the same panel.
        ConverterPageGoldCoinCollectEffect?.Node.Hide();
        ConverterPageKeyCollectEffect?.Node.Hide();
        Paid?.Art = row.PaySign?.Art;
        Gained?.Art = row.GetSign?.Art;
        CollectEffect? effect = row.Get == Currency.Gold ? ConverterPageGoldCoinCollectEffect : ConverterPageKeyCollectEffect;
        effect?.ScaleAndMove(Hub.InvokeUIUpdate, gain, price);
    }

    protected override void Enabled()
    {
        foreach (Node? rows in (Node?[])[convertSilverObj, convertSilverKeyObj, ManySilverKeys])
            rows?.Hide(); // Draw shows those that the player can use. They then stay until the page is opened again.
        base.Enabled();
    }

    protected override void Draw()
    {
        GameData data = Hub.gameData;
        ShowOwned(ConverterPageGoldCoinText, data.GoldCoinCount);
        ShowOwned(ConverterPageKeyText, data.KeyCount);
        ShowOwned(ConverterPageSilverCoinText, data.SilverCoinCount);
        ShowOwned(ConverterPageSilverKeyText, data.SilverKeyCount);
        if (data.SilverCoinCount > 0)
            convertSilverObj?.Show();
        if (data.SilverKeyCount > 0)
            convertSilverKeyObj?.Show();
        if (data.SilverKeyCount >= ManyKeys)
            ManySilverKeys?.Show();
        bool hasNothing = data is { SilverCoinCount: <= 0, SilverKeyCount: <= 0, KeyCount: <= 0, GoldCoinCount: <= 0 };
        Nothing?.IsOn = hasNothing;
        convertKeyObj?.IsOn = !hasNothing;
        convertGoldObj?.IsOn = !hasNothing; // Both are shown together, because exchanging one kind gives the other.
        bool hasSilverRows = convertSilverObj?.IsOn == true;
        SilverForCard?.Position = new Vector2(hasSilverRows ? AdButtonXBesideSilver : 0, SilverForCard.Position.Y);
        SilverUse?.IsOn = !hasSilverRows;
        Columns?.Position = new Vector2(0, hasSilverRows ? ColumnsYWithSilver : ColumnsY);
    }

    /// <summary>
    /// Shows how much the player has of one kind of money. If it is nothing, hides the label together with its icon, which has the same parent.
    /// </summary>
    private static void ShowOwned(Label? label, int count)
    {
        CollectEffect.ShowCount(label, count);
        label?.Node.Parent?.IsOn = count > 0;
    }
}
