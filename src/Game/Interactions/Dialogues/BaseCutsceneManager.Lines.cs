// Leads through the lines of a dialogue, from its beginning to its end.
using Engine;

namespace Quor_Common;

public sealed partial class BaseCutsceneManager
{
    private const int MinLinesForSkip = 4; // Shorter dialogues have no skip button.
    internal const float UnspokenSeconds = 3; // How long a line without a recording stays, where lines follow each other by themselves.

    private bool _isRunning;

    /// <summary>Shows the next line of the dialogue, or the one before. Does nothing if there is none.</summary>
    /// <param name="orderArray">For each line of the dialogue, the index of its speaker: <see cref="OrderToPlay.OrderOfValueToPlay"/>.</param>
    public void NextandPreviousButton(int[] orderArray, bool IsNext)
    {
        int step = IsNext ? 1 : -1;
        int line = LocalAllocate + step;
        if (line < 0 || line >= orderArray.Length || CurrentCount + step < 0)
            return;
        LocalAllocate = line;
        CurrentCount += step;
        ShowLine(orderArray[LocalAllocate]);
        ShowButtons(orderArray.Length);
    }

    /// <summary>Shows the text of the current line.</summary>
    public void SetText() => Dialog?.LocalizationKey = Texts.ElementAtOrDefault(CurrentCount) ?? "";

    /// <summary>Plays the recording of the current line, and stops any other.</summary>
    public void PlayAudio()
    {
        AudioManager?.StopPlayingAudio();
        AudioManager?.StartPlayingAudio(CurrentCount);
    }

    public void DisableAllImages()
    {
        foreach (Node person in CharactersImage)
            person.Hide();
    }

    /// <summary>Saves the flag for the end of a dialogue, if it has one.</summary>
    /// <param name="ID">Index of the dialogue in <see cref="OrderID"/>.</param>
    public void SaveEndingInTheDialogue(int ID) => Save(OrderID.ElementAtOrDefault(ID)?.EndingSave);

    /// <summary>Starts a dialogue. One that is still playing is broken off: its end isn't saved or reported.</summary>
    /// <param name="dialogue">Index of the dialogue in <see cref="OrderID"/>.</param>
    /// <param name="firstText">Index in <see cref="Texts"/> of the dialogue's first line.</param>
    /// <param name="isInCutscene">Whether the cut-scene that is shown stands still until the dialogue ends.</param>
    /// <param name="isStepped">True: the player leads through the lines with buttons. False: each line lasts as long as its recording.</param>
    private void Start(int dialogue, int firstText, bool isInCutscene, bool isStepped)
    {
        if (OrderID.ElementAtOrDefault(dialogue) is not { OrderOfValueToPlay: { Length: > 0 } speakers } order)
        {
            Log.Write($"{Node} has no dialogue {dialogue}");
            return;
        }

        StopRoutines(); // Two dialogues at once would read each other's lines.
        _isRunning = true;
        UpdatedCurrentValue = dialogue;
        CurrentCount = firstText;
        LocalAllocate = 0;
        IsPlayingCutscene = isInCutscene;
        if (isInCutscene)
            CheckCurrentCutsceneActive(0);
        else
            Save(order.StartingSave);

        BaseLevelManager.AlphaTextManager?.HideUnlessNew(); // An older remark would cover a part of the dialogue.
        DialoguePanel?.Show();
        ShowLine(speakers[0]);
        ShowButtons(isStepped ? speakers.Length : 0);
        if (!isStepped)
            Run(DialogPlayCoroutine(speakers));
    }

    /// <summary>Shows the lines of the current dialogue, each as long as its recording lasts, and ends the dialogue.</summary>
    /// <param name="speakers">For each line, the index of its speaker in <see cref="CharacterTexts"/>.</param>
    private IEnumerator<Wait?> DialogPlayCoroutine(int[] speakers)
    {
        for (; LocalAllocate < speakers.Length; LocalAllocate++, CurrentCount++)
        {
            ShowLine(speakers[LocalAllocate]);
            if (LocalAllocate == speakers.Length - 1)
                CloseButton?.Node.Show();
            PlayAudio();
            yield return Wait.Seconds((float)(AudioManager?.AudioClips.ElementAtOrDefault(CurrentCount)?.Seconds ?? UnspokenSeconds));
        }

        End(IsPlayingCutscene);
    }

    /// <param name="resumesCutscene">Whether the cut-scene that was stopped for the dialogue goes on.</param>
    private void End(bool resumesCutscene)
    {
        LocalAllocate = 0;
        DialoguePanel?.Hide();
        AudioManager?.StopPlayingAudio();
        CloseButton?.Node.Hide();
        SkipButton?.Node.Hide();
        IsPlayingCutscene = false;
        if (resumesCutscene)
            CutsceneContinue();
        if (!_isRunning)
            return; // The dialogue has ended before, for example if the player pressed the skip button twice.
        _isRunning = false;
        SaveEndingInTheDialogue(UpdatedCurrentValue);
        Current?.OnComplete.Raise();
    }

    private void ShowLine(int speaker)
    {
        CharName?.LocalizationKey = CharacterTexts.ElementAtOrDefault(speaker) ?? "";
        DisableAllImages();
        CharactersImage.ElementAtOrDefault(speaker)?.Show();
        SetText();
    }

    /// <summary>Shows the buttons that can be used at the current line.</summary>
    /// <param name="lines">How many lines the dialogue has; 0 if it runs by itself and has no buttons.</param>
    private void ShowButtons(int lines)
    {
        bool isLast = LocalAllocate >= lines - 1;
        NextButton?.Node.IsOn = !isLast;
        PreviousButton?.Node.IsOn = lines > 0 && LocalAllocate > 0;
        CloseButton?.Node.IsOn = lines > 0 && isLast;
        SkipButton?.Node.IsOn = lines >= MinLinesForSkip && !isLast && !IsPlayingCutscene;
    }

    private void Save(string? flag)
    {
        if (!string.IsNullOrEmpty(flag))
            BaseLevelManager.AddCustomStringToSaveData(flag);
    }
}
