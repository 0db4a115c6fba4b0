using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Drawing;

/// <summary>Without a graphics card, <see cref="Backdrop"/> keeps a picture of all that stands still. Players must see the same as without it.</summary>
public sealed class BackdropTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly Random _random = new(7);
    private readonly Art _bowl = new("bowl", Paint(canvas => canvas.DrawCircle(32, 32, 30, new SKPaint { Color = SKColors.White, IsAntialias = true })), 32);
    private readonly Art _wall = new("wall", Paint(canvas => canvas.Clear(SKColors.Peru)), 8);
    private readonly Art _room = new(new ArtEntry { Name = "room", Width = 64, Height = 64, Scale = 1.6f, IsOpaque = true },
        () => Paint(canvas => canvas.Clear(SKColors.Teal)));
    private bool _hasRooms;
    private int _redrawnParts;

    /// <param name="hasRooms">Whether some objects are opaque pictures that fill the screen: what lies behind them is never drawn.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_any_random_change_the_picture_is_the_same_with_and_without_a_backdrop(bool hasRooms)
    {
        _hasRooms = hasRooms;
        for (int i = 0; i < 40; i++)
            Add();
        using var backdrop = new Backdrop(Surface);
        for (int frame = 0; frame < 1200; frame++)
        {
            if (_random.Next(12) == 0) // The frames in between let objects stand still long enough to be kept.
                Change(Pick());
            (int width, int height) = (frame / 400) switch { 0 => (160, 90), 1 => (200, 90), _ => (320, 180) };
            _engine.Frame();

            _engine.App.Backdrop = backdrop;
            using SKBitmap kept = Draw(width, height);
            _redrawnParts += backdrop.Damaged.Count;
            _engine.App.Backdrop = null;
            using SKBitmap plain = Draw(width, height);
            Assert.True(Difference(kept, plain) < 24, $"frame {frame}"); // Soft edges are rounded a little differently when only a part is drawn.
        }

        Assert.Empty(_engine.Faults);
        Assert.InRange(_redrawnParts, 20, 600); // With a backdrop that keeps nothing, it would be more.
    }

    [Fact]
    public void An_object_that_moves_in_front_of_its_neighbour_is_drawn_in_front()
    {
        Node[] plates = [_engine.Add("red", default, Vector2.One), _engine.Add("blue", default, Vector2.One)];
        plates[0].Add(new Plate { Colour = SKColors.Red });
        plates[1].Add(new Plate { Colour = SKColors.Blue });
        using var backdrop = new Backdrop(Surface);
        _engine.App.Backdrop = backdrop;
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

    public void Dispose() => _engine.Dispose();

    private Node Pick()
    {
        Node[] all = [.. _engine.Scene.Roots.SelectMany(root => (Node[])[root, .. root.Children])];
        return all[_random.Next(all.Length)];
    }

    private void Add(Node? parent = null)
    {
        var node = new Node("thing") { Position = Place(), Turn = _random.Next(3) * 90, Size = new Vector2(1 + _random.Next(4)), Order = _random.Next(2) };
        if (parent == null)
            _engine.Scene.Add(node);
        else
            parent.Add(node);
        switch (_random.Next(12))
        {
            case 0: node.Add(new Plate { Corner = 0.3f }); break;
            case 1: node.Add(new Label { Text = "The tide is out", FontSize = 30, Shadow = SKColors.Navy }); break;
            case 2: node.Add(new Picture { Art = _wall }); break;
            case 5 when _hasRooms: (node.Size, _) = (null, node.Add(new Picture { Art = _room })); break;
            case 3: node.Add(new Particles { Art = _bowl, Rate = 0.5f }); break;
            case 4: node.Add(new Line { Points = [Vector2.Zero, Place()], Width = 0.2f }); break;
            default: node.Add(new Picture { Art = _bowl }); break;
        }

        node.Get<Visual>()!.Colour = new SKColor((uint)_random.Next()).WithAlpha(255);
        if (_random.Next(5) == 0)
            node.Add<Mask>();
    }

    private void Change(Node node)
    {
        switch (_random.Next(12))
        {
            case 0: node.IsOn = !node.IsOn; break;
            case 1: node.Alpha = _random.Next(3) / 2f; break;
            case 2 or 9 or 10: node.Order = _random.Next(3); break;
            case 3: node.Get<Visual>()!.Colour = SKColors.White.WithAlpha((byte)_random.Next(256)); break;
            case 4: node.Destroy(); Add(); break;
            case 5: Add(node.Parent ?? node); break;
            case 6: _ = node.MoveTo(Place(), 0.4f); break;
            case 7: node.Size = new Vector2(_random.Next(1, 6), 2); break;
            default: node.Position = Place(); break;
        }
    }

    private Vector2 Place() => new(_random.Next(-7, 8), _random.Next(-4, 5));

    private SKBitmap Draw(int width, int height)
    {
        using SKSurface surface = Surface(width, height);
        _engine.App.Draw(surface.Canvas, width, height);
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
