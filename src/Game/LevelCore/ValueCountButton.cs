using Engine;

namespace Quor_Common;

/// <summary>The labels on a button that sells a hint, skip or other help: how much the player has, and what the help costs.</summary>
public sealed class ValueCountButton
{
    public Label? CountText;
    public Node? ReduceCountRectTransform;
    public Label? ReduceCountText;
    public Label? ReduceValueText;

    /// <summary>The button that gives the same help for an ad. Hidden while the help is free.</summary>
    public Node? SameForAd;

    internal void Show(int balance, int cost)
    {
        CountText?.Text = $"{balance}";
        ReduceValueText?.Text = cost == 0 ? "0" : $"-{cost}";
        ShowFreeOrPrice(ReduceValueText, cost == 0);
        SameForAd?.IsOn = cost != 0;
    }

    /// <summary>
    /// Shows the word for "free" in place of a price and its coin, or the price again. In the scene, the objects ForFree (the word) and Money (the coin) lie
    /// beside the price.
    /// </summary>
    internal static void ShowFreeOrPrice(Label? price, bool isFree)
    {
        if (price?.Node.Parent?.FindNode("ForFree") is not { } word)
            return;
        word.IsOn = isFree;
        price.Node.IsOn = !isFree;
        price.Node.Parent.FindNode("Money")?.IsOn = !isFree;
    }
}
