namespace Quor_Common;

public sealed partial class BaseCutsceneManager
{
    /// <summary>Goes on with the next line.</summary>
    public void PlayDialog(int ID) => Start(ID, CurrentCount, false, IsNoVoiceover);

    public void PlayDialogInTheCutscene(int ID) => Start(ID, CurrentCount, true, IsNoVoiceover);

    /// <summary>Lets its recordings lead.</summary>
    public void PlayDialog(int ID, int Changingcurrentcount) => Start(ID, Changingcurrentcount, false, false);

    public void PlayDialogInTheCutscene(int ID, int ChangeCurrentCount) => Start(ID, ChangeCurrentCount, true, false);

    public void OnFirstTextChanged() => OnTextsChanged();
}
