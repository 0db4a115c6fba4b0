using Engine;

namespace Korb_Mirel;

/// <summary>Part of the panel after a lost level: shows a portrait and a sentence, both as the small game's <see cref="SmallGameFrame"/> has them.</summary>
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
