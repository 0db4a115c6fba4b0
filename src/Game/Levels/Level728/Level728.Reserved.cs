using Engine;

namespace Quor_Common.Quor_Level_728;

// Not used by the level yet.
public sealed partial class HintManager_728
{
    /// <summary>Lets the next hint in the open close-up or panel be the one that follows this hint.</summary>
    public void ChangeSelected([IdOf(typeof(HintClueObjects))] int value) => SelectHint(value);
}
