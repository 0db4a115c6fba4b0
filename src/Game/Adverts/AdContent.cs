using Engine;

namespace Korb_Mirel;

/// <summary>An ad: the picture, name and slogan of an invented business.</summary>
public sealed class AdContent
{
    public Art? Art;

    [TextKey]
    public string Name = "", Slogan = "";
}

/// <summary>Shows an ad: its picture and texts.</summary>
public sealed class AdView : Component
{
    public Picture? Image;
    public Label? Name, Slogan;

    public void Show(AdContent ad)
    {
        Image?.Art = ad.Art;
        Name?.Key = ad.Name;
        Slogan?.Key = ad.Slogan;
    }
}
