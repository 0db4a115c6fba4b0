using Engine;

namespace Quor_Common.Quor_Level_716;

// The cut-scenes: two open the level (the ferry's arrival, then the cook in her kitchen), and a third one ends it. One button skips all of them.
public sealed partial class LevelManager_716
{
    private const int Arrival = 0, Kitchen = 1; // Indices in BaseCutsceneManager.CutsceneBlockCanvas.
    private const int Welcome = 10; // The dialogue in which the cook asks the player to lay the table.
    private const float KitchenPauseSeconds = 2;

    public Node SkipBTNA = null!;
    public BaseCutsceneManager baseCutsceneManager = null!;

    private int _cutsceneOfDialogue; // The value that CutsceneID had when the last dialogue began.

    /// <summary>The cut-scene that the skip button skips. 0: the arrival; 1: the kitchen; 2: the last one, set as soon as the first two are over.</summary>
    public int CutsceneID { get; private set; }

    /// <summary>Plays a dialogue. The cut-scene's animation waits until it has ended.</summary>
    /// <param name="id">Number that stands above the dialogue in play.scene.</param>
    public void CutscenePlay(int id)
    {
        _cutsceneOfDialogue = CutsceneID;
        baseCutsceneManager.PlayDialogInTheCutsceneNew(id);
    }

    /// <summary>
    /// Plays a dialogue right after another one, before the cut-scene goes on. Does nothing if the player has skipped the cut-scene meanwhile.
    /// </summary>
    /// <param name="id">Number that stands above the dialogue in play.scene.</param>
    public void GoOnWith(int id)
    {
        if (CutsceneID == _cutsceneOfDialogue)
            CutscenePlay(id);
    }

    /// <summary>Pauses the kitchen cut-scene for two seconds. The cook stops stirring because she hears a name that she knows.</summary>
    public void Stopfewsec()
    {
        Animator kitchen = baseCutsceneManager.CutsceneAnimator![Kitchen];
        kitchen.Speed = 0;
        Later(KitchenPauseSeconds, () => kitchen.Speed = 1);
    }

    public void SkipCut()
    {
        switch (CutsceneID)
        {
            case 0:
                ShowKitchen();
                baseCutsceneManager.SkipDialogIntheConversation();
                SaveFlag("IsOldCutscneHasEnded0");
                break;
            case 1:
                SaveFlag("IsFirstCutscneHasEnded1");
                EndIntro();
                baseCutsceneManager.SkipDialogIntheConversation();
                SayWelcome();
                break;
            case 2 when IsEnding:
                SaveFlag("IsFinaOne");
                EndLevel();
                break;
        }
    }

    /// <summary>Starts the kitchen cut-scene. Called when the ferry's arrival has played to its end.</summary>
    public void BG1FirstCutscneHasEnded()
    {
        ShowKitchen();
        SaveFlag("IsOldCutscneHasEnded0");
    }

    /// <summary>Shows the hall, where the cook says what she wants. Called when the kitchen cut-scene has played to its end.</summary>
    public void FirstCutHasEnded()
    {
        SaveFlag("IsFirstCutscneHasEnded1");
        EndIntro();
        SayWelcome();
    }

    public void ShowFinalCutscne()
    {
        if (PlayEnding(Kitchen, "0", SkipBTNA))
            CutsceneID = 2;
    }

    private void ReturnToSecondCutscene()
    {
        if (!WasSaved("IsFirstCutscneHasEnded1"))
            ShowKitchen();
    }

    private void ReturnToWelcome()
    {
        if (WasSaved("IsDiaologuPlayed"))
            return;
        if (!WasSaved("IsOldCutscneHasEnded0"))
        {
            ShowKitchen(); // Older versions saved IsFirstCutscneHasEnded1 when only the arrival had ended.
            return;
        }

        EndIntro();
        SayWelcome();
    }

    private void ShowKitchen()
    {
        PlayMusic();
        SkipBTNA.Show();
        baseCutsceneManager.CutsceneBlockCanvas[Arrival].Hide();
        baseCutsceneManager.CutsceneBlockCanvas[Kitchen].Show();
        CutsceneID = 1;
    }

    private void EndIntro()
    {
        PlayMusic();
        CutsceneID = 2;
        SkipBTNA.Hide();
        baseCutsceneManager.CutsceneBlockCanvas[Arrival].Hide();
        baseCutsceneManager.CutsceneBlockCanvas[Kitchen].Hide();
    }

    private void SayWelcome() => baseCutsceneManager.PlayDialogueNew(Welcome);

    private void PlayMusic() => BaseLevelManager.BGAudioManagers[0].audioSource!.IsOn = true;
}
