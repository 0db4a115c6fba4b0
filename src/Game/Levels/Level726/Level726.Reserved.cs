using Engine;

namespace Quor_Common.Quor_Level_726;

public sealed partial class HintManager_726
{
    /// <summary>Lets the next hint in the open close-up be the one that follows this hint.</summary>
    public void ChangeSelectedHint([IdOf(typeof(HintClueObjects))] int id) => SelectHint(id);
}
