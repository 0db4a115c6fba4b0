using System.Numerics;

namespace Engine;

/// <summary>The pictures that widgets wear when their scene gives them none.</summary>
public sealed class Skin
{
    public string SliderTrack { get; set; } = "ui/slider-track";
    public string SliderFill { get; set; } = "ui/slider-fill";
    public string SliderKnob { get; set; } = "ui/slider-knob";
    public string ToggleOn { get; set; } = "ui/toggle-on";
    public string ToggleOff { get; set; } = "ui/toggle-off";
    public string ScrollTrack { get; set; } = "ui/scroll-track";
    public string ScrollThumb { get; set; } = "ui/scroll-thumb";
    public string Field { get; set; } = "ui/field";
    public string DropArrow { get; set; } = "ui/drop-arrow";
    public string DropList { get; set; } = "ui/panel-small";

    /// <summary>Whether a picture belongs to the interface, and not to what is shown behind it.</summary>
    internal static bool Has(Art? art) => art?.Name.StartsWith("ui/", StringComparison.Ordinal) == true;

    /// <summary>Adds a picture within a widget; without a size it has its own.</summary>
    internal static Picture Wear(Node widget, string name, string art, Vector2? size = null)
    {
        var node = new Node(name) { Size = size };
        var picture = node.Add(new Picture { Art = widget.App.Assets.FindArt(art) });
        widget.Add(node);
        return picture;
    }
}
