using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>Two cut-scenes lead in, a third one ends the level. All can be skipped with one button.</summary>
public sealed partial class LevelManager_716
{
    private const int Arrival = 0, Kitchen = 1;
    private const int Welcome = 10;

    public Node SkipBTNA = null!;
    public BaseCutsceneManager baseCutsceneManager = null!;

    /// <summary>Which cut-scene the skip button acts on: 0 and 1 lead in, 2 is the end.</summary>
    public int CutsceneID { get; private set; }

    public void SkipCut()
    {
        switch (CutsceneID)
        {
            case 0:
                ShowKitchen();
                baseCutsceneManager.SkipDialogIntheConversation();
                Remember("IsOldCutscneHasEnded0");
                break;
            case 1:
                Remember("IsFirstCutscneHasEnded1");
                EndIntro();
                baseCutsceneManager.SkipDialogIntheConversation();
                SayWelcome();
                break;
            case 2 when IsEnding:
                Remember("IsFinaOne");
                EndLevel();
                break;
        }
    }

    /// <summary>The first ran to its end.</summary>
    internal void EndFirstCutscene()
    {
        ShowKitchen();
        Remember("IsFirstCutscneHasEnded1");
    }

    internal void EndSecondCutscene()
    {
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
