using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// Shows a copy of a view's pictures as they look at that moment, even if the view is closed. The copy doesn't react to touches. Lies on an object with a mask,
/// as large as the copy may be.
/// </summary>
public sealed class ViewSnapshot : Component
{
    private Node? _copy;

    /// <summary>Shows a copy of a part of a view, in place of the last copy.</summary>
    /// <param name="centre">The point that is to lie in the middle of the copy, in the view's own coordinates.</param>
    /// <param name="width">How much of the view's width the copy shows, in units.</param>
    public void Take(Node view, Vector2 centre, float width)
    {
        Clear();
        _copy = Node.AddChild("Shown");
        float scale = (Node.Size?.X ?? width) / width;
        _copy.Scale = new Vector2(scale);
        _copy.Position = -centre * scale;
        CopyPictures(view, _copy);
    }

    public void Clear()
    {
        _copy?.Destroy();
        _copy = null;
    }

    private static void CopyPictures(Node from, Node to)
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
            CopyPictures(child, copy);
        }
    }
}
