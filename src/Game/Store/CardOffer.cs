using Engine;

namespace Korb_Mirel;

/// <summary>Tells what a card brings at this counter.</summary>
public sealed class CardOffer : HubView
{
    /// <summary>Of <see cref="CardPurpose"/>.</summary>
    public int Purpose;

    /// <summary>The key of the word for what it brings.</summary>
    public string Thing = "";

    public Label? Amount, What;

    protected override void Draw()
    {
        Amount?.Text = $"{Hub.CardValue(Purpose)}";
        What?.Key = LocalizationManager.KeyFor(Thing, Hub.CardValue(Purpose));
        if (Purpose == CardPurpose.Film) // It takes some cards, and tells how many have been seen.
            Amount?.Text += $" ({DataManager.CardsForFilm - Hub.gameData.VideoCountAdsWatchCount}/{DataManager.CardsForFilm})";
    }
}
