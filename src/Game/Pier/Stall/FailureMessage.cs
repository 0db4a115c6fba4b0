using Engine;

namespace Korb_Mirel;

/// <summary>The panel after something went wrong: this stall's keeper says one sentence.</summary>
public sealed class FailureMessage : Component
{
    public Picture? Face;
    public Label? Words;

    protected override void Enabled()
    {
        if (Scenes.Find<SmallGameFrame>(Node) is not { } stall)
            return;
        if (stall.Keeper is { } keeper)
            Face?.Art = keeper;
        if (stall.FailureText != "")
            Words?.Key = stall.FailureText;
    }
}
