using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// Plays a level's dialogues, in its cut-scenes or on their own. Scenes write them as a play, see <see cref="DialogueReader"/>.
/// How lines follow each other is in BaseCutsceneManager.Lines.cs.
/// </summary>
public sealed partial class BaseCutsceneManager : LevelPart, IDialogue
{
    // The cut-scenes: what covers the level meanwhile, and what moves them.
    public Node[] CutsceneBlockCanvas = [];
    public Animator[]? CutsceneAnimator = [];

    /// <summary>How the keys of lines begin that have none.</summary>
    public string Firsttext = "Quor_L311_Dia_";

    /// <summary>All lines of the level, one dialogue after the other.</summary>
    [TextKey] public string[] Texts = [];

    // The people, by their numbers.
    [TextKey] public string[] CharacterTexts = [];
    public Node[] CharactersImage = [];

    /// <summary>A dialogue for each time that somebody speaks.</summary>
    [ReadBy(typeof(DialogueReader))] public List<OrderToPlay> OrderID = [];

    // The panel.
    public Node? DialoguePanel;
    public LocalizeText? CharName;
    public LocalizeText? Dialog;
    public Button? NextButton;
    public Button? PreviousButton;
    public Button? CloseButton;
    public Button? SkipButton;

    /// <summary>The player leads through the lines; otherwise each lasts as long as its recording.</summary>
    public bool IsNoVoiceover;

    /// <summary>The line shown now, counted through the whole level. Stays where a dialogue was left.</summary>
    public int CurrentCount;

    /// <summary>Its place in the dialogue.</summary>
    public int LocalAllocate;

    /// <summary>The dialogue that plays, or was the last.</summary>
    public int UpdatedCurrentValue;

    /// <summary>The dialogue belongs to a cut-scene, which waits for it.</summary>
    public bool IsPlayingCutscene;

    /// <summary>People talk in a room, and no cut-scene waits for them.</summary>
    public bool IsTalking => _isRunning && !IsPlayingCutscene && DialoguePanel is { IsShown: true };

    /// <summary>How the speaker feels.</summary>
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

    /// <summary>Begins with the dialogue's own first line.</summary>
    public void PlayDialogueNew(int ID) => Start(ID, CurrentIDFinder(ID), false, IsNoVoiceover);

    public void PlayDialogInTheCutsceneNew(int ID) => Start(ID, CurrentIDFinder(ID), true, IsNoVoiceover);

    /// <summary>The number of a dialogue's first line; that of all lines if it has none.</summary>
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

    /// <summary>What a touch beside the buttons means: the next line, or the end.</summary>
    public void Continue()
    {
        if (NextButton is { Node.IsShown: true })
            NextButton.Click();
        else
            CloseButton?.Click();
    }

    /// <summary>Ends a dialogue, wherever it is.</summary>
    public void SkipDialogIntheConversation()
    {
        StopRoutines();
        End(true);
    }

    /// <summary>Ends the level.</summary>
    public void GameEndFunc() => BaseLevelManager.OnLevelCompleted?.Invoke();

    /// <summary>Shows a cut-scene and lets it run.</summary>
    public void TurnonCutsceneBlockCanvas(int ID)
    {
        foreach (Node canvas in CutsceneBlockCanvas)
            canvas.Hide();
        CutsceneBlockCanvas.ElementAtOrDefault(ID)?.Show();
        CutsceneAnimator?.ElementAtOrDefault(ID)?.Speed = 1;
    }

    /// <param name="ActiveId">0 holds the cut-scene that is shown, 1 lets it run.</param>
    public void CheckCurrentCutsceneActive(int ActiveId)
    {
        for (int i = 0; i < Math.Min(CutsceneBlockCanvas.Length, CutsceneAnimator?.Length ?? 0); i++)
        {
            if (CutsceneBlockCanvas[i].IsShown)
                CutsceneAnimator![i].Speed = ActiveId;
        }
    }

    public void CutsceneContinue() => CheckCurrentCutsceneActive(1);

    /// <summary>Gives keys to the lines that have none.</summary>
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
            bust.Load(); // Or the first word would come with a hitch.
    }

    protected override void Started()
    {
        CloseButton?.OnClick.Add(SkipDialogIntheConversation);
        SkipButton?.OnClick.Add(SkipDialogIntheConversation);
        NextButton?.OnClick.Add(() => NextandPreviousButton(Current?.OrderOfValueToPlay ?? [], true));
        PreviousButton?.OnClick.Add(() => NextandPreviousButton(Current?.OrderOfValueToPlay ?? [], false));
    }

    /// <summary>A dialogue: who says each of its lines.</summary>
    public sealed class OrderToPlay
    {
        public string Name = "";

        /// <summary>For each line the number of its speaker.</summary>
        public int[] OrderOfValueToPlay = [];

        /// <summary>For each line how its speaker feels; empty for calm.</summary>
        public string[] Moods = [];

        // What the level remembers when it has begun, and when it is over.
        [Flag(FlagUse.Written)] public string StartingSave = "";
        [Flag(FlagUse.Written)] public string EndingSave = "";
        public bool HasCompleteEvent;
        public SceneEvent OnComplete = new();
    }
}
