using System.Numerics;
using Engine;
using SkiaSharp;

namespace Quor_Common.Quor_Level_719;

/// <summary>A painted stone. Those that may come next breathe.</summary>
public sealed class ArrowPoint : Button
{
    private const float BlinkScale = 0.9f, BlinkSeconds = 0.3f;
    private const float ShakeSeconds = 0.4f, PointScale = 0.35f;

    public Wyx04manager manager = null!;

    /// <summary>All that its arrow points at.</summary>
    public ArrowPoint[] ClickablePoints = [];
    public bool IsKing;

    /// <summary>How it looks while nobody has stepped on it. The king's is always white.</summary>
    public SKColor gray = SKColors.Gray;

    private Tween? _breath, _shake, _leap;

    public ArrowPoint() => Sound = null; // The board makes the sound, and only for a step.

    /// <summary>Somebody has stepped on it.</summary>
    public bool IsClicked { get; private set; }

    public Vector2 StartScale { get; private set; }

    /// <summary>Steps on another stone, if the arrow points there.</summary>
    public bool ClickMatch(ArrowPoint stone)
    {
        if (!ClickablePoints.Contains(stone))
            return false;
        stone.Glow();
        return true;
    }

    public void Glow()
    {
        manager.audioManager?.StartPlayingAudio(1);
        Light();
    }

    /// <summary>Shows where the way can go on.</summary>
    public void Blink()
    {
        foreach (ArrowPoint next in ClickablePoints.Where(static stone => !stone.IsClicked))
            next.Breathe();
    }

    public void BlickOff()
    {
        foreach (ArrowPoint next in ClickablePoints)
            next.Rest();
    }

    /// <summary>Nobody gets here from the last stone.</summary>
    internal void Refuse()
    {
        _shake?.Finish();
        _shake = Node.ShakeTurn(ShakeSeconds);
    }

    /// <summary>Its arrow leaps: it says where the way goes on.</summary>
    internal void Point()
    {
        _leap?.Finish();
        _leap = Node.Child("Arrow")?.PunchScale(ShakeSeconds, PointScale);
    }

    public void Restart()
    {
        Rest();
        IsClicked = false;
        Paint(IsKing ? SKColors.White : gray);
    }

    internal void Light()
    {
        IsClicked = true;
        Paint(SKColors.White);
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

    private void Breathe()
    {
        Rest();
        _breath = Node.ScaleTo(StartScale * BlinkScale, BlinkSeconds, Ease.InOutSine).Loop();
    }

    private void Rest()
    {
        _breath?.Stop();
        Node.Scale = StartScale;
    }

    private void Paint(SKColor colour) => Node.Get<Picture>()?.Colour = colour;
}
