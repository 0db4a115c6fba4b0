using Engine;

namespace Quor_Common.EyesBlade;

/// <summary>The editor's drawers: whatever is taken out of them is there again.</summary>
public sealed class Spwaner : Component
{
    public List<Box> LevelObjets = [];
    public List<Node> spwanPoints = []; // For each of them.

    public void spwanObjects()
    {
        for (int i = 0; i < Math.Min(LevelObjets.Count, spwanPoints.Count); i++)
        {
            if (!spwanPoints[i].Children.Any(thing => thing.Get<Box>() != null))
                CreatePiece(LevelObjets[i], spwanPoints[i]);
        }
    }

    /// <summary>A piece that can be taken, and that no rule touches.</summary>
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
