using Engine;

namespace Korb_Mirel;

/// <summary>An ad: the picture, name and slogan of an invented business.</summary>
public sealed class SponsorCard
{
    public Art? Art;

    [TextKey]
    public string Name = "", Line = "";
}

/// <summary>Shows a <see cref="SponsorCard"/> with its picture and texts.</summary>
public sealed class SponsorCardView : Component
{
    public Picture? Card;
    public Label? Name, Line;

    public void Show(SponsorCard card)
    {
        Card?.Art = card.Art;
        Name?.Key = card.Name;
        Line?.Key = card.Line;
    }
}
