using Engine;

namespace Korb_Mirel;

/// <summary>
/// Leads from a level's store to one of the pages beside its counter. They have a scene of their own, which comes on top of the level when the
/// first is wanted: so levels needn't bring them along.
/// </summary>
public sealed class PleasureDoor : Component
{
    private const string SceneName = "Pleasures";

    /// <summary>Its name there.</summary>
    public string Page = "";

    private static SceneLoad? _coming;

    public void Open()
    {
        if (Scenes.IsOpen(SceneName))
            Show();
        else if (_coming is not { IsDone: false })
            (_coming = Scenes.LoadOnTop(SceneName)).Done += _ => Show();
    }

    /// <summary>Unless the player has left the store meanwhile.</summary>
    private void Show()
    {
        if (this.Exists() && Node.IsShown)
            Scenes.Open.FirstOrDefault(scene => scene.Name == SceneName)?.Find(Page)?.Show();
    }
}
