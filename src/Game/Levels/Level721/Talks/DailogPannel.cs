using Engine;
using Korb_Mirel;

namespace Quor_Common.Quor_Level_721;

/// <summary>
/// A dialogue of level 721, which begins when it is shown for the first time. The next line comes at a touch, or by itself at the end of the line's recording,
/// if there is one. What happens after the last line depends on <see cref="isOnlyDailog"/> and the three fields after it.
/// </summary>
public sealed class DailogPannel : Component, IDialogue
{
    // The following arrays have an element for each line. Scenes write them together as a play: see TalkReader.

    /// <summary>For each line, the text key of its words.</summary>
    [TextKey, ReadBy(typeof(TalkReader))]
    public string[] texts = [];

    /// <summary>For each line, the text key of the speaker's name.</summary>
    [TextKey]
    public string[] CharText = [];

    /// <summary>For each line, the object to show while it is spoken. By that, the <see cref="DialogueStage"/> knows who speaks.</summary>
    public Node[] charObj = [];

    /// <summary>For each line, whether the speaker is only heard, not seen.</summary>
    public bool[] isNarator = [];

    /// <summary>For each line, how the speaker feels: calm, glad, sad, cross or startled. Empty for calm.</summary>
    public string[] Moods = [];

    /// <summary>Shows the words of the present line.</summary>
    public LocalizeText Dialog = null!;

    /// <summary>Shows the name of the present speaker.</summary>
    public LocalizeText CharName = null!;
    public Node DialoguePanel = null!;

    /// <summary>The tip of the speech panel, which points to the speaker. Hidden while the speaker is only heard.</summary>
    public Node? frame;

    /// <summary>The object that is hidden at the end of the dialogue.</summary>
    public Node dia = null!;

    public Button? NextButton;

    /// <summary>Ends the dialogue. Takes the place of <see cref="NextButton"/> at the last line. A dialogue with a single line has neither.</summary>
    public Button? skipB;

    /// <summary>Ends the dialogue before its last line. Hidden in the cut-scene that ends the level, which has a skip button of its own.</summary>
    public Button? SkipButton;

    /// <summary>The recordings of the lines, in their order. Null if there are none.</summary>
    public AudioManager? audioManager;

    /// <summary>The cut-scene that stands still during the dialogue, if <see cref="inSceneDai"/> is true.</summary>
    public Animator? animator;

    public LevelManager_721 LevelManager = null!;

    /// <summary>
    /// True if this dialogue belongs to a cut-scene or follows one. One of the three fields below is true then, and says what happens afterwards. False for the
    /// dialogue in the gallery, after which only a flag is saved.
    /// </summary>
    public bool isOnlyDailog;

    /// <summary>Whether this dialogue interrupts a cut-scene, which goes on afterwards.</summary>
    public bool inSceneDai;

    /// <summary>Whether this is the opening dialogue, after which the first task is shown.</summary>
    public bool isStartingDailog;

    /// <summary>Whether this is the last dialogue, after which the level ends.</summary>
    public bool isSecond;

    private bool _isLineSkipped, _isOver;

    /// <summary>Index of the line that is shown now, in <see cref="texts"/>.</summary>
    public int CurrentCount { get; private set; }

    public bool ContinuesByItself => RecordedSeconds != null;

    public string Mood => Moods.ElementAtOrDefault(CurrentCount) ?? "";

    private bool IsLast => CurrentCount == CharText.Length - 1;

    /// <summary>Length of the present line's recording; null if there is none.</summary>
    private double? RecordedSeconds => audioManager?.AudioClips.ElementAtOrDefault(CurrentCount)?.Seconds;

    /// <summary>Begins the dialogue with its first line, contrary to what the name says. <see cref="Continue"/> shows the next line.</summary>
    public void Next()
    {
        DialoguePanel.Show();
        if (CharText.Length > 0)
            Run(Speak());
    }

    /// <summary>Shows the next line, or ends the dialogue after the last one.</summary>
    public void Continue()
    {
        if (IsLast)
            SkipBtn();
        else
            _isLineSkipped = true;
    }

    /// <summary>Ends the dialogue, even if not all lines were shown.</summary>
    public void SkipBtn() => End();

    protected override void Started()
    {
        NextButton?.OnClick.Add(Continue);
        skipB?.OnClick.Add(Continue);
        skipB?.Node.Hide();
        SkipButton?.OnClick.Add(SkipBtn);
        if (isOnlyDailog && inSceneDai)
            animator?.Speed = 0;
        Next();
    }

    private IEnumerator<Wait?> Speak()
    {
        for (CurrentCount = 0; CurrentCount < CharText.Length; CurrentCount++)
        {
            ShowLine();
            if (CurrentCount > 0 && !_isLineSkipped)
                Node.Find<LateTouches>()?.TakeFor(LateTouches.ReactionSeconds); // The line has appeared by itself.
            _isLineSkipped = false;
            double time = 0;
            while (!_isLineSkipped && !(time >= RecordedSeconds))
            {
                yield return null;
                if (!LevelManager.BaseLevelManager.IsCovered) // The line stays while the menu, the store or a dialog covers it, or the player would miss it.
                    time += Time.Delta;
            }

            if (IsLast)
                break;
        }

        End();
    }

    private void ShowLine()
    {
        foreach (Node speaker in charObj)
            speaker.Hide();
        charObj.ElementAtOrDefault(CurrentCount)?.Show();
        frame?.IsOn = !isNarator.ElementAtOrDefault(CurrentCount);
        CharName.LocalizationKey = CharText[CurrentCount];
        Dialog.LocalizationKey = texts[CurrentCount];
        audioManager?.StopPlayingAudio();
        audioManager?.StartPlayingAudio(CurrentCount);
        NextButton?.Node.IsOn = !IsLast;
        skipB?.Node.IsOn = IsLast && CurrentCount > 0;
        SkipButton?.Node.IsOn = !IsLast && !inSceneDai && !isSecond;
    }

    private void End()
    {
        if (_isOver)
            return;
        _isOver = true;
        BaseLevelManager level = LevelManager.BaseLevelManager;
        dia.Hide();
        if (isOnlyDailog && inSceneDai)
        {
            animator?.Speed = 1;
        }
        else if (isOnlyDailog && isStartingDailog)
        {
            level.TaskManager?.JustShowTask();
            level.AddCustomStringToSaveData("Game0");
        }
        else if (isOnlyDailog && isSecond)
        {
            LevelManager.EndLevel();
        }
        else
        {
            level.AddCustomStringToSaveData("BG2Enter");
        }
    }
}
