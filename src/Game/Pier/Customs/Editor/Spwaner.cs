using Engine;

namespace Quor_Common.EyesBlade;

/// <summary>The drawers in the editor of Held at Customs, with one piece of each kind. A piece that is dragged out is replaced by a new one.</summary>
public sealed class Spwaner : Component
{
    public List<Box> LevelObjets = []; // Templates of all pieces.
    public List<Node> spwanPoints = []; // Where each of them lies in the drawers, in the same order.

    /// <summary>Puts a new piece into each place of the editor's drawers from which the player has dragged one.</summary>
    public void spwanObjects()
    {
        for (int i = 0; i < Math.Min(LevelObjets.Count, spwanPoints.Count); i++)
        {
            if (!spwanPoints[i].Children.Any(thing => thing.Get<Box>() != null))
                CreatePiece(LevelObjets[i], spwanPoints[i]);
        }
    }

    /// <summary>Creates a piece for the editor of Held at Customs: it can be dragged, and follows no rules of the game.</summary>
    internal static Box CreatePiece(Box template, Node parent)
    {
        Node copy = template.Node.Copy(parent);
        copy.Position = default;
        copy.Add(new Collider { IsTrigger = true });
        Box box = copy.Get<Box>()!;
        box.isForLevelArrange = true;
        copy.Show();
        return box;
    }

    protected override void Started() => spwanObjects();
}
