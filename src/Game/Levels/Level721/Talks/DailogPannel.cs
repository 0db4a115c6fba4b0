using Engine;
using Korb_Mirel;

namespace Quor_Common.Quor_Level_721;

/// <summary>
/// A dialogue that begins when it is shown. A line that was recorded lasts as long as its recording, if nobody goes on before; any other waits for a touch.
/// What comes after the last line depends on its four switches.
/// </summary>
public sealed class DailogPannel : Component, IDialogue
{
    private const float Glance = 0.5f; // A touch that was meant for the line before.

    // For each line: its words, who says it and how; whose mark is shown; and whether that is a voice without a picture.
    [TextKey, ReadBy(typeof(TalkReader))] public string[] texts = [];
    [TextKey] public string[] CharText = [];
    public Node[] charObj = [];
    public bool[] isNarator = [];
    public string[] Moods = [];

    public LocalizeText Dialog = null!;
    public LocalizeText CharName = null!;
    public Node DialoguePanel = null!;

    /// <summary>Points at whoever speaks and can be seen.</summary>
    public Node? frame;

    /// <summary>All that belongs to this dialogue.</summary>
    public Node dia = null!;

    public Button? NextButton;

    /// <summary>Comes with the last line.</summary>
    public Button? skipB;

    /// <summary>Recordings, if there are any.</summary>
    public AudioManager? audioManager;

    /// <summary>What waits while people talk.</summary>
    public Animator? animator;

    public LevelManager_721 LevelManager = null!;

    /// <summary>It belongs to the story's frame, not to a room.</summary>
    public bool isOnlyDailog;

    /// <summary>A cut-scene waits for its end.</summary>
    public bool inSceneDai;

    /// <summary>Before the first task.</summary>
    public bool isStartingDailog;

    /// <summary>The level ends with it.</summary>
    public bool isSecond;

    private bool _isHurried, _isOver;
    private float _shown; // Seconds, since a line came without a touch.

    public int CurrentCount { get; private set; }

    public bool ContinuesByItself => RecordedSeconds != null;

    public string Mood => Moods.ElementAtOrDefault(CurrentCount) ?? "";

    private bool IsLast => CurrentCount == CharText.Length - 1;

    private double? RecordedSeconds => audioManager?.AudioClips.ElementAtOrDefault(CurrentCount)?.Seconds;

    public void Next()
    {
        DialoguePanel.Show();
        if (CharText.Length > 0)
            Run(Speak());
    }

    public void Continue()
    {
        if (_shown < Glance)
            return;
        if (IsLast)
            SkipBtn();
        else
            _isHurried = true;
    }

    public void SkipBtn() => End();

    protected override void Started()
    {
        NextButton?.OnClick.Add(Continue);
        skipB?.OnClick.Add(Continue);
        skipB?.Node.Hide();
        if (isOnlyDailog && inSceneDai)
            animator?.Speed = 0;
        Next();
    }

    private IEnumerator<Wait?> Speak()
    {
        for (CurrentCount = 0; CurrentCount < CharText.Length; CurrentCount++)
        {
            ShowLine();
            _shown = CurrentCount == 0 || _isHurried ? Glance : 0;
            _isHurried = false;
            for (double time = 0; !_isHurried && !(time >= RecordedSeconds); _shown += Time.Delta)
            {
                yield return null;
                if (!PopUpPage.isPopuP) // Nobody listens under a question.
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
