using Engine;

namespace Korb_Mirel;

/// <summary>For scenes of the pier that are no games, and so have nothing over them that leads on.</summary>
public sealed class PierSceneLink : Component
{
    public string To = ""; // Another such scene.

    public void Open() => LoadingPage.ReplaceSmallGame(To);

    public void GoHome() => LoadingPage.ReleaseloadedScene();
}
