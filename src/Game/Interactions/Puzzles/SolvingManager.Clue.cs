using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// What the player has to see elsewhere before the puzzle can be played. A clue that was seen lies beside the puzzle: a touch on the shell
/// shows the oyster's picture of it, so nobody has to walk back and forth.
/// </summary>
public sealed partial class SolvingManager
{
    /// <summary>The view in which the clue is seen. Without one, there is no shell.</summary>
    public Node? Clue;

    // What of the view is in the picture.
    public Vector2 ClueAt;
    public float ClueWidth = 12.5f;

    public Node? ClueShell;

    /// <summary>The player has seen what it is about, now or at an earlier visit. For what says that the clue is missing, and for puzzles that wait for it.</summary>
    public SceneEvent OnUnlocked = new();

    /// <summary>Remembers that its clue was seen.</summary>
    [Flag(FlagUse.Written)] public string ClueFlag = "";

    /// <summary>
    /// For a clue that can be read from the room: remembers that the player has also looked at it closely. The shell comes only then, or it would
    /// tell what belongs to the puzzle.
    /// </summary>
    [Flag(FlagUse.Written)] public string LookFlag = "";

    private bool _hasLooked;

    private bool IsUnlocked => Wheels is { } wheels ? wheels.IsAllCluesViewed : CanShowSolvingCanvas;

    /// <summary>The player has seen what it is about.</summary>
    public void Unlock()
    {
        CanShowSolvingCanvas = true;
        Wheels?.ClueViewed(0);
        SaveFlag(ClueFlag);
        OnUnlocked.Raise();
        ShowClueShell();
    }

    /// <summary>The player looks closely at a clue that could be read from the room.</summary>
    public void LookAtClue()
    {
        _hasLooked = true;
        SaveFlag(LookFlag);
        Unlock();
    }

    public void ShowClue()
    {
        if (Clue != null)
            Pages?.ShowPictureOf(Clue, ClueAt, ClueWidth);
    }

    private void ReturnClue(IReadOnlySet<string> saved)
    {
        _hasLooked = saved.Contains(LookFlag);
        if (saved.Contains(ClueFlag))
            Unlock();
    }

    private void ShowClueShell() =>
        ClueShell?.IsOn = Clue != null && IsUnlocked && !IsOver && Wheels is not { IsCompleted: true } && (LookFlag == "" || _hasLooked);
}
