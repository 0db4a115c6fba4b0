using Engine;

namespace Quor_Common;

/// <summary>The labels of a button that costs something: what the player has, and what it takes.</summary>
public sealed class ValueCountButton
{
    public Label? CountText;
    public Node? ReduceCountRectTransform;
    public Label? ReduceCountText;
    public Label? ReduceValueText;

    internal void Show(int balance, int cost)
    {
        CountText?.Text = $"{balance}";
        ReduceValueText?.Text = cost == 0 ? "0" : $"-{cost}";
        SayIfFree(ReduceValueText, cost == 0);
    }

    /// <summary>What costs nothing says so in a word, in place of the coin and the number beside it.</summary>
    internal static void SayIfFree(Label? price, bool isFree)
    {
        if (price?.Node.Parent?.FindNode("ForFree") is not { } word)
            return;
        word.IsOn = isFree;
        price.Node.IsOn = !isFree;
        price.Node.Parent.FindNode("Money")?.IsOn = !isFree;
    }
}
