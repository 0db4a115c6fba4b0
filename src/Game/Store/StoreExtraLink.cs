using Engine;

namespace Korb_Mirel;

/// <summary>
/// A button within a level's store that opens one of the extra pages: a wheel, the gift drawers or the VIP packs. These pages lie in a scene of their own,
/// which is loaded on top of the level when the first of them is opened.
/// </summary>
public sealed class StoreExtraLink : Component
{
    private const string SceneName = "StoreExtras";

    /// <summary>Name of the page's object in the scene <c>StoreExtras</c>, such as "FreeWheelPage".</summary>
    public string Page = "";

    private static SceneLoad? _load;

    public void Open()
    {
        if (Scenes.IsOpen(SceneName))
            Show();
        else if (_load is not { IsDone: false })
            (_load = Scenes.LoadOnTop(SceneName)).Done += _ => Show();
    }

    /// <summary>Shows the page that <see cref="Page"/> names, unless the player has closed the store while the scene was loading.</summary>
    private void Show()
    {
        if (this.Exists() && Node.IsShown)
            Scenes.Open.FirstOrDefault(scene => scene.Name == SceneName)?.Find(Page)?.Show();
    }
}
