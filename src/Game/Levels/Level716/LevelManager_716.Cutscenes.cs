using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>Two cut-scenes lead in, a third one ends the level. All can be skipped with one button.</summary>
public sealed partial class LevelManager_716
{
    private const int Arrival = 0, Kitchen = 1;
    private const int Welcome = 10;
    private const float LadleSeconds = 2;

    public Node SkipBTNA = null!;
    public BaseCutsceneManager baseCutsceneManager = null!;

    private int _speaking; // The cut-scene that waits for who speaks.

    /// <summary>Which cut-scene the skip button acts on: 0 and 1 lead in, 2 is the end.</summary>
    public int CutsceneID { get; private set; }

    /// <summary>Holds the cut-scene while somebody speaks.</summary>
    public void CutscenePlay(int id)
    {
        _speaking = CutsceneID;
        baseCutsceneManager.PlayDialogInTheCutsceneNew(id);
    }

    /// <summary>What is said next without a pause, unless the player has skipped the cut-scene.</summary>
    public void GoOnWith(int id)
    {
        if (CutsceneID == _speaking)
            CutscenePlay(id);
    }

    /// <summary>The ladle stops.</summary>
    public void Stopfewsec()
    {
        Animator kitchen = baseCutsceneManager.CutsceneAnimator![Kitchen];
        kitchen.Speed = 0;
        Later(LadleSeconds, () => kitchen.Speed = 1);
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

    /// <summary>The first ran to its end.</summary>
    public void BG1FirstCutscneHasEnded()
    {
        ShowKitchen();
        SaveFlag("IsOldCutscneHasEnded0");
    }

    /// <summary>So did the second.</summary>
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
            ShowKitchen(); // Older games remembered this when only the first had ended.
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

    /// <summary>Bisk tells what she wants before she talks.</summary>
    private void SayWelcome() => baseCutsceneManager.PlayDialogueNew(Welcome);

    private void PlayMusic() => BaseLevelManager.BGAudioManagers[0].audioSource!.IsOn = true;
}
