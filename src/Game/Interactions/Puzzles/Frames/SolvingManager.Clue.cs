// The clue: what the player has to see elsewhere in the level before the puzzle can be played. Afterwards, a button with a shell beside the puzzle shows a
// picture of the clue, so that the player needn't go back to it.
using System.Numerics;
using Engine;

namespace Quor_Common;

public sealed partial class SolvingManager
{
    /// <summary>The close-up or panel in which the clue is seen. If null, there is no button that shows it.</summary>
    public Node? Clue;

    // The part of Clue that the picture shows: its middle and its width, in units.
    public Vector2 ClueAt;
    public float ClueWidth = 12.5f;

    /// <summary>Button beside the puzzle, in the shape of a shell. A press on it opens a picture of the clue.</summary>
    public Node? ClueShell;

    /// <summary>Raised whenever the player sees the clue, and at each return to the level after that. Scenes bind to it what depends on the clue.</summary>
    public SceneEvent OnUnlocked = new();

    /// <summary>Flag that is saved when the clue was seen; empty to save none.</summary>
    [Flag(FlagUse.Written)]
    public string ClueFlag = "";

    /// <summary>
    /// Flag that is saved when the player has looked closely at the clue. Only for clues that can also be read from the room, empty for others.
    /// <see cref="ClueShell"/> then appears only after that look, or it would give away which clue belongs to the puzzle.
    /// </summary>
    [Flag(FlagUse.Written)]
    public string LookFlag = "";

    private const string CarriedClueText = "Clue_Carried";

    private bool _hasLooked;
    private bool _wasClueShown;

    /// <summary>Whether <see cref="ClueShell"/> is shown, but the player hasn't pressed it since the level was opened.</summary>
    internal bool IsClueUnread => ClueShell is { IsShown: true } && !_wasClueShown;

    private bool IsUnlocked => Wheels is { } wheels ? wheels.IsAllCluesViewed : CanShowSolvingCanvas;

    /// <summary>
    /// Called by the scene when the player sees the clue. Saves <see cref="ClueFlag"/>. From then on the puzzle can be played. For a lock that needs several
    /// clues, this is only the first; <see cref="BaseNumberSolving.ClueViewed"/> takes the others.
    /// </summary>
    public void Unlock()
    {
        CanShowSolvingCanvas = true;
        Wheels?.ClueViewed(0);
        SaveFlag(ClueFlag);
        OnUnlocked.Raise();
        UpdateClueShell();
    }

    /// <summary>
    /// Called by the scene when the player looks closely at a clue that can also be read from the room. Saves <see cref="LookFlag"/>, and calls
    /// <see cref="Unlock"/>.
    /// </summary>
    public void LookAtClue()
    {
        _hasLooked = true;
        SaveFlag(LookFlag);
        Unlock();
    }

    /// <summary>
    /// Shows a remark because the player hasn't seen the clue. If the clue is in a thing that they carry, another remark tells them to look at it, and the
    /// thing's slot swells for a moment.
    /// </summary>
    /// <param name="text">Key of the remark for players who don't have the clue.</param>
    public void ShowMissingClue([TextKey] string text)
    {
        if (BaseLevelManager.InventoryObjectManager?.InventoryObject.Find(HoldsClue) is { InventorySlot: { } slot })
        {
            slot.Bounce();
            text = CarriedClueText;
        }

        BaseLevelManager.ShowAlphaText(text);
    }

    public void ShowClue()
    {
        if (Clue == null)
            return;
        _wasClueShown = true;
        Hints?.HideHintGameObject();
        Pages?.ShowPictureOf(Clue, ClueAt, ClueWidth);
    }

    /// <summary>Whether a kind of thing is in the inventory and opens the panel with the clue.</summary>
    private bool HoldsClue(InventoryObjects thing) => Clue != null && thing.IsInTray
        && BaseLevelManager.InnerPanelManager?.FindInnerPanel(thing)?.InnerPanel == Clue;

    private void RestoreClue(IReadOnlySet<string> saved)
    {
        _hasLooked = saved.Contains(LookFlag);
        if (saved.Contains(ClueFlag))
            Unlock();
    }

    private void UpdateClueShell() =>
        ClueShell?.IsOn = Clue != null && IsUnlocked && !IsOver && Wheels is not { IsCompleted: true } && (LookFlag == "" || _hasLooked);
}
