using Engine;

namespace Quor_Common.Quor_Level_728;

public sealed partial class HintManager_728
{
    /// <summary>The next request inside a close-up begins from this hint.</summary>
    public void ChangeSelected([IdOf(typeof(HintClueObjects))] int value) => SelectHint(value);
}
