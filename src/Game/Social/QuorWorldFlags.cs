using Engine;

namespace Korb_Mirel;

/// <summary>The pictures of flags that are shown beside players' names.</summary>
public sealed class QuorWorldFlags : Component
{
    /// <summary>The flags, by the names that countries have in <see cref="Countries"/>.</summary>
    public List<WorldFlag> WorldFlags = [];
    public Art? NoFlagSprite;

    public sealed class WorldFlag
    {
        public string Name = "";
        public Art? Flag;
    }

    public static QuorWorldFlags? Instance { get; private set; }

    public Art? GetWorldFlag(string country)
    {
        string name = Countries.ListedName(country);
        return WorldFlags.Find(flag => flag.Name == name && name != "")?.Flag ?? NoFlagSprite;
    }

    /// <summary>Shows the country's flag in the picture. Hides the picture if the country is empty.</summary>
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
