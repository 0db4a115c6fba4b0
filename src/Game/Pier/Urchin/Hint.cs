using System.Numerics;
using Engine;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>Shows where a road could lead, one piece after the other. Paid for once a level.</summary>
public sealed class Hint : Component
{
    private const float TimeStep = 0.1f;

    public GameManager? Game;
    public MainManager? manager;
    public Node? Light; // Its copies are the pieces, each from the middle of a cell.

    private bool _isPaid;

    public void ShowHint()
    {
        if (Game is not { isWin: false })
            return;
        if (!_isPaid)
        {
            if (manager!.getHint() <= 0)
            {
                manager.showHintPurchase();
                return;
            }

            manager.addHint(-1);
            _isPaid = true;
        }

        StopRoutines();
        foreach (Node old in Node.Children.Where(piece => piece != Light).ToList())
            old.Destroy();
        Run(showPath());
    }

    public IEnumerator<Wait?> showPath()
    {
        List<Vector2> way = Game!.Way();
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
