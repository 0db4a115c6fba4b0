using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Extra_3;

/// <summary>
/// The spout in Seals at Tea, from which dumplings fall at equal intervals, or later if the planks below aren't free. Those that follow are shown in a queue
/// beside it.
/// </summary>
public sealed class Cannon : Component
{
    private const int DropSound = 0;
    private const float QueueSpacing = 0.56f; // Units from one dumpling in the queue to the next.

    public List<Ball> Balls = []; // All dumplings of the level, in the order in which they fall.
    public int BallIndex; // The next one to fall.
    public Manager? manager;
    public Node? Shelf; // Parent of the queue.

    private readonly List<Node> _queue = [];

    /// <summary>
    /// Drops the next dumpling. The others follow by themselves, so one call is enough for an attempt. Does nothing after the last one, or after a mistake.
    /// </summary>
    public void throwBall()
    {
        if (BallIndex >= Balls.Count || !manager!.canPlay)
            return;
        manager.mainManager!.audioManager?.StartPlayingAudio(DropSound);
        Ball ball = Balls[BallIndex++];
        ball.Node.WorldPosition = Node.WorldPosition;
        ball.Node.Turn = 0;
        Body body = ball.Node.Get<Body>()!;
        body.Velocity = Vector2.Zero;
        body.Spin = 0;
        ball.Node.Show();
        MoveQueue(0.3f);
        Run(CountDown());
        Run(ThrowNext());
    }

    /// <summary>
    /// Fills the queue again. No more dumplings fall until <see cref="throwBall"/> is called. Those that have fallen stay; the caller hides them.
    /// </summary>
    public void resetCannon()
    {
        StopRoutines();
        ShowSeconds(0);
        BallIndex = 0;
        if (_queue.Count == 0)
            _queue.AddRange(Balls.Select(ball => ball.Look!.Copy(Shelf)));
        MoveQueue(0);
    }

    /// <summary>Counts down to the next dumpling, if there is one. The last second isn't shown, so the label disappears one second before the fall.</summary>
    private IEnumerator<Wait?> CountDown()
    {
        if (BallIndex >= Balls.Count)
            yield break;
        for (float left = manager!.BallSpamDelayTime - 1; ; left--)
        {
            ShowSeconds(left);
            if (left <= 0)
                yield break;
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>Shows a number of the countdown, rounded up. With 0, the label is hidden.</summary>
    private void ShowSeconds(float seconds)
    {
        Label? timer = manager!.mainManager!.timerText;
        timer?.Node.IsOn = seconds > 0;
        timer?.Text = $"{MathF.Ceiling(seconds)}";
    }

    private IEnumerator<Wait?> ThrowNext()
    {
        yield return Wait.Seconds(manager!.BallSpamDelayTime);
        while (manager.IsFirstCradleFull)
            yield return null; // Two dumplings on the same planks would get stuck.
        throwBall();
    }

    /// <summary>Moves the queue so that the next dumpling lies at the spout.</summary>
    /// <param name="seconds">Duration of the movement; 0 for none.</param>
    private void MoveQueue(float seconds)
    {
        for (int i = 0; i < _queue.Count; i++)
        {
            _queue[i].IsOn = i >= BallIndex;
            var place = new Vector2((BallIndex - i) * QueueSpacing, 0);
            _queue[i].StopTweens();
            if (seconds == 0)
                _queue[i].Position = place;
            else
                _queue[i].MoveTo(place, seconds);
        }
    }
}
