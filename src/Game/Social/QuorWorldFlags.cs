using Engine;

namespace Korb_Mirel;

/// <summary>The flags beside players' names.</summary>
public sealed class QuorWorldFlags : Component
{
    public List<WorldFlag> WorldFlags = [];
    public Art? NoFlagSprite;

    /// <summary>Names by which some places are told, and those by which they stand in the list.</summary>
    private static readonly Dictionary<string, string> _otherNames = new()
    {
        ["The Netherlands"] = "Netherlands",
        ["Czechia"] = "Czech Republic",
        ["Türkiye"] = "Turkey",
        ["Capo Verde"] = "Cabo Verde",
        ["Congo Republic"] = "Congo",
        ["Republic of the Congo"] = "Congo",
        ["Palestinian Territory"] = "Palestine",
        ["DR Congo"] = "Democratic Republic of the Congo",
        ["Curaçao"] = "Curacao",
        ["Timor-Leste"] = "Timor Leste",
        ["Federated States of Micronesia"] = "Micronesia",
    };

    public sealed class WorldFlag
    {
        public string Name = "";
        public Art? Flag;
    }

    public static QuorWorldFlags? Instance { get; private set; }

    public Art? GetWorldFlag(string country)
    {
        string name = _otherNames.GetValueOrDefault(country, country);
        return WorldFlags.Find(flag => flag.Name == name && name != "")?.Flag ?? NoFlagSprite;
    }

    /// <summary>Countries have English names only. In other languages, a flag says it alone.</summary>
    public static string WordBeside(string country) =>
        LocalizationManager.Loaded != Languages.ENGLISH && Instance.Alive() is { } flags && flags.GetWorldFlag(country) != flags.NoFlagSprite ? "" : country;

    /// <summary>Whoever tells no country has no flag.</summary>
    public static void Show(Picture? picture, string country)
    {
        Art? flag = country == "" ? null : Instance.Alive()?.GetWorldFlag(country);
        picture?.Art = flag;
        picture?.Node.IsOn = flag != null;
    }

    protected override void Created()
    {
        if (StayAlone(Instance))
            Instance = this;
    }
}
