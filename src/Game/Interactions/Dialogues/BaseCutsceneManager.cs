using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// Plays the dialogues and cut-scenes of a level. A dialogue is shown in a panel, line by line, with the name of the speaker; the player leads through it with
/// buttons, unless its lines follow each other by themselves. A cut-scene that a dialogue belongs to stands still meanwhile. Scenes write dialogues like a
/// play; <see cref="DialogueReader"/> reads them.
/// </summary>
public sealed partial class BaseCutsceneManager : LevelPart, IDialogue
{
    /// <summary>For each cut-scene of the level, the object that covers the level while it plays. The index is the cut-scene's number.</summary>
    public Node[] CutsceneBlockCanvas = [];

    /// <summary>The animators that move the cut-scenes, in the order of <see cref="CutsceneBlockCanvas"/>.</summary>
    public Animator[]? CutsceneAnimator = [];

    /// <summary>
    /// How the key of a text begins if the scene leaves it empty in <see cref="Texts"/>. The text's index follows: the first key is <c>Quor_L311_Dia_0</c>.
    /// </summary>
    public string Firsttext = "Quor_L311_Dia_";

    /// <summary>
    /// Keys of the lines of all dialogues, one dialogue after the other. Each has as many lines as its <see cref="OrderToPlay.OrderOfValueToPlay"/>.
    /// </summary>
    [TextKey]
    public string[] Texts = [];

    /// <summary>Keys of the speakers' names. Dialogues refer to speakers by their index here.</summary>
    [TextKey]
    public string[] CharacterTexts = [];

    /// <summary>
    /// For each speaker, the object that is shown while they speak, in the order of <see cref="CharacterTexts"/>. It can be an empty mark by which a
    /// <see cref="DialogueStage"/> knows the speaker.
    /// </summary>
    public Node[] CharactersImage = [];

    /// <summary>The dialogues. Other members refer to a dialogue by its index here.</summary>
    [ReadBy(typeof(DialogueReader))]
    public List<OrderToPlay> OrderID = [];

    // The panel with the current line and its buttons.
    public Node? DialoguePanel;
    public LocalizeText? CharName;
    public LocalizeText? Dialog;
    public Button? NextButton;
    public Button? PreviousButton;
    public Button? CloseButton;
    public Button? SkipButton;

    /// <summary>True: the player leads through the lines with buttons. False: each line lasts as long as its recording.</summary>
    public bool IsNoVoiceover;

    /// <summary>
    /// Index in <see cref="Texts"/> of the line that is shown, or was shown last. After a dialogue that has run to its end by itself, that of the next line.
    /// </summary>
    public int CurrentCount;

    /// <summary>Index of the shown line within its dialogue. Back to 0 when the dialogue ends and <see cref="DialoguePanel"/> is hidden.</summary>
    public int LocalAllocate;

    /// <summary>Index in <see cref="OrderID"/> of the dialogue that is playing or was played last. It is 0, too, if none was played yet.</summary>
    public int UpdatedCurrentValue;

    /// <summary>
    /// Whether the current dialogue belongs to a cut-scene, which stands still until the dialogue ends. False while a cut-scene runs without one.
    /// </summary>
    public bool IsPlayingCutscene { get; set; }

    /// <summary>Whether a dialogue is playing that belongs to no cut-scene.</summary>
    public bool IsTalking => _isRunning && !IsPlayingCutscene && DialoguePanel is { IsShown: true };

    public string Mood => Current?.Moods.ElementAtOrDefault(LocalAllocate) ?? "";

    public Node? NextSpeaker
    {
        get
        {
            int[] speakers = Current?.OrderOfValueToPlay ?? [];
            int next = Array.FindIndex(speakers, LocalAllocate, speaker => speaker != speakers[LocalAllocate]);
            return next < 0 ? null : CharactersImage.ElementAtOrDefault(speakers[next]);
        }
    }

    private OrderToPlay? Current => OrderID.ElementAtOrDefault(UpdatedCurrentValue);

    /// <summary>Plays a dialogue. One that is still playing is broken off: its end isn't saved or reported.</summary>
    /// <param name="ID">Index of the dialogue in <see cref="OrderID"/>.</param>
    public void PlayDialogueNew(int ID) => Start(ID, CurrentIDFinder(ID), false, IsNoVoiceover);

    /// <summary>Plays a dialogue, as <see cref="PlayDialogueNew"/> does, but the cut-scene that is shown stands still until the dialogue has ended.</summary>
    /// <param name="ID">Index of the dialogue in <see cref="OrderID"/>.</param>
    public void PlayDialogInTheCutsceneNew(int ID) => Start(ID, CurrentIDFinder(ID), true, IsNoVoiceover);

    /// <summary>
    /// Lets the cut-scene that is shown stand still until the player has read the dialogue that is playing. Does nothing if none is. For the end of cut-scenes
    /// that go on during a dialogue.
    /// </summary>
    public void WaitForDialogue()
    {
        if (!_isRunning)
            return;
        IsPlayingCutscene = true;
        CheckCurrentCutsceneActive(0);
    }

    /// <summary>Returns the index in <see cref="Texts"/> of a dialogue's first line. For a dialogue without lines, returns the number of all lines.</summary>
    /// <param name="idx">Index of the dialogue in <see cref="OrderID"/>.</param>
    public int CurrentIDFinder(int idx)
    {
        int lines = 0;
        for (int i = 0; i < OrderID.Count; i++)
        {
            if (i == idx && OrderID[i].OrderOfValueToPlay.Length > 0)
                break;
            lines += OrderID[i].OrderOfValueToPlay.Length;
        }

        return lines;
    }

    public void Continue()
    {
        if (NextButton is { Node.IsShown: true })
            NextButton.Click();
        else
            CloseButton?.Click();
    }

    /// <summary>
    /// Ends the current dialogue, whichever line is shown. Its end is saved and reported, as if the player had read all lines. A cut-scene that stands still
    /// goes on, even if no dialogue was playing.
    /// </summary>
    public void SkipDialogIntheConversation()
    {
        StopRoutines();
        End(true);
    }

    /// <summary>Ends the level as completed.</summary>
    public void GameEndFunc() => BaseLevelManager.OnLevelCompleted?.Invoke();

    /// <summary>Shows a cut-scene, hides all others, and lets it run.</summary>
    /// <param name="ID">Index of the cut-scene in <see cref="CutsceneBlockCanvas"/>.</param>
    public void TurnonCutsceneBlockCanvas(int ID)
    {
        foreach (Node canvas in CutsceneBlockCanvas)
            canvas.Hide();
        CutsceneBlockCanvas.ElementAtOrDefault(ID)?.Show();
        CutsceneAnimator?.ElementAtOrDefault(ID)?.Speed = 1;
    }

    /// <summary>Pauses the cut-scene that is shown, or lets it go on.</summary>
    /// <param name="ActiveId">0 to pause it, 1 to let it go on.</param>
    public void CheckCurrentCutsceneActive(int ActiveId)
    {
        for (int i = 0; i < Math.Min(CutsceneBlockCanvas.Length, CutsceneAnimator?.Length ?? 0); i++)
        {
            if (CutsceneBlockCanvas[i].IsShown)
                CutsceneAnimator![i].Speed = ActiveId;
        }
    }

    public void CutsceneContinue() => CheckCurrentCutsceneActive(1);

    /// <summary>
    /// Fills in the keys that are empty in <see cref="Texts"/>: <see cref="Firsttext"/> followed by the text's index, from 0. Called when the level starts.
    /// </summary>
    public void OnTextsChanged()
    {
        for (int i = 0; i < Texts.Length; i++)
        {
            if (string.IsNullOrEmpty(Texts[i]))
                Texts[i] = $"{Firsttext}{i}";
        }
    }

    protected override void Created()
    {
        CloseButton?.Node.Hide();
        OnTextsChanged();
        foreach (Bust bust in DialoguePanel?.FindAll<Bust>() ?? [])
            bust.Load(); // If the pictures were only read when a person appears, the game would stutter then.
    }

    protected override void Started()
    {
        CloseButton?.OnClick.Add(SkipDialogIntheConversation);
        SkipButton?.OnClick.Add(SkipDialogIntheConversation);
        NextButton?.OnClick.Add(() => NextandPreviousButton(Current?.OrderOfValueToPlay ?? [], true));
        PreviousButton?.OnClick.Add(() => NextandPreviousButton(Current?.OrderOfValueToPlay ?? [], false));
    }

    /// <summary>A dialogue: who says each of its lines, and what happens when it begins and ends. The lines themselves are in <see cref="Texts"/>.</summary>
    public sealed class OrderToPlay
    {
        public string Name = "";

        /// <summary>For each line, the index of its speaker in <see cref="CharacterTexts"/>.</summary>
        public int[] OrderOfValueToPlay = [];

        /// <summary>
        /// For each line, how its speaker feels: <c>calm</c>, <c>glad</c>, <c>sad</c>, <c>cross</c> or <c>startled</c>. An empty text means calm, too.
        /// </summary>
        public string[] Moods = [];

        /// <summary>Flag that is saved when the dialogue begins; empty to save none. Isn't saved if the dialogue belongs to a cut-scene.</summary>
        [Flag(FlagUse.Written)]
        public string StartingSave = "";

        /// <summary>Flag that is saved when the dialogue ends; empty to save none.</summary>
        [Flag(FlagUse.Written)]
        public string EndingSave = "";

        /// <summary>Has no effect: <see cref="OnComplete"/> is raised in any case.</summary>
        public bool HasCompleteEvent;

        public SceneEvent OnComplete = new();
    }
}
