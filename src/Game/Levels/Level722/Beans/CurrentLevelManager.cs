using Engine;

namespace Quor_Common.Quor_Level_722;

/// <summary>
/// A trellis of the puzzle with the beans (<see cref="ManagerPuzzle"/>). The bean climbs to each right peg that is touched, and goes back into its pot after a
/// wrong one.
/// </summary>
public sealed class CurrentLevelManager : Component
{
    private const string Thick = "Big Snake", Middling = "M Snake";

    public ManagerPuzzle manager = null!;

    /// <summary>Holds first the pot in which the bean grows, and then the pegs of the right way in their order.</summary>
    public Node Way = null!;

    // Pictures of the bean wound round a peg: thin, thick, and between the two.
    public Art snakeSprite = null!;
    public Art bigSnake = null!;
    public Art mediumSnake = null!;

    private PointClicks[]? _way;

    /// <summary>The peg up to which the bean has climbed; the pot in the beginning, and after a wrong peg.</summary>
    public PointClicks currentObj { get; private set; } = null!;

    /// <summary>The pot in which the bean grows, and then the pegs that lead to the top of this trellis, in their order.</summary>
    public PointClicks[] pclickAll => _way ??= ConnectWay();

    /// <summary>The pot in which the bean grows.</summary>
    public PointClicks stNode => pclickAll[0];

    /// <summary>The last peg of the right way, at the top of the trellis.</summary>
    public PointClicks winNode => pclickAll[^1];

    /// <summary>
    /// Lets the bean climb to the peg that the player has touched, if it is the next one. After a wrong peg, the bean goes back into its pot. Nothing happens
    /// at the bean's tip, where the player may begin to draw its way.
    /// </summary>
    public void MouseTap(PointClicks node)
    {
        if (node == currentObj)
            return;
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

    /// <summary>Shows the bean up to a peg. The pegs before it must be shown already.</summary>
    internal void GrowTo(PointClicks node)
    {
        currentObj = node;
        node.ShowBean(node.Node.Name switch
        {
            Thick => bigSnake,
            Middling => mediumSnake,
            _ => snakeSprite,
        });
    }

    /// <summary>Hides the bean and puts it back into its pot, where it begins to climb again.</summary>
    internal void ResetSprite()
    {
        foreach (PointClicks peg in pclickAll)
            peg.HideBean();
        currentObj = stNode;
    }

    private PointClicks[] ConnectWay()
    {
        PointClicks[] way = [.. Way.FindAll<PointClicks>()];
        for (int i = 1; i < way.Length; i++)
            way[i - 1].SetNext(way[i]);
        return way;
    }
}
