using Engine;

namespace Quor_Common.Quor_Level_719;

// The cut-scenes: rain on the quay opens the level, a wall falls down in the middle, and stairs lead out at the end. Each has its own skip button, and the
// level's music is silent meanwhile.
public sealed partial class LevelManager_719
{
    private const int Rain = 0, Wall = 1, Stairs = 2; // Indices in BaseCutsceneManager.CutsceneBlockCanvas.
    private const int Cellar = 2; // Index of the room.

    private const float SecondsToWall = 5.5f, SecondsToWallAtReturn = 6, SecondsToStairs = 0.5f;

    public BaseCutsceneManager baseCutsceneManager = null!;
    public Node startingSkipBtn = null!;
    public Node middleSkipBtn = null!;
    public Node endingSkipBtn = null!;

    /// <summary>What is seen in the cellar once the wall has fallen: a hole with a man in it, and the bricks.</summary>
    public Node bricks = null!;

    private Node[] SkipButtons => [startingSkipBtn, middleSkipBtn, endingSkipBtn];

    public void FistCutscnehasEnded()
    {
        DoAndSave("CutsnceOneHasEnded");
        Tasks.JustShowTask();
    }

    /// <summary>Shows the hole in the cellar's wall. Called when the wall has fallen in the second cut-scene.</summary>
    public void ShowBricks() => DoAndSave("BricksFall");

    /// <summary>Shows the cellar behind the second cut-scene, so that the player is in front of the fallen wall afterwards.</summary>
    public void EnterCellar() => BaseLevelManager.ChangeToBG(Cellar, false);

    public void SecondCutsceneHasEnded()
    {
        SaveFlag("CutsnceTwoHasEnded");
        ShowBricks();
        EndCutscene(Wall);
        Tasks.JustShowTask(); // The second task names the man behind the wall, so it isn't shown before.
    }

    /// <summary>Starts the second cut-scene, in which the wall falls.</summary>
    public void MiddleCutScene()
    {
        PlayMusic(Wall, false);
        ShowSkipButton(Wall);
        baseCutsceneManager.CutsceneBlockCanvas[Wall].Show();
        Animator wall = baseCutsceneManager.CutsceneAnimator![Wall];
        wall.Speed = 1;
        wall.Trigger("0");
        SaveFlag("CutsceneTwohasshow");
    }

    /// <summary>Starts the last cut-scene, once. Called when the last task is done, and by the open gate in case the player left before.</summary>
    public void FinaCuts()
    {
        if (!PlayEnding(Stairs, "0"))
            return;
        PlayMusic(Stairs, false);
        ShowSkipButton(Stairs);
        SaveFlag("CutSceneThreeStarted");
    }

    private void EndCutscene(int cutscene)
    {
        LeaveCutscene(cutscene, SkipButtons[cutscene]);
        PlayMusic(cutscene, true);
    }

    /// <summary>
    /// Starts the second cut-scene again, in which the wall falls, if the player left the level during it. This time, the level's music plays on.
    /// </summary>
    private void ReturnToWall()
    {
        if (WasSaved("CutsnceTwoHasEnded"))
            return;
        baseCutsceneManager.CutsceneBlockCanvas[Wall].Show();
        PlayMusic(Wall, true);
        middleSkipBtn.Show();
    }

    private void PlayMusic(int cutscene, bool isOn) => BaseLevelManager.BGAudioManagers[cutscene].audioSource?.IsOn = isOn;

    /// <summary>Shows the skip button of a cut-scene that begins, and hides the others and the hint that the player sees.</summary>
    /// <param name="cutscene">0: the first; 1: the second; 2: the last.</param>
    private void ShowSkipButton(int cutscene)
    {
        for (int i = 0; i < SkipButtons.Length; i++)
            SkipButtons[i].IsOn = i == cutscene;
        BaseHintManager.HideHintGameObject(); // The cut-scene covers what the hint points at.
    }
}
