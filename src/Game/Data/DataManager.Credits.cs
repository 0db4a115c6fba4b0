namespace Korb_Mirel;

public sealed partial class DataManager
{
    private Engine.SceneLoad? _credits;

    /// <summary>Shows who made the game. A second press while they are coming changes nothing.</summary>
    public void LoadCreditPage()
    {
        if (_credits is not { IsDone: false } && !Scenes.IsOpen(CreditsManager.SceneName))
            _credits = Scenes.LoadOnTop(CreditsManager.SceneName);
    }
}
