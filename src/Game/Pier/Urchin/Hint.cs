using System.Numerics;
using Engine;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>
/// The hint of Urchin Home: draws the road that solves the level, but not how the stones get there. It costs one of the player's hints, and can then be
/// shown again, also after the player has begun the level again or left the game.
/// </summary>
public sealed class Hint : Component
{
    private const float TimeStep = 0.1f; // Seconds from one piece of the road to the next.

    public GameManager? Game;
    public MainManager? manager;
    public Node? Light; // Template for the pieces of the road. Each leads from the middle of a cell to the next.

    /// <summary>
    /// Shows the hint. The first time, it costs one of the player's hints; if they have none, the panel opens that offers some. Does nothing once the road is
    /// complete.
    /// </summary>
    public void ShowHint()
    {
        if (Game is not { isWin: false })
            return;
        if (!manager!.IsHintPaid)
        {
            if (manager.getHint() <= 0)
            {
                manager.showHintPurchase();
                return;
            }

            manager.PayHint();
            manager.PlayHint();
        }

        StopRoutines();
        foreach (Node old in Node.Children.Where(piece => piece != Light).ToList())
            old.Destroy();
        Run(showPath());
    }

    /// <summary>Draws the road of the level's solution piece by piece, from the urchin to its pool. It stays visible.</summary>
    public IEnumerator<Wait?> showPath()
    {
        List<Vector2> way = Game!.SolutionRoad();
        for (int i = 1; i < way.Count; i++)
        {
            Node piece = Light!.Copy(Node);
            piece.Position = way[i - 1];
            piece.Size = new Vector2(Vector2.Distance(way[i - 1], way[i]) * 2);
            piece.Turn = (MathF.Atan2(way[i].Y - way[i - 1].Y, way[i].X - way[i - 1].X) * 180 / MathF.PI) + 90;
            piece.Show();
            yield return Wait.Seconds(TimeStep);
        }
    }
}
