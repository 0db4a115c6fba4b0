using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// Shows a view as it looks now, also while it is closed: only its pictures, which do nothing. They lie in an object that is as large as the
/// picture, within a mask.
/// </summary>
public sealed class ViewSnapshot : Component
{
    private Node? _shown;

    /// <param name="at">The middle of what is shown, in the view.</param>
    /// <param name="width">How much of the view is as wide as the picture.</param>
    public void Take(Node view, Vector2 at, float width)
    {
        Clear();
        _shown = Node.AddChild("Shown");
        float scale = (Node.Size?.X ?? width) / width;
        _shown.Scale = new Vector2(scale);
        _shown.Position = -at * scale;
        Draw(view, _shown);
    }

    public void Clear()
    {
        _shown?.Destroy();
        _shown = null;
    }

    private static void Draw(Node from, Node to)
    {
        if (from.Get<Picture>() is { IsOn: true } seen)
            to.Add(new Picture { Art = seen.Art, Colour = seen.Colour, Fill = seen.Fill, FillFrom = seen.FillFrom, KeepShape = seen.KeepShape, Touch = false });
        if (from.Get<Mask>() is { } mask)
            to.Add(new Mask { Frame = mask.Frame });
        (to.Size, to.Pivot) = (from.Size, from.Pivot);
        foreach (Node child in from.Children)
        {
            if (child is not { IsOn: true, IsDestroyed: false })
                continue;
            Node copy = to.AddChild(child.Name);
            (copy.Position, copy.Scale, copy.Turn, copy.Alpha, copy.Order) = (child.Position, child.Scale, child.Turn, child.Alpha, child.Order);
            Draw(child, copy);
        }
    }
}
