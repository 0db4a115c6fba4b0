using Engine;

namespace Korb_Mirel;

/// <summary>What lies in this object changes sides for languages that are read from the right, so that signs stay beside the beginning of their words. A picture with nothing in it, such as an arrow, is mirrored.</summary>
public sealed class ReadingSide : Component
{
    private bool _isTurned;

    protected override void Enabled() => Follow();

    /// <summary>The player may choose another language while this is shown.</summary>
    protected override void EachFrame() => Follow();

    private void Follow()
    {
        if (App.Texts?.IsRightToLeft is not { } isRightToLeft || isRightToLeft == _isTurned)
            return;
        _isTurned = isRightToLeft;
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
