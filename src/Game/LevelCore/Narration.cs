using Engine;

namespace Quor_Common;

/// <summary>
/// Marks an object that tells the player something while it is shown: a talk, a cut-scene or a page. Meanwhile, the level's clock stands still. Its own
/// animations stand still while the menu or a dialog covers it.
/// </summary>
public sealed class Narration : Component
{
    /// <summary>Object that covers the level while its alpha is above 0. Null if the level stays visible.</summary>
    public Node? Cover;

    public bool HidesLevel => IsActive && Cover is { Alpha: > 0 };

    protected override void Started()
    {
        if (Scenes.Find<BaseLevelManager>(Node) is not { } level)
            return;
        foreach (Animator animator in Node.FindAll<Animator>())
            animator.HoldWhile(() => level.IsCovered); // The player would miss what happens behind the dialog.
    }
}
