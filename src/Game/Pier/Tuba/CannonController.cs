using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.Quor_Extra_9;

/// <summary>The tuba: it leans towards the pointer, and blows its bubble when that lets go.</summary>
public sealed class CannonController : Component
{
    private const int OFFSET_ANGLE = 90;
    private const float FarthestTarget = 6;

    public int minAngle = 30, maxAngle = 150; // From the right.
    public float ballExchangeLimit; // Touches below it never fire.
    public BallHolder? ballHolder;
    public BubbleSight? Sight;
    public SmallGameFrame? Stall;
    public TubaSounds? Sounds;
    public Node? Player; // It takes some breath.

    /// <summary>The game's own lock.</summary>
    public bool isPlayable;

    /// <summary>The scene's: no while something is read.</summary>
    public bool canPlay = true;

    private bool _isAiming; // The touch began on the board, not on a panel that it has closed.

    public ITubaGame? Game { get; set; }

    public bool CanAim => canPlay && isPlayable && Game != null;

    public bool CanShoot => CanAim && ballHolder is { isballSpawned: true, Ball: not null };

    public void CanPlay(bool value) => canPlay = value;

    /// <summary>A place on the screen to let go at, for a shot that leans so far to the left.</summary>
    public Vector2 TargetAt(float turn)
    {
        (float sin, float cos) = MathF.SinCos(turn * MathF.PI / 180);
        float far = Math.Min(FarthestTarget, (Game!.Bubbles.Wall - 0.2f) / Math.Abs(sin));
        return Node.ToScreen(Node.WorldPosition + (new Vector2(-sin, cos) * far));
    }

    protected override void EachFrame()
    {
        Pointer pointer = App.Pointer;
        if (pointer.WasPressed)
            _isAiming = pointer.Position is { } place && Stall?.IsUncovered(place) != false;
        if (!CanAim || pointer.Fingers.Count > 1 || pointer.Position is not { } screen)
        {
            Sight?.Node.Hide();
            return;
        }

        Vector2 target = Node.FromScreen(screen);
        Aim(target - Node.WorldPosition);
        Sight?.Node.IsOn = CanShoot && IsInPlay(target);
        Sight?.Look(Game!.Bubbles, Node.Turn);
        if (pointer.WasReleased && _isAiming && CanShoot && IsInPlay(target) && Stall?.IsUncovered(screen) != false)
            Fire();
    }

    private void Aim(Vector2 way)
    {
        float angle = MathF.Atan2(MathF.Max(way.Y, 0), way.X) * 180 / MathF.PI; // A pointer below the tuba still draws it to its side.
        Node.Turn = Math.Clamp(angle, minAngle, maxAngle) - OFFSET_ANGLE;
    }

    private bool IsInPlay(Vector2 target) => Math.Abs(target.X) < Game!.Bubbles.Wall && target.Y > ballExchangeLimit;

    private void Fire()
    {
        BallColor ball = ballHolder!.Take()!;
        ballHolder.isballSpawned = false;
        Sounds?.Play(TubaSounds.Shot);
        Player?.StopTweens();
        Player?.Scale = Vector2.One;
        Player?.PunchScale(0.35f, 0.06f);
        ball.Node.Get<BallController>()!.Fly(Game!, new BubbleFlight(Node.WorldPosition, Node.Turn));
        Game!.Shoot(ball);
    }
}
