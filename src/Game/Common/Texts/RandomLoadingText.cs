using Engine;

namespace Korb_Mirel;

/// <summary>Shows a tip for players on a label, chosen at random each time that the object appears.</summary>
public sealed class RandomLoadingText : Component
{
    private static readonly string[] _tips =
        ["Text_115", "Text_116", "Text_120", "Text_121", "Text_123", "Tip_Hard", "Tip_Store", "Tip_Alike", "Tip_Lantern", "Tip_Skip"];

    public Label? text;

    protected override void Created() => text ??= Node.Get<Label>();

    protected override void Enabled() => text?.Key = _tips[App.Random.Next(_tips.Length)];
}
