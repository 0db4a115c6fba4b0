namespace Quor_Common.Quor_Level_723;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_723
{
    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("firstchartertext", () => IsStartingCutscenePlayed = true, IsFromScene: true),
        new("endcutcene", EndCutscne, IsFromScene: true),
        new("TaskOneHasCompleted", TaskoneCompleted, IsFromScene: true),
        new("TasktwoHasCompleted", () => ReturnToEnding(1, EndCutscne), IsFromScene: true),
        new("BG1basenumbercompleted", () => ReturnToSolved(Part.Pavilion, Hint.PavilionLock), IsFromScene: true),
        new("BG2basenumbercompleted", () => ReturnToSolved(Part.Gowns, Hint.WardrobeLock), IsFromScene: true),
        new(" BG3puzzleHasCompleted", () => ReturnToSolved(Part.Box, Hint.Dancers)),
        new("bg2door", () => PlayOnce(Part.Entrance), IsFromScene: true),
        new("statue1", () => statue++, IsFromScene: true),
        new("statue2", () => statue++, IsFromScene: true),
        new("bg1stauedropped", statueChangeAnimation),
        new("innerfalse1", () => innerfalse++, IsFromScene: true),
        new("innerfalse2", () => innerfalse++, IsFromScene: true),
        new("innerdrooped", innerfalsingggg),
    ];

    /// <summary>Restores a solved lock or puzzle: completes its hint, and lets what it locked open when the player looks there.</summary>
    /// <param name="part">Id of the object that opens, in <see cref="AnimationManager.Animations"/>.</param>
    /// <param name="hint">Id of the hint for the lock or puzzle.</param>
    private void ReturnToSolved(int part, int hint)
    {
        AllowPlay(part);
        CompleteHints(hint);
    }
}
