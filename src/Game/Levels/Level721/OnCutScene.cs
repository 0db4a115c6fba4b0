using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>Shows the parts of level 721's cut-scenes one after the other, and the dialogues in them. Called by events of the scene.</summary>
public sealed partial class OnCutScene : Component
{
    private const float PauseSeconds = 2;

    /// <summary>The dialogue with the lamplighter, when the player enters the gallery for the first time.</summary>
    public Node Pannel = null!;

    /// <summary>The second part of the cut-scene that ends the level: the lamps of the road go on one by one.</summary>
    public Node FurtherScene = null!;

    /// <summary>The opening cut-scene.</summary>
    public Node SceneIntro = null!;

    /// <summary>The dialogue after the opening cut-scene.</summary>
    public Node SceneStart = null!;

    /// <summary>The cut-scene that ends the level.</summary>
    public Node EndScene = null!;

    /// <summary>The dialogues in the cut-scene that ends the level, in their order.</summary>
    public List<Node> sceneObjects = [];

    public LevelManager_721 levelManager = null!;

    /// <summary>Hides the dialogues of the cut-scene that ends the level.</summary>
    public void OffSceneObjects() => sceneObjects.ForEach(static part => part.Hide());

    /// <summary>Starts a dialogue of the cut-scene that ends the level.</summary>
    /// <param name="index">The dialogue's index in <see cref="sceneObjects"/>.</param>
    public void ActivateSceneObject(int index)
    {
        if (sceneObjects.ElementAtOrDefault(index) is { } part)
            part.Show();
        else
            Log.Write($"Index out of range: {index}");
    }

    /// <summary>Starts the dialogue in the gallery.</summary>
    public void OnDiaLogPannel()
    {
        SaveFlag("Scene0");
        Pannel.Show();
    }

    public void OnMoveFurtherScene() => FurtherScene.Show();

    /// <summary>Hides the opening cut-scene after two seconds, and starts the dialogue that follows it. Called at the cut-scene's end.</summary>
    public void OffCutScene()
    {
        SaveFlag("SceneOff");
        Later(PauseSeconds, LateOff);
        OffSceneObjects();
    }

    /// <summary>Hides the opening cut-scene and starts the dialogue after it. Called when the cut-scene is over, or by its skip button.</summary>
    public void LateOff()
    {
        if (!SceneIntro.IsOn)
            return; // The player has skipped the cut-scene's last two seconds.
        SceneIntro.Hide();
        SceneStart.Show();
    }

    /// <summary>Ends the level. Called by the skip button of the last cut-scene.</summary>
    public void levelCompleted()
    {
        SaveFlag("Level_302_Completed");
        levelManager.EndLevel();
    }

    private void SaveFlag([Flag(FlagUse.Written)] string flag) => levelManager.BaseLevelManager.AddCustomStringToSaveData(flag);
}
