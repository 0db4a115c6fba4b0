using Engine;

namespace Quor_Common.Quor_Level_719;

/// <summary>Rain at the beginning, a wall in the middle, and stairs at the end. Each has a skip button of its own, and silence round it.</summary>
public sealed partial class LevelManager_719
{
    private const int Rain = 0, Wall = 1, Stairs = 2;
    private const int Cellar = 2;

    private const float SecondsToWall = 5.5f, SecondsToWallAtReturn = 6, SecondsToStairs = 0.5f;

    public BaseCutsceneManager baseCutsceneManager = null!;
    public Node startingSkipBtn = null!;
    public Node middleSkipBtn = null!;
    public Node endingSkipBtn = null!;

    /// <summary>What is left of the wall, and who was behind it.</summary>
    public Node bricks = null!;

    private Node[] SkipButtons => [startingSkipBtn, middleSkipBtn, endingSkipBtn];

    public void FistCutscnehasEnded()
    {
        SaveFlag("CutsnceOneHasEnded");
        Leave(Rain);
        BaseLevelManager.TaskManager?.JustShowTask();
    }

    public void ShowBricks()
    {
        bricks.Show();
        SaveFlag("BricksFall");
    }

    /// <summary>Whoever has talked through the wall stands before it afterwards.</summary>
    public void EnterCellar() => BaseLevelManager.ChangeToBG(Cellar, false);

    public void SecondCutsceneHasEnded()
    {
        SaveFlag("CutsnceTwoHasEnded");
        ShowBricks();
        Leave(Wall);
        BaseLevelManager.TaskManager?.JustShowTask(); // Now the player knows whom to get out.
    }

    public void MiddleCutScene()
    {
        PlayMusic(Wall, false);
        Cover(Wall);
        baseCutsceneManager.CutsceneBlockCanvas[Wall].Show();
        Animator wall = baseCutsceneManager.CutsceneAnimator![Wall];
        wall.Speed = 1;
        wall.Trigger("0");
        SaveFlag("CutsceneTwohasshow");
    }

    /// <summary>At the end of the last task, or when somebody who left too early goes through the open gate.</summary>
    public void FinaCuts()
    {
        if (!PlayEnding(Stairs, "0"))
            return;
        PlayMusic(Stairs, false);
        Cover(Stairs);
        SaveFlag("CutSceneThreeStarted");
    }

    private void Leave(int cutscene)
    {
        LeaveCutscene(cutscene, SkipButtons[cutscene]);
        PlayMusic(cutscene, true);
    }

    /// <summary>The player left before the dust had settled: it begins anew.</summary>
    private void ReturnToWall()
    {
        if (WasSaved("CutsnceTwoHasEnded"))
            return;
        baseCutsceneManager.CutsceneBlockCanvas[Wall].Show();
        PlayMusic(Wall, true);
        middleSkipBtn.Show();
    }

    private void PlayMusic(int cutscene, bool isOn) => BaseLevelManager.BGAudioManagers[cutscene].audioSource?.IsOn = isOn;

    private void Cover(int cutscene)
    {
        for (int i = 0; i < SkipButtons.Length; i++)
            SkipButtons[i].IsOn = i == cutscene;
        BaseHintManager.HideHintGameObject(); // What it points at is covered now.
    }
}
