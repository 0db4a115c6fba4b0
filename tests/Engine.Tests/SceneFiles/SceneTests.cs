using System.Numerics;
using Engine.SceneFiles;
using SkiaSharp;

namespace Engine.Tests.SceneFiles;

/// <summary>From an author's lines to objects that live.</summary>
public sealed class SceneTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose()
    {
        _stage.Dispose();
        Assert.Empty(_stage.Faults);
    }

    [Fact]
    public void Objects_components_and_values_arrive()
    {
        Scene scene = Open("""
            scene Test
            Cat: at=1.5,-2 +hidden turn=90 Picture art=cat -touch Knob OnClick=Bell.Ring
              OnClick += Bell.Ring(3), Bell.Ring("softly, now"), Bell.SetVolume(1), Bell.Muffle(yes), Bell.Hang(Cat), Bell.IsMuffled(yes), Cat.Show
              Tail: scale=0.5 // a child
            Bell: Bell
            Sign: Words
              text = Mind the "cat", please // she bites
              colour = #ffcc0080
            """);

        Node cat = scene.Find("Cat")!;
        Assert.Equal((new Vector2(1.5f, -2), 90f, false), (cat.Position, cat.Turn, cat.IsOn));
        Assert.False(cat.Get<Picture>()!.Touch);
        Assert.Equal(new Vector2(0.5f), scene.Find("Cat/Tail")!.Scale);
        Assert.Equal("Mind the \"cat\", please", scene.Find<Words>()!.text);
        Assert.Equal(new SKColor(0xff, 0xcc, 0, 0x80), scene.Find<Words>()!.colour);

        cat.Get<Knob>()!.OnClick.Raise();
        Bell bell = scene.Find<Bell>()!;
        Assert.Equal(["ring", "ring 3", "ring softly, now", "volume 1", "muffle True", "hang Cat"], bell.Told);
        Assert.True(bell.IsMuffled && cat.IsOn);
    }

    private Scene Open(string text, params (string File, string Text)[] more)
    {
        var mistakes = new Mistakes();
        SceneModel model = new SceneCompiler(Types, new KnownNames()).Compile("Test", "716", [("a.scene", text), .. more], mistakes);
        Assert.Empty(mistakes.Select(mistake => mistake.ToString()));
        Scene scene = SceneStore.Build("Test", SceneCompiler.Pack(model), _stage.App, Types);
        _stage.App.Scenes.Enter(scene);
        return scene;
    }

    private static SceneTypes Types { get; } = new(typeof(SceneTests).Assembly);
}
