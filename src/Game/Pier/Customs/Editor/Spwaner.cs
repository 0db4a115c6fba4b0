using Engine;

namespace Quor_Common.EyesBlade;

/// <summary>The drawers in the editor for levels of Held at Customs, with one piece of each kind. A piece that the player drags out is replaced.</summary>
public sealed class Spwaner : Component
{
    public List<Box> LevelObjets = []; // Templates of all pieces.
    public List<Node> spwanPoints = []; // Where each of them lies in the drawers, in the same order.

    /// <summary>Puts a new piece into each empty place of the editor's drawers. Called at the start, and when the player has dropped a piece.</summary>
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
