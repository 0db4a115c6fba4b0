using Engine;

namespace Korb_Mirel;

/// <summary>A business of Neap that pays for the interval.</summary>
public sealed class SponsorCard
{
    public Art? Art;

    [TextKey]
    public string Name = "", Line = "";
}

/// <summary>Where such a card is painted.</summary>
public sealed class SponsorSheet : Component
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
