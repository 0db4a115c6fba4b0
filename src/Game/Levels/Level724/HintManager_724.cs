using Engine;

namespace Quor_Common.Quor_Level_724;

/// <summary>The hint manager of level 724. Its hint for the trolley's puzzle points at the button that opens that puzzle.</summary>
public sealed class HintManager_724 : NewBaseHintManager
{
    /// <summary>The button that opens the window of the trolley's puzzle.</summary>
    public Node puzzleclkBtn = null!;

    public override void OnShowHintTypeCustom(HintClueObjects currentHint)
    {
        if (currentHint.UniqueID == Hint.Trolley)
            PointAt(puzzleclkBtn);
    }
}
