namespace Quor_Common;

public sealed partial class BaseCutsceneManager
{
    /// <summary>
    /// Plays a dialogue with the texts from <see cref="CurrentCount"/> on, which the caller has to set. <see cref="PlayDialogueNew"/> finds the right texts
    /// itself.
    /// </summary>
    public void PlayDialog(int ID) => Start(ID, CurrentCount, false, IsNoVoiceover);

    /// <summary>Does the same as <see cref="PlayDialog(int)"/>, while the cut-scene that is shown stands still.</summary>
    public void PlayDialogInTheCutscene(int ID) => Start(ID, CurrentCount, true, IsNoVoiceover);

    /// <summary>Plays a dialogue whose lines follow each other by themselves, each as long as its recording.</summary>
    /// <param name="Changingcurrentcount">Index in <see cref="Texts"/> of its first line.</param>
    public void PlayDialog(int ID, int Changingcurrentcount) => Start(ID, Changingcurrentcount, false, false);

    /// <summary>Does the same as <see cref="PlayDialog(int, int)"/>, while the cut-scene that is shown stands still.</summary>
    /// <param name="ChangeCurrentCount">Index in <see cref="Texts"/> of the dialogue's first line.</param>
    public void PlayDialogInTheCutscene(int ID, int ChangeCurrentCount) => Start(ID, ChangeCurrentCount, true, false);

    public void OnFirstTextChanged() => OnTextsChanged();
}
