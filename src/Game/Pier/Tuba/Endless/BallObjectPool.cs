using Engine;

namespace Quor_Common.Quor_Extra_9;

/// <summary>
/// The bubbles of the endless tuba game. They are made once and used again and again, since creating objects during the game would cost time.
/// </summary>
public sealed class BallObjectPool : Component
{
    public int amountToPool = 40; // Of each colour.
    public List<BallColor> ballPrefabList = []; // Templates, one for each colour in the game.

    private readonly List<BallColor> _balls = [];

    /// <summary>Shows a hidden bubble of a random colour and returns it; to give it back, hide it. Only if none is hidden, a new one is made.</summary>
    public BallColor GetBallFromPool()
    {
        if (_balls.Count == 0)
            Fill();
        BallColor[] free = [.. _balls.Where(ball => !ball.Node.IsOn)];
        BallColor ball = free.Length > 0 ? free[App.Random.Next(free.Length)] : Make(ballPrefabList[App.Random.Next(ballPrefabList.Count)]);
        ball.Restore();
        return ball;
    }

    /// <summary>Hides all bubbles, so that they can be used again.</summary>
    public void ReturnAll()
    {
        foreach (BallColor ball in _balls)
        {
            ball.Node.Get<BallController>()!.Stop();
            ball.Node.Hide();
            ball.Node.SetParent(Node);
        }
    }

    private void Fill()
    {
        foreach (BallColor template in ballPrefabList)
        {
            for (int i = 0; i < amountToPool; i++)
                Make(template);
        }
    }

    private BallColor Make(BallColor template)
    {
        BallColor ball = template.Node.Copy(Node).Get<BallColor>()!;
        _balls.Add(ball);
        return ball;
    }
}
