using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>What the cut-scenes' clips call at their times.</summary>
public sealed partial class OnCutScene : Component
{
    private const float PauseSeconds = 2;

    /// <summary>The talk in the gallery.</summary>
    public Node Pannel = null!;

    /// <summary>The second part of the last cut-scene.</summary>
    public Node FurtherScene = null!;

    public Node SceneIntro = null!;
    public Node SceneStart = null!;
    public Node EndScene = null!;

    /// <summary>What people say in the last cut-scene, in its order.</summary>
    public List<Node> sceneObjects = [];

    public LevelManager_721 levelManager = null!;

    public void OffSceneObjects() => sceneObjects.ForEach(static part => part.Hide());

    public void ActivateSceneObject(int index)
    {
        if (sceneObjects.ElementAtOrDefault(index) is { } part)
            part.Show();
        else
            Log.Write($"Index out of range: {index}");
    }

    public void OnDiaLogPannel()
    {
        SaveFlag("Scene0");
        Pannel.Show();
    }

    public void OnMoveFurtherScene() => FurtherScene.Show();

    /// <summary>The opening is over; after a breath, people begin to talk.</summary>
    public void OffCutScene()
    {
        SaveFlag("SceneOff");
        Later(PauseSeconds, LateOff);
        OffSceneObjects();
    }

    public void LateOff()
    {
        SceneIntro.Hide();
        SceneStart.Show();
    }

    public void levelCompleted()
    {
        SaveFlag("Level_302_Completed");
        levelManager.EndLevel();
    }

    private void SaveFlag([Flag(FlagUse.Written)] string flag) => levelManager.BaseLevelManager.AddCustomStringToSaveData(flag);
}
