using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Interface;

public sealed class ShotTests
{
    [Fact]
    public void An_object_is_shot_alone_though_others_lie_over_it()
    {
        using var stage = new Stage();
        Node box = stage.Add("Box", new Vector2(3, -2), new Vector2(2, 1));
        box.Add(new Plate { Colour = SKColors.Red });
        Node lid = box.AddChild("Lid");
        (lid.Position, lid.Size) = (new Vector2(0, 1), new Vector2(2, 1));
        lid.Add(new Plate { Colour = SKColors.Lime });
        Node cloth = stage.Add("Cloth", default, new Vector2(20, 11));
        cloth.Add(new Plate { Colour = SKColors.Blue });
        stage.Frame();

        using SKBitmap picture = SKBitmap.FromImage(stage.App.Shoot(box, 10)!);
        Assert.Equal((20, 20), (picture.Width, picture.Height));
        Assert.Equal((SKColors.Lime, SKColors.Red), (picture.GetPixel(10, 5), picture.GetPixel(10, 15)));

        box.Hide();
        Assert.Null(stage.App.Shoot(box, 10));
    }
}
