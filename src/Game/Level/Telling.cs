using Engine;

namespace Quor_Common;

/// <summary>Lies on whatever tells the player something: a talk, a cut-scene, a page. See <see cref="StoryTime"/>.</summary>
public sealed class Telling : Component
{
    /// <summary>What hides the level meanwhile, if anything does.</summary>
    public Node? Cover;

    public bool HidesLevel => IsAtWork && Cover is { Alpha: > 0 };
}
