using Engine;

namespace Korb_Mirel;

/// <summary>The fonts that the game writes in: one for most languages, and one that can write Thai too.</summary>
public sealed class BaseTextManager : Component
{
    public string CommonFont = "";
    public string NewFont = "";

    public static BaseTextManager? Instance { get; private set; }

    protected override void Created()
    {
        if (!StayAlone(Instance))
            return;
        Instance = this;
    }
}
