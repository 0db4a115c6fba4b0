using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.Quor_Extra_9;

/// <summary>The tuba from which the player shoots bubbles. It turns towards the pointer, and shoots when a touch ends.</summary>
public sealed class CannonController : Component
{
    private const int OFFSET_ANGLE = 90; // With turn 0, the tuba points up.
    private const float MaxTargetDistance = 6; // Units, for TargetAt.

    public int minAngle = 30, maxAngle = 150; // Degrees between which the tuba can point: 0 is right, 90 is up.
    public float ballExchangeLimit; // Touches below this Y never shoot, since the spare bubble lies there.
    public BallHolder? ballHolder;
    public BubbleSight? Sight;
    public SmallGameFrame? Stall;
    public TubaSounds? Sounds;
    public Node? Player; // The musician. They puff up at each shot.

    /// <summary>Whether the game lets the player aim and shoot. False before it has begun, while the board moves, and after the end of a level.</summary>
    public bool isPlayable;

    /// <summary>
    /// Whether the scene lets the player aim and shoot. The endless game sets it to false while the rules are shown. Flying bubbles stop meanwhile, too.
    /// </summary>
    public bool canPlay = true;

    private bool _isAiming; // Whether the touch has begun on the board. One that has just closed a panel must not shoot.

    public ITubaGame? Game { get; set; }

    public bool CanAim => canPlay && isPlayable && Game != null;

    public bool CanShoot => CanAim && ballHolder is { isballSpawned: true, Ball: not null };

    public void CanPlay(bool value) => canPlay = value;

    /// <summary>Returns the place, in units from the middle of the screen, at which a touch must end for a shot in a certain direction.</summary>
    /// <param name="turn">Degrees to the left of straight up.</param>
    public Vector2 TargetAt(float turn)
    {
        (float sin, float cos) = MathF.SinCos(turn * MathF.PI / 180);
        float far = Math.Min(MaxTargetDistance, (Game!.Bubbles.Wall - 0.2f) / Math.Abs(sin));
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
        Sight?.ShowPath(Game!.Bubbles, Node.Turn);
        if (pointer.WasReleased && _isAiming && CanShoot && IsInPlay(target) && Stall?.IsUncovered(screen) != false)
            Fire();
    }

    private void Aim(Vector2 way)
    {
        float angle = MathF.Atan2(MathF.Max(way.Y, 0), way.X) * 180 / MathF.PI; // A pointer below the tuba still turns it to that side.
        Node.Turn = Math.Clamp(angle, minAngle, maxAngle) - OFFSET_ANGLE;
    }

    /// <summary>Whether a touch that ends at this place in the world shoots.</summary>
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
