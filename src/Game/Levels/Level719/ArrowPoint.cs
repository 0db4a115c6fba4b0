using System.Numerics;
using Engine;
using SkiaSharp;

namespace Quor_Common.Quor_Level_719;

/// <summary>A stone with an arrow, in the puzzle of the painted stones. The stones on which the player can step next pulsate.</summary>
public sealed class ArrowPoint : Button
{
    private const float BlinkScale = 0.9f, BlinkSeconds = 0.3f;
    private const float ShakeSeconds = 0.4f, PointScale = 0.35f;

    private static readonly SKColor _gold = new(0xff, 0xb8, 0x48);

    public Wyx04manager manager = null!;

    /// <summary>All stones at which this stone's arrow points.</summary>
    public ArrowPoint[] ClickablePoints = [];

    /// <summary>Whether this is the king's stone, on which the player must step last.</summary>
    public bool IsKing;

    /// <summary>
    /// This stone's colour until the player steps on it. Then it is golden while they stand there, and white afterwards. The king's stone is white from the
    /// start.
    /// </summary>
    public SKColor gray = SKColors.Gray;

    private Tween? _pulse;

    public ArrowPoint() => Sound = null; // The puzzle plays a sound instead, and only if the way leads here.

    /// <summary>Whether the player has stepped on this stone.</summary>
    public bool IsClicked { get; private set; }

    public Vector2 StartScale { get; private set; }

    /// <summary>Lights up another stone with a sound, and marks it as one on which the player has stepped, if this stone's arrow points at it.</summary>
    /// <returns>Whether the arrow points at that stone. If not, nothing changes.</returns>
    public bool ClickMatch(ArrowPoint stone)
    {
        if (!ClickablePoints.Contains(stone))
            return false;
        stone.Glow();
        return true;
    }

    /// <summary>Lights up this stone with a sound, and marks it as one on which the player has stepped.</summary>
    public void Glow()
    {
        manager.audioManager?.StartPlayingAudio(1);
        Light();
    }

    /// <summary>
    /// Marks this stone as the one on which the player stands, and lets those pulsate on which they can step next, until <see cref="BlickOff"/> is called.
    /// </summary>
    public void Blink()
    {
        SetColour(_gold);
        foreach (ArrowPoint next in ClickablePoints.Where(static stone => !stone.IsClicked))
            next.Pulsate();
    }

    /// <summary>Takes back what <see cref="Blink"/> has done: the player leaves this stone.</summary>
    public void BlickOff()
    {
        SetColour(SKColors.White);
        foreach (ArrowPoint next in ClickablePoints)
            next.StopPulsating();
    }

    /// <summary>Shakes this stone. Called when the player taps it, but no way leads to it from the last stone.</summary>
    internal void Shake() => Node.ShakeTurn(ShakeSeconds);

    /// <summary>Enlarges this stone's arrow for a moment, to show where the way goes on.</summary>
    internal void Point() => Node.Child("Arrow")?.PunchScale(ShakeSeconds, PointScale);

    public void Restart()
    {
        StopPulsating();
        IsClicked = false;
        SetColour(IsKing ? SKColors.White : gray);
    }

    /// <summary>Lights up this stone and marks it as one on which the player has stepped. <see cref="Glow"/> does the same with a sound.</summary>
    internal void Light()
    {
        IsClicked = true;
        SetColour(SKColors.White);
    }

    protected override void Created()
    {
        StartScale = Node.Scale;
        OnClick.Add(() =>
        {
            if (manager.CanPlay && !(IsKing && IsClicked))
                manager.Click(this);
        });
    }

    private void Pulsate()
    {
        StopPulsating();
        _pulse = Node.ScaleTo(StartScale * BlinkScale, BlinkSeconds, Ease.InOutSine).Loop();
    }

    private void StopPulsating()
    {
        _pulse?.Stop();
        Node.Scale = StartScale;
    }

    private void SetColour(SKColor colour) => Node.Get<Picture>()?.Colour = colour;
}
