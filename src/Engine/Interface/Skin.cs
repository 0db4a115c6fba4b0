using System.Numerics;

namespace Engine;

/// <summary>Names of the pictures for widgets that have none in their scene.</summary>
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

    /// <summary>Whether this is one of the interface's own pictures, whose names begin with <c>ui/</c>. False for pictures of scenes, and for null.</summary>
    internal static bool Has(Art? art) => art?.Name.StartsWith("ui/", StringComparison.Ordinal) == true;

    /// <summary>Adds a child object with a picture to a widget. Without a size, it is as large as the picture.</summary>
    /// <param name="name">Name of the new child object.</param>
    /// <param name="art">Name of its picture, such as <c>ui/field</c>.</param>
    internal static Picture AddPicture(Node widget, string name, string art, Vector2? size = null)
    {
        var node = new Node(name) { Size = size };
        var picture = node.Add(new Picture { Art = widget.App.Assets.FindArt(art) });
        widget.Add(node);
        return picture;
    }
}
