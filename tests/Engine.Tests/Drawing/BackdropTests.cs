using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Drawing;

/// <summary>Machines without a graphics card keep what stands still. Nobody may see it.</summary>
public sealed class BackdropTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Random _chance = new(7);
    private readonly Art _bowl = new("bowl", Paint(canvas => canvas.DrawCircle(32, 32, 30, new SKPaint { Color = SKColors.White, IsAntialias = true })), 32);
    private readonly Art _wall = new("wall", Paint(canvas => canvas.Clear(SKColors.Peru)), 8);
    private readonly Art _room = new(new ArtEntry { Name = "room", Width = 64, Height = 64, Scale = 1.6f, IsOpaque = true }, () => Paint(canvas => canvas.Clear(SKColors.Teal)));
    private bool _hasRooms;
    private int _painted;

    /// <param name="hasRooms">Some things hide all that lies behind them.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_picture_is_the_same_with_a_backdrop_whatever_happens(bool hasRooms)
    {
        _hasRooms = hasRooms;
        for (int i = 0; i < 40; i++)
            Add();
        using var backdrop = new Backdrop(Surface);
        for (int frame = 0; frame < 1200; frame++)
        {
            if (_chance.Next(12) == 0) // Between them, some have time to settle.
                Change(Pick());
            (int width, int height) = (frame / 400) switch { 0 => (160, 90), 1 => (200, 90), _ => (320, 180) };
            _stage.Frame();

            _stage.App.Backdrop = backdrop;
            using SKBitmap kept = Draw(width, height);
            _painted += backdrop.Damaged.Count;
            _stage.App.Backdrop = null;
            using SKBitmap plain = Draw(width, height);
            Assert.True(Difference(kept, plain) < 24, $"frame {frame}"); // Soft edges are rounded a little differently in parts.
        }

        Assert.Empty(_stage.Faults);
        Assert.InRange(_painted, 20, 600); // Or nothing was kept at all.
    }

    [Fact]
    public void What_rises_over_its_neighbour_is_seen()
    {
        Node[] plates = [_stage.Add("red", default, Vector2.One), _stage.Add("blue", default, Vector2.One)];
        plates[0].Add(new Plate { Colour = SKColors.Red });
        plates[1].Add(new Plate { Colour = SKColors.Blue });
        using var backdrop = new Backdrop(Surface);
        _stage.App.Backdrop = backdrop;
        for (int rise = 0; rise < 4; rise++)
        {
            plates[rise % 2].Order = rise + 1;
            for (int i = 0; i < 40; i++)
            {
                using SKBitmap picture = Draw(320, 180);
                Assert.Equal(plates[rise % 2].Get<Plate>()!.Colour, picture.GetPixel(160, 90));
            }

            Assert.Empty(backdrop.Damaged);
        }
    }

    public void Dispose() => _stage.Dispose();

    private Node Pick()
    {
        Node[] all = [.. _stage.Scene.Roots.SelectMany(root => (Node[])[root, .. root.Children])];
        return all[_chance.Next(all.Length)];
    }

    private void Add(Node? parent = null)
    {
        var node = new Node("thing") { Position = Place(), Turn = _chance.Next(3) * 90, Size = new Vector2(1 + _chance.Next(4)), Order = _chance.Next(2) };
        if (parent == null)
            _stage.Scene.Add(node);
        else
            parent.Add(node);
        switch (_chance.Next(12))
        {
            case 0: node.Add(new Plate { Corner = 0.3f }); break;
            case 1: node.Add(new Label { Text = "The tide is out", FontSize = 30, Shadow = SKColors.Navy }); break;
            case 2: node.Add(new Picture { Art = _wall }); break;
            case 5 when _hasRooms: (node.Size, _) = (null, node.Add(new Picture { Art = _room })); break;
            case 3: node.Add(new Particles { Art = _bowl, Rate = 0.5f }); break;
            case 4: node.Add(new Line { Points = [Vector2.Zero, Place()], Width = 0.2f }); break;
            default: node.Add(new Picture { Art = _bowl }); break;
        }

        node.Get<Visual>()!.Colour = new SKColor((uint)_chance.Next()).WithAlpha(255);
        if (_chance.Next(5) == 0)
            node.Add<Mask>();
    }

    private void Change(Node node)
    {
        switch (_chance.Next(12))
        {
            case 0: node.IsOn = !node.IsOn; break;
            case 1: node.Alpha = _chance.Next(3) / 2f; break;
            case 2 or 9 or 10: node.Order = _chance.Next(3); break;
            case 3: node.Get<Visual>()!.Colour = SKColors.White.WithAlpha((byte)_chance.Next(256)); break;
            case 4: node.Destroy(); Add(); break;
            case 5: Add(node.Parent ?? node); break;
            case 6: _ = node.MoveTo(Place(), 0.4f); break;
            case 7: node.Size = new Vector2(_chance.Next(1, 6), 2); break;
            default: node.Position = Place(); break;
        }
    }

    private Vector2 Place() => new(_chance.Next(-7, 8), _chance.Next(-4, 5));

    private SKBitmap Draw(int width, int height)
    {
        using SKSurface surface = Surface(width, height);
        _stage.App.Draw(surface.Canvas, width, height);
        using SKImage image = surface.Snapshot();
        return SKBitmap.FromImage(image);
    }

    private static int Difference(SKBitmap a, SKBitmap b)
    {
        int most = 0;
        ReadOnlySpan<byte> one = a.GetPixelSpan(), other = b.GetPixelSpan();
        for (int i = 0; i < one.Length; i++)
            most = Math.Max(most, Math.Abs(one[i] - other[i]));
        return most;
    }

    private static SKSurface Surface(int width, int height) => SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));

    private static SKImage Paint(Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(64, 64));
        paint(surface.Canvas);
        return surface.Snapshot();
    }
}
