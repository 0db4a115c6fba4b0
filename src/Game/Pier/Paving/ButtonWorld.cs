using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>One of the four worlds, and how much of it is done.</summary>
public sealed class ButtonWorld : Component
{
    public Label? Progress;
    public Node? Chosen;

    public void Show(int done, int levels, bool isChosen)
    {
        Progress?.Text = $"{done}/{levels}";
        Chosen?.IsOn = isChosen;
    }
}
