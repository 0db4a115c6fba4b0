using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// Shows short dialogues in a small panel, mostly with no people on the screen: a remark of two or three lines beside the story. Long dialogues are played by a
/// <see cref="BaseCutsceneManager"/>.
/// </summary>
public sealed class BaseDialogueManager : Component
{
    /// <summary>True: each line is spoken, and lasts as long as its recording. False: the lines are silent, and the player pages through them.</summary>
    public bool isAudioRequired;
    public Node? dialoguePanel;
    public Button? skipBtn;
    public Button? closeBtn;
    public Button? previousDialogueBtn;
    public Button? nextDialogueBtn;
    public LocalizeText? charNameText;
    public LocalizeText? dialogueText;

    /// <summary>Whether a dialogue is playing.</summary>
    public bool started;

    /// <summary>
    /// Index in <see cref="dialogueList"/> of the dialogue that is playing, was played last, or is to be played by <see cref="EnableDialogue"/>.
    /// </summary>
    public int currentCount;
    public AudioManager? audioManager;
    public List<DialogueTemplate> dialogueList = [];

    /// <summary>For each dialogue in <see cref="dialogueList"/>, the flags that are saved when it begins and when it ends.</summary>
    public List<SaveData> saveData = [];
    public BaseLevelManager? baseLevelManager;

    private DialogueTemplate Dialogue => dialogueList[currentCount];
    private int LastLine => Dialogue.DialogueText.Count - 1;

    /// <summary>Plays a dialogue. Does nothing while another is playing.</summary>
    /// <param name="index">Index of the dialogue in <see cref="dialogueList"/>.</param>
    public void PlayDialogue(int index)
    {
        if (started)
            return; // currentCount must stay: the end of the other dialogue saves the flag that belongs to it.
        currentCount = index;
        EnableDialogue();
    }

    public void ActivatePanel() => EnableDialogue();

    /// <summary>Plays the dialogue with the index <see cref="currentCount"/>, which stays the same. Does nothing while a dialogue is playing.</summary>
    public void EnableDialogue()
    {
        if (started || dialogueList.ElementAtOrDefault(currentCount) is not { DialogueText.Count: > 0 })
            return;
        started = true;
        dialoguePanel?.Show();
        if (isAudioRequired)
            PlayDialogueWithAutoAudio();
        else
            PlayDialogueWithNextButton();
    }

    public void PlayDialogueWithAutoAudio()
    {
        Begin();
        closeBtn?.Node.Show();
        Run(PlayAudioClipsWithDelay());
    }

    public void PlayDialogueWithNextButton()
    {
        Begin();
        UpdateDialogueButtonVisibility();
    }

    public void PlayNextDialogueText() => Turn(1);

    public void PreviousDialogueText() => Turn(-1);

    public void UpdateDialogueButtonVisibility()
    {
        bool isLast = Dialogue.CurrentCount == LastLine;
        skipBtn?.Node.IsOn = !isLast;
        nextDialogueBtn?.Node.IsOn = !isLast;
        closeBtn?.Node.IsOn = isLast;
        previousDialogueBtn?.Node.IsOn = Dialogue.CurrentCount > 0;
    }

    public void DisplayCurrentDialogueSegment()
    {
        DisableAllCharacterImages();
        Dialogue.characterImage.ElementAtOrDefault(Dialogue.CurrentCount)?.Show();
        SetText();
    }

    public void SetText()
    {
        dialogueText?.LocalizationKey = Dialogue.DialogueText[Dialogue.CurrentCount];
        charNameText?.LocalizationKey = Dialogue.characterNameText.ElementAtOrDefault(Dialogue.CurrentCount) ?? "";
    }

    public void PlayAudio()
    {
        audioManager?.StopPlayingAudio();
        if (Dialogue.dialogueAudios.ElementAtOrDefault(Dialogue.CurrentCount) is not { } clip || audioManager?.audioSource is not { } source)
            return;
        source.Clip = clip;
        source.Play();
    }

    public void DisableAllCharacterImages()
    {
        foreach (Node? person in dialogueList.SelectMany(dialogue => dialogue.characterImage))
            person?.Hide();
    }

    /// <summary>Ends the dialogue, whichever line is shown. Its end is saved and reported, as if the player had read all lines.</summary>
    public void Skip() => End(true);

    /// <summary>Ends the dialogue and saves that, as <see cref="Skip"/> does, but doesn't raise its <see cref="DialogueTemplate.onTextCompleted"/>.</summary>
    public void SkipToEnd() => End(false);

    public void DisableDialogue()
    {
        audioManager?.StopPlayingAudio();
        dialoguePanel?.Hide();
    }

    /// <summary>
    /// Called when the level starts. Finds the buttons and labels that the scene hasn't set, by their order in the panel. Its first child must contain an
    /// object with the buttons for the previous and the next line and the text, then one with the name, and then the close button.
    /// </summary>
    public void SetupVariable()
    {
        if (dialoguePanel == null)
        {
            Log.Write("Dialogue Panel not assigned in Inspector!!!");
            return;
        }

        audioManager ??= Node.Get<AudioManager>();
        baseLevelManager ??= Scenes.Find<BaseLevelManager>(Node);
        Node? frame = dialoguePanel.Children.ElementAtOrDefault(0), lines = frame?.Children.ElementAtOrDefault(0);
        previousDialogueBtn ??= Part<Button>(lines, 0);
        nextDialogueBtn ??= Part<Button>(lines, 1);
        dialogueText ??= Part<LocalizeText>(lines, 2);
        charNameText ??= Part<LocalizeText>(frame?.Children.ElementAtOrDefault(1), 0);
        closeBtn ??= Part<Button>(frame, 2);
        if (skipBtn == null)
            Log.Write("You need to assigned to Skip Button Manualy");

        static T? Part<T>(Node? parent, int index) where T : Component => parent?.Children.ElementAtOrDefault(index)?.Get<T>();
    }

    protected override void Created() => SetupVariable();

    protected override void Started()
    {
        skipBtn?.OnClick.Add(Skip);
        closeBtn?.OnClick.Add(Skip);
        nextDialogueBtn?.OnClick.Add(PlayNextDialogueText);
        previousDialogueBtn?.OnClick.Add(PreviousDialogueText);
    }

    private void Begin()
    {
        Dialogue.CurrentCount = 0;
        if (Dialogue.canUseEvent)
            Dialogue.onTextStart.Raise();
        SaveFlag(saveData.ElementAtOrDefault(currentCount)?.startString);
        DisplayCurrentDialogueSegment();
        if (Dialogue.canUseAnimator)
            Dialogue.cutsceneAnimator?.Speed = 0;
    }

    private void Turn(int step)
    {
        int line = Dialogue.CurrentCount + step;
        if (!started || line < 0 || line > LastLine)
            return;
        Dialogue.CurrentCount = line;
        UpdateDialogueButtonVisibility();
        DisplayCurrentDialogueSegment();
    }

    private void End(bool raisesCompleted)
    {
        if (!started)
            return;
        StopRoutines();
        started = false;
        DialogueTemplate ended = Dialogue;
        SaveFlag(saveData.ElementAtOrDefault(currentCount)?.endString);
        if (ended.canUseAnimator)
            ended.cutsceneAnimator?.Speed = 1;
        DisableAllCharacterImages();
        DisableDialogue();
        if (raisesCompleted && ended.canUseEvent)
            ended.onTextCompleted.Raise(); // Raised last, because it may start another dialogue.
    }

    private void SaveFlag(string? flag)
    {
        if (!string.IsNullOrEmpty(flag))
            baseLevelManager?.AddCustomStringToSaveData(flag);
    }

    private IEnumerator<Wait?> PlayAudioClipsWithDelay()
    {
        for (; ; Dialogue.CurrentCount++)
        {
            DisplayCurrentDialogueSegment();
            PlayAudio();
            SoundClip? recording = Dialogue.dialogueAudios.ElementAtOrDefault(Dialogue.CurrentCount);
            yield return Wait.Seconds((float)(recording?.Seconds ?? BaseCutsceneManager.UnspokenSeconds));
            if (Dialogue.CurrentCount >= LastLine)
                break;
        }

        Skip();
    }

    /// <summary>
    /// A dialogue. Each list has an entry for each line. Only <see cref="DialogueText"/> must be complete: lines that are missing in another list have no
    /// picture, name or recording.
    /// </summary>
    public sealed class DialogueTemplate
    {
        public string name = "";

        /// <summary>Index of the line that is shown.</summary>
        public int CurrentCount;

        /// <summary>For each line, the object that shows its speaker; null if the speaker isn't shown.</summary>
        public List<Node?> characterImage = [];
        [TextKey]
        public List<string> characterNameText = [];
        [TextKey]
        public List<string> DialogueText = [];
        public List<SoundClip> dialogueAudios = [];

        /// <summary>Whether <see cref="cutsceneAnimator"/> stands still until the dialogue has ended.</summary>
        public bool canUseAnimator;
        public Animator? cutsceneAnimator;

        /// <summary>Whether <see cref="onTextStart"/> and <see cref="onTextCompleted"/> are raised. If not, what scenes bind to them has no effect.</summary>
        public bool canUseEvent;
        public SceneEvent onTextStart = new();
        public SceneEvent onTextCompleted = new();
    }

    /// <summary>The flags that are saved when a dialogue begins and when it ends. Empty to save none.</summary>
    public sealed class SaveData
    {
        [Flag(FlagUse.Written)]
        public string startString = "";
        [Flag(FlagUse.Written)]
        public string endString = "";
    }
}
