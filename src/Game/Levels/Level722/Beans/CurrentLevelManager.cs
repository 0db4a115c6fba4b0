using Engine;

namespace Quor_Common.Quor_Level_722;

/// <summary>One trellis. The bean climbs from peg to peg, and slides back into its pot after a wrong one.</summary>
public sealed class CurrentLevelManager : Component
{
    private const string Thick = "Big Snake", Middling = "M Snake";

    public ManagerPuzzle manager = null!;

    /// <summary>Holds the pot, and then the pegs in the order in which the bean wants them.</summary>
    public Node Way = null!;

    public Art snakeSprite = null!;
    public Art bigSnake = null!;
    public Art mediumSnake = null!;

    private PointClicks[]? _way;

    /// <summary>How far the bean has come.</summary>
    public PointClicks currentObj { get; private set; } = null!;

    public PointClicks[] pclickAll => _way ??= Join();
    public PointClicks stNode => pclickAll[0];
    public PointClicks winNode => pclickAll[^1];

    public void MouseTap(PointClicks node)
    {
        if (node != currentObj.nextObj)
        {
            ResetSprite();
            return;
        }

        manager.audioManager?.StartPlayingAudio(0);
        GrowTo(node);
        if (node == winNode)
            manager.FinishStage();
    }

    internal void GrowTo(PointClicks node)
    {
        currentObj = node;
        node.Grow(node.Node.Name switch
        {
            Thick => bigSnake,
            Middling => mediumSnake,
            _ => snakeSprite,
        });
    }

    internal void ResetSprite()
    {
        foreach (PointClicks peg in pclickAll)
            peg.Wither();
        currentObj = stNode;
    }

    private PointClicks[] Join()
    {
        PointClicks[] way = [.. Way.FindAll<PointClicks>()];
        for (int i = 1; i < way.Length; i++)
            way[i - 1].LeadTo(way[i]);
        return way;
    }
}
