using Engine;

namespace Korb_Mirel;

/// <summary>
/// In Arabic and Hebrew, mirrors the positions of this object's children, so that an icon stays in front of its text. If there are no children, mirrors the
/// object itself, such as an arrow.
/// </summary>
public sealed class RightToLeftMirror : Component
{
    private bool _isMirrored;

    protected override void Enabled() => Follow();

    /// <summary>Checks the language in each frame, because the player can change it while this object is shown.</summary>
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
