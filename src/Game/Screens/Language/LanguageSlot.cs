using Engine;

namespace Korb_Mirel;

/// <summary>A language on the <see cref="LanguagePage"/>.</summary>
public sealed class LanguageSlot : Component
{
    /// <summary>Tick that is shown while the player has marked this language.</summary>
    public Node Tick = null!;

    /// <summary>The language's number: its value in <see cref="Languages"/>, plus 1.</summary>
    public int LanguageId;

    internal bool IsChosen
    {
        set => Tick.IsOn = value;
    }
}
