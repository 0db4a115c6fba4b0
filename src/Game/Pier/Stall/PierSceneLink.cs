using Engine;

namespace Korb_Mirel;

/// <summary>Leads on from a scene on the pier that has no overlay with a way home, such as the editor of Held at Customs.</summary>
public sealed class PierSceneLink : Component
{
    public string To = ""; // Name of the scene that Open opens.

    /// <summary>Replaces the present scene by the one that <see cref="To"/> names.</summary>
    public void Open() => LoadingPage.ReplaceSmallGame(To);

    /// <summary>Closes the scene and returns to the menu.</summary>
    public void GoHome() => LoadingPage.ReleaseloadedScene();
}
