// The page with the credits.
namespace Korb_Mirel;

public sealed partial class DataManager
{
    private Engine.SceneLoad? _credits;

    /// <summary>Opens the page with the credits on top of the present scene. Does nothing if it is open or loading.</summary>
    public void LoadCreditPage()
    {
        if (_credits is not { IsDone: false } && !Scenes.IsOpen(CreditsManager.SceneName))
            _credits = Scenes.LoadOnTop(CreditsManager.SceneName);
    }
}
