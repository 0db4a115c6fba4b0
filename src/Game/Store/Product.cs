namespace Korb_Mirel;

/// <summary>A product that the store sells.</summary>
public sealed class Product
{
    private const string DaysWithoutAds = "Store_GoldAndDays"; // Key of a text.

    public string Id = "";
    public float Price; // In play money.

    /// <summary>
    /// Keys of the texts that tell what the product brings. Each has {0} where a number goes: the one at the same place in <see cref="Numbers"/>.
    /// </summary>
    public List<string> Words = [];

    public List<int> Numbers = [];

    /// <summary>
    /// What the product brings, in the player's language. Days without ads that come with other goods aren't named while the player has such days: they aren't
    /// added.
    /// </summary>
    public string Name => string.Join(" · ", Words.Zip(Numbers)
        .Where(part => Words.Count == 1 || part.First != DaysWithoutAds || !DataManager.Instance.gameData.noAds)
        .Select(static part => LocalizationManager.LocalizeCount(part.First, part.Second)));

    public string PriceText => Formats.Number(Price, "0.00");
}
