using Engine;

namespace Quor_Common;

/// <summary>One line after the other.</summary>
public sealed partial class BaseCutsceneManager
{
    private const int LongDialogue = 4; // Lines, from which on it can be skipped.
    internal const float UnspokenSeconds = 3; // For a line without a recording.

    private bool _isRunning;

    /// <summary>One step on or back.</summary>
    /// <param name="orderArray">The speakers of the dialogue's lines.</param>
    public void NextandPreviousButton(int[] orderArray, bool IsNext)
    {
        int step = IsNext ? 1 : -1;
        if ((uint)(LocalAllocate + step) >= (uint)orderArray.Length || CurrentCount + step < 0)
            return;
        LocalAllocate += step;
        CurrentCount += step;
        ShowLine(orderArray[LocalAllocate]);
        ShowButtons(orderArray.Length);
    }

    /// <summary>Shows the words of the present line.</summary>
    public void SetText() => Dialog?.LocalizationKey = Texts.ElementAtOrDefault(CurrentCount) ?? "";

    /// <summary>Plays the recording of the present line.</summary>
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

    public void SaveEndingInTheDialogue(int ID) => Save(OrderID.ElementAtOrDefault(ID)?.EndingSave);

    private void Start(int dialogue, int line, bool isInCutscene, bool isStepped)
    {
        if (OrderID.ElementAtOrDefault(dialogue) is not { OrderOfValueToPlay: { Length: > 0 } speakers } order)
        {
            Log.Write($"{Node} has no dialogue {dialogue}");
            return;
        }

        StopRoutines(); // Two dialogues at once would read each other's lines.
        _isRunning = true;
        UpdatedCurrentValue = dialogue;
        CurrentCount = line;
        LocalAllocate = 0;
        IsPlayingCutscene = isInCutscene;
        if (isInCutscene)
            CheckCurrentCutsceneActive(0);
        else
            Save(order.StartingSave);

        DialoguePanel?.Show();
        ShowLine(speakers[0]);
        ShowButtons(isStepped ? speakers.Length : 0);
        if (!isStepped)
            Run(DialogPlayCoroutine(speakers));
    }

    /// <summary>Each line lasts as long as its recording.</summary>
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

    private void End(bool goesOn)
    {
        LocalAllocate = 0;
        DialoguePanel?.Hide();
        AudioManager?.StopPlayingAudio();
        CloseButton?.Node.Hide();
        SkipButton?.Node.Hide();
        IsPlayingCutscene = false;
        if (goesOn)
            CutsceneContinue();
        if (!_isRunning)
            return; // Skipped twice, it ends once.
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

    /// <param name="lines">0 for a dialogue that runs by itself.</param>
    private void ShowButtons(int lines)
    {
        bool isLast = LocalAllocate >= lines - 1;
        NextButton?.Node.IsOn = !isLast;
        PreviousButton?.Node.IsOn = lines > 0 && LocalAllocate > 0;
        CloseButton?.Node.IsOn = lines > 0 && isLast;
        SkipButton?.Node.IsOn = lines >= LongDialogue && !isLast && !IsPlayingCutscene;
    }

    private void Save(string? flag)
    {
        if (!string.IsNullOrEmpty(flag))
            BaseLevelManager.AddCustomStringToSaveData(flag);
    }
}
