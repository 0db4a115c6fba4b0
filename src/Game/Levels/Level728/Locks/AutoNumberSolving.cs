using Engine;

namespace Quor_Common.Quor_Level_728;

/// <summary>
/// A lock with several places, each of which shows one picture of a set. A tap on a place shows its next picture. Solved when all places show the right one.
/// </summary>
public sealed class AutoNumberSolving : LevelPuzzle
{
    /// <summary>Plays sounds by their index. 0: a picture changes.</summary>
    public AudioManager? audioManager;
    [Flag(FlagUse.Written)]
    public string saveString = "";

    /// <summary>Has to be true, or the lock doesn't react to taps. Set by the scene.</summary>
    public bool iswiredragged;

    /// <summary>The frame round the lock, with its buttons for help.</summary>
    public SolvingManager solvingManager = null!;

    /// <summary>The places of the lock, each with the pictures that it can show.</summary>
    public ImageGroup[] imageGroups = [];

    /// <summary>A button for each of <see cref="imageGroups"/>, in the same order. A tap shows the next picture there.</summary>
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

    /// <summary>Tells the frame round the lock that it is solved, without a celebration: the player sees at once what the lock has opened.</summary>
    protected override void NotifyHost() => solvingManager.SolvingAfterAnimationCompletion();

    /// <summary>Whether taps change the pictures. They only do once the player has seen the clue.</summary>
    private bool CanPress => iswiredragged && solvingManager.CanShowSolvingCanvas && IsTouchable;
}

/// <summary>A place of a lock (<see cref="AutoNumberSolving"/>), with the pictures that it can show.</summary>
public sealed class ImageGroup
{
    public Node[] images = [];

    /// <summary>The right picture, as an index in <see cref="images"/>.</summary>
    public int winIndex;

    /// <summary>The picture that is shown, as an index in <see cref="images"/>.</summary>
    public int currentIndex { get; private set; }

    internal void Show(int index)
    {
        currentIndex = index;
        for (int i = 0; i < images.Length; i++)
            images[i].IsOn = i == index;
    }
}
