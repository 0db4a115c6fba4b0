using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>An entry in the list of Crazy Paving's worlds, which are four groups of levels. It shows how many levels of its world are completed.</summary>
public sealed class ButtonWorld : Component
{
    public Label? Progress;
    public Node? Chosen; // Shown while the levels of this world are listed.

    public void Show(int completed, int levels, bool isChosen)
    {
        Progress?.Text = $"{completed}/{levels}";
        Chosen?.IsOn = isChosen;
    }
}
