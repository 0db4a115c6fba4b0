using Engine;

namespace Korb_Mirel;

/// <summary>
/// A level that <c>workbench stalls</c> has made, as a line of text: its board, and what wins it. Its object stays hidden and empty until it is
/// played, so hundreds of them weigh nothing.
/// </summary>
public abstract class SmallGameLevel : Component
{
    public string Board = "";
    public string Solution = "";

    /// <summary>Makes the pieces, when the level is shown for the first time.</summary>
    protected abstract void Make();

    protected override void Created() => Make();
}
