using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Extra_3;

/// <summary>The spout. What it will drop next lies in view beside it.</summary>
public sealed class Cannon : Component
{
    private const int Drop = 0;
    private const float Apart = 0.56f; // Of those that wait.

    public List<Ball> Balls = [];
    public int BallIndex;
    public Manager? manager;
    public Node? Shelf;

    private readonly List<Node> _waiting = [];

    public void throwBall()
    {
        if (BallIndex >= Balls.Count || !manager!.canPlay)
            return;
        manager.mainManager!.audioManager?.StartPlayingAudio(Drop);
        Ball ball = Balls[BallIndex++];
        ball.Node.WorldPosition = Node.WorldPosition;
        ball.Node.Turn = 0;
        Body body = ball.Node.Get<Body>()!;
        body.Velocity = Vector2.Zero;
        body.Spin = 0;
        ball.Node.Show();
        Shift(0.3f);
        Run(Count());
        Run(ThrowNext());
    }

    public void resetCannon()
    {
        StopRoutines();
        Tell(0);
        BallIndex = 0;
        if (_waiting.Count == 0)
            _waiting.AddRange(Balls.Select(ball => ball.Look!.Copy(Shelf)));
        Shift(0);
    }

    private IEnumerator<Wait?> Count()
    {
        if (BallIndex >= Balls.Count)
            yield break;
        for (float left = manager!.BallSpamDelayTime - 1; ; left--)
        {
            Tell(left);
            if (left <= 0)
                yield break;
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>How soon the next one comes.</summary>
    private void Tell(float seconds)
    {
        Label? timer = manager!.mainManager!.timerText;
        timer?.Node.IsOn = seconds > 0;
        timer?.Text = $"{MathF.Ceiling(seconds)}";
    }

    private IEnumerator<Wait?> ThrowNext()
    {
        yield return Wait.Seconds(manager!.BallSpamDelayTime);
        while (manager.IsFirstCradleFull)
            yield return null; // Two in one cradle would wedge each other, and no plank would free them.
        throwBall();
    }

    /// <summary>Those that wait roll on towards the spout.</summary>
    private void Shift(float seconds)
    {
        for (int i = 0; i < _waiting.Count; i++)
        {
            _waiting[i].IsOn = i >= BallIndex;
            var place = new Vector2((BallIndex - i) * Apart, 0);
            _waiting[i].StopTweens();
            if (seconds == 0)
                _waiting[i].Position = place;
            else
                _waiting[i].MoveTo(place, seconds);
        }
    }
}
