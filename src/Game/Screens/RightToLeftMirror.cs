using Engine;

namespace Korb_Mirel;

/// <summary>
/// Mirrors the places of this object's children for Arabic and Hebrew, so that icons stay at the beginning of their text. Without children, the object itself
/// is mirrored, such as an arrow.
/// </summary>
public sealed class RightToLeftMirror : Component
{
    private bool _isMirrored;

    protected override void Enabled() => Follow();

    /// <summary>Checked each frame, as the player may change the language while this is shown.</summary>
    protected override void EachFrame() => Follow();

    private void Follow()
    {
        if (App.Texts?.IsRightToLeft is not { } isRightToLeft || isRightToLeft == _isMirrored)
            return;
        _isMirrored = isRightToLeft;
        if (Node.Get<Layout>() is { } layout)
        {
            layout.Reversed = !layout.Reversed;
            return;
        }

        if (Node.Children.Count == 0)
            Node.Scale = Node.Scale with { X = -Node.Scale.X };
        foreach (Node child in Node.Children)
        {
            child.Position = child.Position with { X = -child.Position.X };
            child.Pivot = child.Pivot with { X = 1 - child.Pivot.X };
        }
    }
}
