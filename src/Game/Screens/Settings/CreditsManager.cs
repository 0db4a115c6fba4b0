using Engine;

namespace Korb_Mirel;

/// <summary>Who made the game. Its scene comes on top of others, and goes when it is closed.</summary>
public sealed class CreditsManager : Component
{
    public const string SceneName = "Credits";

    public void HideCreditsPage() => Scenes.Unload(SceneName);
}
