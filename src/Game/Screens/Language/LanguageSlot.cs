using Engine;

namespace Korb_Mirel;

/// <summary>A language in the list.</summary>
public sealed class LanguageSlot : Component
{
    /// <summary>Shown while this language is marked.</summary>
    public Node Tick = null!;

    /// <summary>The language's number, counted from 1.</summary>
    public int LanguageId;

    internal bool IsChosen
    {
        set => Tick.IsOn = value;
    }
}
