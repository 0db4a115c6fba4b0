using Engine;

namespace Korb_Mirel;

/// <summary>
/// Base for a level of a small game. The scene has only two texts for it, its pieces and a solution, which <c>workbench stalls</c> has written. From them,
/// <see cref="Make"/> creates the pieces when the level is first played, so that hundreds of levels cost neither memory nor time.
/// </summary>
public abstract class SmallGameLevel : Component
{
    public string Board = ""; // The pieces at the start of the level.
    public string Solution = ""; // The moves that win it.

    /// <summary>Creates the pieces of the level. Called when its object is shown for the first time.</summary>
    protected abstract void Make();

    protected override void Created() => Make();
}
