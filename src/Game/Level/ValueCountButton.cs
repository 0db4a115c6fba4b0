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
    }
}
