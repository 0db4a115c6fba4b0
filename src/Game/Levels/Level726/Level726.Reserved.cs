using Engine;

namespace Quor_Common.Quor_Level_726;

public sealed partial class HintManager_726
{
    /// <summary>The next request inside a close-up begins from this hint.</summary>
    public void ChangeSelectedHint([IdOf(typeof(HintClueObjects))] int id) => SelectHint(id);
}
