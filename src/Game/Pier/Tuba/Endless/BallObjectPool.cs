using Engine;

namespace Quor_Common.Quor_Extra_9;

/// <summary>Every bubble of the endless game, made once. None is made or thrown away while it is played.</summary>
public sealed class BallObjectPool : Component
{
    public int amountToPool = 40; // Of each colour.
    public List<BallColor> ballPrefabList = [];

    private readonly List<BallColor> _balls = [];

    /// <summary>A free one of any colour.</summary>
    public BallColor GetBallFromPool()
    {
        if (_balls.Count == 0)
            Fill();
        BallColor[] free = [.. _balls.Where(ball => !ball.Node.IsOn)];
        BallColor ball = free.Length > 0 ? free[App.Random.Next(free.Length)] : Make(ballPrefabList[App.Random.Next(ballPrefabList.Count)]);
        ball.Restore();
        return ball;
    }

    public void TakeBack()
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
