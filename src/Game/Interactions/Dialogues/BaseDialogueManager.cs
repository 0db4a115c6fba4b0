using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>A panel that plays one of several dialogues, each with its own people and recordings.</summary>
public sealed class BaseDialogueManager : Component
{
    /// <summary>Lines last as long as their recordings; otherwise the player leads through them.</summary>
    public bool isAudioRequired;
    public Node? dialoguePanel;
    public Button? skipBtn;
    public Button? closeBtn;
    public Button? previousDialogueBtn;
    public Button? nextDialogueBtn;
    public LocalizeText? charNameText;
    public LocalizeText? dialogueText;
    public bool started;

    /// <summary>Which dialogue.</summary>
    public int currentCount;
    public AudioManager? audioManager;
    public List<DialogueTemplate> dialogueList = [];

    /// <summary>What the level remembers of each dialogue.</summary>
    public List<SaveData> saveData = [];
    public BaseLevelManager? baseLevelManager;

    private DialogueTemplate Dialogue => dialogueList[currentCount];
    private int LastLine => Dialogue.DialogueText.Count - 1;

    public void PlayDialogue(int index)
    {
        if (started)
            return; // The one that runs must end as itself.
        currentCount = index;
        EnableDialogue();
    }

    public void ActivatePanel() => EnableDialogue();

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

    /// <summary>Ends the dialogue.</summary>
    public void Skip() => End(true);

    /// <summary>Ends it without telling anybody.</summary>
    public void SkipToEnd() => End(false);

    public void DisableDialogue()
    {
        audioManager?.StopPlayingAudio();
        dialoguePanel?.Hide();
    }

    /// <summary>Finds what the scene hasn't named, by its place in the panel.</summary>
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
        if (!started || (uint)(Dialogue.CurrentCount + step) > (uint)LastLine)
            return;
        Dialogue.CurrentCount += step;
        UpdateDialogueButtonVisibility();
        DisplayCurrentDialogueSegment();
    }

    private void End(bool tells)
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
        if (tells && ended.canUseEvent)
            ended.onTextCompleted.Raise(); // Last: it may start the next one.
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
            yield return Wait.Seconds((float)(Dialogue.dialogueAudios.ElementAtOrDefault(Dialogue.CurrentCount)?.Seconds ?? BaseCutsceneManager.UnspokenSeconds));
            if (Dialogue.CurrentCount >= LastLine)
                break;
        }

        Skip();
    }

    public sealed class DialogueTemplate
    {
        public string name = "";
        public int CurrentCount;
        public List<Node?> characterImage = [];
        [TextKey] public List<string> characterNameText = [];
        [TextKey] public List<string> DialogueText = [];
        public List<SoundClip> dialogueAudios = [];

        /// <summary>A cut-scene that waits for the dialogue.</summary>
        public bool canUseAnimator;
        public Animator? cutsceneAnimator;
        public bool canUseEvent;
        public SceneEvent onTextStart = new();
        public SceneEvent onTextCompleted = new();
    }

    public sealed class SaveData
    {
        [Flag(FlagUse.Written)] public string startString = "";
        [Flag(FlagUse.Written)] public string endString = "";
    }
}
