using Engine;

namespace Korb_Mirel;

/// <summary>The shopkeeper's speech bubble, which tells the player whether a present or a request for one was sent.</summary>
public sealed class PopUpDisplay : Component
{
    public Label? Speech;

    /// <summary>Shows a text in the speech bubble.</summary>
    /// <param name="name">The key of the text without "Presents_" at its beginning, such as "Success".</param>
    public void openpopup(string name) => Speech?.Key = $"Presents_{name}";
}
