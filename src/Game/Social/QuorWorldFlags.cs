using Engine;

namespace Korb_Mirel;

/// <summary>The pictures of flags that are shown beside players' names.</summary>
public sealed class QuorWorldFlags : Component
{
    /// <summary>The flags, each with its country's English name as in <see cref="Countries"/>.</summary>
    public List<WorldFlag> WorldFlags = [];
    public Art? NoFlagSprite;

    public sealed class WorldFlag
    {
        public string Name = "";
        public Art? Flag;
    }

    public static QuorWorldFlags? Instance { get; private set; }

    /// <summary>The country's flag; <see cref="NoFlagSprite"/> if the country is unknown.</summary>
    /// <param name="country">The English name, such as "Germany".</param>
    public Art? GetWorldFlag(string country)
    {
        string name = Countries.ListedName(country);
        return WorldFlags.Find(flag => flag.Name == name && name != "")?.Flag ?? NoFlagSprite;
    }

    /// <summary>Shows a country's flag in a picture.</summary>
    /// <param name="country">The English name, such as "Germany". Empty to hide the picture.</param>
    public static void Show(Picture? picture, string country)
    {
        Art? flag = country == "" ? null : Instance.Alive()?.GetWorldFlag(country);
        picture?.Art = flag;
        picture?.Node.IsOn = flag != null;
    }

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
    }
}
