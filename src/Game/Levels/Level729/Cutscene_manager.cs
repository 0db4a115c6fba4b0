using Engine;

namespace Quor_Common.Quor_Level_729;

/// <summary>What the cut-scenes' clips and their skip button call.</summary>
public sealed class Cutscene_manager : Component
{
    private const int Opening = 0, Death = 1;

    public BaseCutsceneManager cutscene = null!;
    public BaseLevelManager level = null!;
    public Node Skip = null!;

    /// <summary>The opening is over: from now on, the button ends the level.</summary>
    public bool IsFirstCutScene { get; private set; }

    public void startingcutsceneEnd()
    {
        LeaveOpening();
        level.AddCustomStringToSaveData("startingcutsceneEnd");
        level.TaskManager?.JustShowTask();
    }

    public void Skipcutscene()
    {
        if (IsFirstCutScene)
            level.OnLevelCompleted?.Invoke();
        else
            startingcutsceneEnd();
    }

    public void MiddleCutsceneEnd()
    {
        LeaveDeath();
        level.AddCustomStringToSaveData("MiddleCutscenEnd");
    }

    internal void LeaveOpening()
    {
        Skip.Hide();
        cutscene.CutsceneBlockCanvas[Opening].Hide();
        IsFirstCutScene = true;
        cutscene.DialoguePanel?.Hide();
    }

    internal void LeaveDeath() => cutscene.CutsceneBlockCanvas[Death].Hide();
}
