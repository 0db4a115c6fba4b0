using Engine;

namespace Korb_Mirel;

/// <summary>
/// Opens another scene or the menu when a button calls it. For scenes without the overlay that leads home from other small games, such as the editor of Held at
/// Customs.
/// </summary>
public sealed class PierSceneLink : Component
{
    public string To = ""; // Name of the scene that Open opens.

    /// <summary>Replaces the present scene by the one that <see cref="To"/> names.</summary>
    public void Open() => LoadingPage.ReplaceSmallGame(To);

    /// <summary>Closes the scene and returns to the menu.</summary>
    public void GoHome() => LoadingPage.ReleaseloadedScene();
}
