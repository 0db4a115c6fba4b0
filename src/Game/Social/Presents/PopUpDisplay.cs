using Engine;

namespace Korb_Mirel;

/// <summary>Ninepence's word on a present or a wish.</summary>
public sealed class PopUpDisplay : Component
{
    public Label? Speech;

    public void openpopup(string name) => Speech?.Key = $"Presents_{name}";
}
