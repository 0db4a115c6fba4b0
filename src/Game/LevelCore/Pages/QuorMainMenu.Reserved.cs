using Engine;

namespace Quor_Common;

/// <summary>A menu with one button, for trying out a single level.</summary>
public sealed class QuorMainMenu : Component
{
    public Button? LoadButton;

    /// <summary>Name of the level's scene.</summary>
    public string levelName = "";

    private SceneLoad? _load;

    /// <summary>Loads the level, unless it is being loaded already.</summary>
    public void LoadCustomLevel()
    {
        if (_load is not { IsDone: false })
            _load = Scenes.Load(levelName);
    }

    protected override void Started() => LoadButton?.OnClick.Add(LoadCustomLevel);
}
