using Engine;

namespace Korb_Mirel;

/// <summary>The shopkeeper's speech bubble, which says what became of a present or wish.</summary>
public sealed class PopUpDisplay : Component
{
    public Label? Speech;

    /// <param name="name">The key of the text without "Presents_", such as "Success".</param>
    public void openpopup(string name) => Speech?.Key = $"Presents_{name}";
}
