using Engine;

namespace Korb_Mirel;

/// <summary>Names of the fonts for the game's texts: CommonFont for Thai, NewFont for all other languages. <see cref="TextManager"/> applies them.</summary>
public sealed class BaseTextManager : Component
{
    public string CommonFont = "";
    public string NewFont = "";

    public static BaseTextManager? Instance { get; private set; }

    protected override void Created()
    {
        if (!KeepAsSingleton(Instance))
            return;
        Instance = this;
    }
}
