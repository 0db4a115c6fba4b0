using Engine;

namespace Korb_Mirel;

/// <summary>The flags beside players' names.</summary>
public sealed class QuorWorldFlags : Component
{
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
        string name = Countries.Listed(country);
        return WorldFlags.Find(flag => flag.Name == name && name != "")?.Flag ?? NoFlagSprite;
    }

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
