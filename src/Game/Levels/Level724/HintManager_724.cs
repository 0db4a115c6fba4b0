using Engine;

namespace Quor_Common.Quor_Level_724;

/// <summary>Helps with the level's locks and puzzles. Hints are called as in hints.scene.</summary>
public sealed class HintManager_724 : NewBaseHintManager
{
    /// <summary>Opens the trolley's window.</summary>
    public Node puzzleclkBtn = null!;

    public override void OnShowHintTypeCustom(HintClueObjects currentHint)
    {
        if (currentHint.UniqueID == Hint.Trolley)
            PointAt(puzzleclkBtn);
    }
}
