using Engine;

namespace Quor_Common.Quor_Level_729;

/// <summary>The wolf has died: what is left of it lies in the yard.</summary>
public sealed class Middle : Component
{
    public Node middlecutscene = null!;
    public Node Alive = null!;
    public Node Dead = null!;
    public Node collect_B = null!;
    public Node chain = null!;
    public BaseLevelManager levelManager = null!;

    /// <summary>The clip's last moment. It hides the clip itself, so all of it comes by one call.</summary>
    public SceneEvent OnEnded = new();

    public void End() => OnEnded.Raise();

    public void CutsceneHasEnd()
    {
        middlecutscene.Hide();
        Alive.Hide();
        chain.Hide();
        Dead.Show();
        collect_B.Show();
        levelManager.AddCustomStringToSaveData("MiddleCutsceneHasEnd");
        levelManager.AnimationManager?.FindAnimationTypes(Part.Wolf, LevelManager_729.Dying)?.IsDone = true;
    }
}
