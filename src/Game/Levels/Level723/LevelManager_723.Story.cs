namespace Quor_Common.Quor_Level_723;

/// <summary>What the level remembers, in the order in which it comes back.</summary>
public sealed partial class LevelManager_723
{
    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("firstchartertext", () => IsStartingCutscenePlayed = true, IsFromScene: true),
        new("endcutcene", EndCutscne, IsFromScene: true),
        new("TaskOneHasCompleted", TaskoneCompleted, IsFromScene: true),
        new("TasktwoHasCompleted", () => ReturnToEnding(1, EndCutscne), IsFromScene: true),
        new("BG1basenumbercompleted", () => ReturnOpen(Part.Pavilion, Hint.PavilionLock), IsFromScene: true),
        new("BG2basenumbercompleted", () => ReturnOpen(Part.Gowns, Hint.WardrobeLock), IsFromScene: true),
        new(" BG3puzzleHasCompleted", () => ReturnOpen(Part.Box, Hint.Dancers)),
        new("bg2door", () => PlayOnce(Part.Entrance), IsFromScene: true),
        new("statue1", () => statue++, IsFromScene: true),
        new("statue2", () => statue++, IsFromScene: true),
        new("bg1stauedropped", statueChangeAnimation),
        new("innerfalse1", () => innerfalse++, IsFromScene: true),
        new("innerfalse2", () => innerfalse++, IsFromScene: true),
        new("innerdrooped", innerfalsingggg),
    ];

    /// <summary>What was solved opens when the player looks there.</summary>
    private void ReturnOpen(int part, int hint)
    {
        AllowPlay(part);
        CompleteHints(hint);
    }
}
