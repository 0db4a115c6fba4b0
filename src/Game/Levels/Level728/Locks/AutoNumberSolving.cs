using Engine;

namespace Quor_Common.Quor_Level_728;

/// <summary>A row of pictures. A touch changes each to its next one, and the lock opens when all are right.</summary>
public sealed class AutoNumberSolving : LevelPuzzle
{
    public AudioManager? audioManager;
    [Flag(FlagUse.Written)] public string saveString = "";

    /// <summary>Its wires are connected.</summary>
    public bool iswiredragged;
    public SolvingManager solvingManager = null!;
    public ImageGroup[] imageGroups = [];

    /// <summary>One for each group.</summary>
    public Button[] buttons = [];

    protected internal override PuzzleHost? Host => solvingManager;
    protected override string SolvedFlag => saveString;

    public void OnButtonClicked(int groupIndex)
    {
        if (!CanPress)
            return;
        audioManager?.StartPlayingAudio(0);
        ImageGroup group = imageGroups[groupIndex];
        group.Show((group.currentIndex + 1) % group.images.Length);
        if (Array.TrueForAll(imageGroups, static group => group.currentIndex == group.winIndex))
            Solve();
    }

    protected override void Prepare()
    {
        for (int i = 0; i < buttons.Length; i++)
        {
            int group = i;
            buttons[i].AddUse(() => CanPress, () => OnButtonClicked(group));
        }

        SetInitialState();
    }

    protected override void SetInitialState()
    {
        foreach (ImageGroup group in imageGroups)
            group.Show(0);
    }

    protected override void SetSolvedState()
    {
        foreach (ImageGroup group in imageGroups)
            group.Show(group.winIndex);
    }

    /// <summary>What it opens is celebration enough.</summary>
    protected override void NotifyHost() => solvingManager.SolvingAfterAnimationCompletion();

    /// <summary>Only who has seen what it should say can try.</summary>
    private bool CanPress => iswiredragged && solvingManager.CanShowSolvingCanvas && IsTouchable;
}

/// <summary>The pictures of one place, of which one is shown.</summary>
public sealed class ImageGroup
{
    public Node[] images = [];
    public int winIndex;

    public int currentIndex { get; private set; }

    internal void Show(int index)
    {
        currentIndex = index;
        for (int i = 0; i < images.Length; i++)
            images[i].IsOn = i == index;
    }
}
