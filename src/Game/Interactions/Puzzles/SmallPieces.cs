using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// Shows the pieces of a puzzle in the small picture from which the player opens the puzzle: always as they lie in the puzzle now, also after a reset. The
/// position of this component's object is the middle of the puzzle's board in the small picture, and its scale tells how small the board is there.
/// </summary>
public sealed class SmallPieces : Component
{
    /// <summary>The puzzle's pieces. Must have the same parent, also after moves, because only their position in it counts.</summary>
    public Node[] pieces = [];

    /// <summary>
    /// A further factor for the size of each piece, but not for the distances between pieces. Keeps their shape if the small board has other proportions than
    /// the puzzle's.
    /// </summary>
    public Vector2 pieceScale = Vector2.One;

    protected override void EachFrameLate()
    {
        for (int i = 0; i < pieces.Length; i++)
            Copy(pieces[i], Node, i, pieceScale);
    }

    /// <summary>Shows the pictures of an object, and of all objects in it, in a copy without other components. The first call creates the copy.</summary>
    /// <param name="parent">The object in which the copy lies.</param>
    /// <param name="index">Position of the copy in its parent's list of children.</param>
    /// <param name="scale">Factor for the copy's size.</param>
    private static void Copy(Node original, Node parent, int index, Vector2 scale)
    {
        Node copy = index < parent.Children.Count ? parent.Children[index] : parent.AddChild("Copy");
        (copy.Position, copy.Turns, copy.Scale) = (original.Position, original.Turns, original.Scale * scale);
        (copy.Size, copy.Pivot, copy.Alpha, copy.IsOn) = (original.Size, original.Pivot, original.Alpha, original.IsOn);
        if (original.Get<Picture>() is { } picture)
        {
            Picture same = copy.Get<Picture>() ?? copy.Add(new Picture { Touch = false });
            (same.Art, same.Colour, same.KeepShape) = (picture.Art, picture.Colour, picture.KeepShape);
        }

        for (int i = 0; i < original.Children.Count; i++)
            Copy(original.Children[i], copy, i, Vector2.One);
        for (int i = original.Children.Count; i < copy.Children.Count; i++)
            copy.Children[i].Hide(); // The original has fewer children than before: one was moved elsewhere.
    }
}
