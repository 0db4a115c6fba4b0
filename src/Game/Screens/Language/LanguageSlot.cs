using Engine;

namespace Korb_Mirel;

/// <summary>One of the languages to choose from.</summary>
public sealed class LanguageSlot : Component
{
    /// <summary>Shown on the chosen one.</summary>
    public Node Tick = null!;

    /// <summary>The language's number.</summary>
    public int LanguageId;

    internal bool IsChosen
    {
        set => Tick.IsOn = value;
    }
}
