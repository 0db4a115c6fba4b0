namespace Engine.Tests.Core;

public sealed class ScenesTests : IDisposable
{
    private readonly TestEngine _engine = new();

    public ScenesTests() => _engine.App.Scenes.Source = new Builder();

    private Scenes Scenes => _engine.App.Scenes;

    [Fact]
    public void A_scene_loaded_on_top_is_enabled_but_not_started_when_Done_is_raised()
    {
        bool? wasEnabled = null, wasStarted = null;
        Scenes.LoadOnTop("page").Done += _ => throw new InvalidOperationException("one listener's fault");
        Scenes.LoadOnTop("page").Done += _ =>
        {
            StateRecorder recorder = Scenes.Open[^1].Find<StateRecorder>()!;
            (wasEnabled, wasStarted) = (recorder.IsEnabled, recorder.HasStarted);
        };
        _engine.Frame();
        Assert.Equal((true, false), (wasEnabled, wasStarted));
        Assert.Single(_engine.Faults);
    }

    [Fact]
    public void Find_searches_first_in_the_scene_of_the_object_that_asks()
    {
        Node below = _engine.Add("Canvas");
        Scenes.LoadOnTop("page");
        _engine.Frame();
        Node above = Scenes.Open[^1].Find("Canvas")!;
        Assert.Equal((below, above), (Scenes.Find("Canvas", below), Scenes.Find("Canvas", above)));

        Scenes.Unload("page");
        _engine.Frame();
        Assert.Same(below, Scenes.Find("Canvas", above));
    }

    [Fact]
    public void Only_objects_given_to_Keep_survive_the_change_to_another_scene()
    {
        Node music = _engine.Add("Music"), chair = _engine.Add("Chair");
        Scenes.Keep(music);
        Scenes.Load("page");
        _engine.Frame();
        Assert.True(music.Exists());
        Assert.False(chair.Exists());
        Assert.Equal("page", Scenes.Active.Name);
    }

    [Fact]
    public async Task A_prepared_scene_opens_only_when_it_is_loaded_and_delays_no_other()
    {
        Task<Scene> ahead = Scenes.Prepare("page");
        Scenes.LoadOnTop("question");
        _engine.Frame();
        Assert.Equal(("Stage", true), (Scenes.Active.Name, Scenes.IsOpen("question")));

        Scenes.Load("page", ahead);
        _engine.Frame();
        Assert.Same(await ahead, Scenes.Active);
    }

    [Fact]
    public void Pictures_that_no_open_scene_uses_are_freed_and_read_again_when_needed()
    {
        var files = new Files();
        _engine.App.Assets.Mount(files);
        Art held = _engine.App.Assets.Art("held"), left = _engine.App.Assets.Art("left");
        Node sign = _engine.Add("Sign");
        sign.Add(new Picture { Art = held });
        Scenes.Keep(sign);
        _engine.Add("Chair").Add(new Picture { Art = left });
        Assert.Equal(held.Image.Width, left.Image.Width);
        Scenes.Load("page");
        _engine.Frame();
        Assert.Equal(held.Image.Width, left.Image.Width);
        Assert.Equal(["held.png", "left.png", "left.png"], files.Read);
    }

    public void Dispose() => _engine.Dispose();

    /// <summary>Has two pictures, and notes each time that one of them is read.</summary>
    private sealed class Files : IAssetSource
    {
        public readonly List<string> Read = [];

        public Stream? Open(string path)
        {
            if (path == "pictures.json")
                return new MemoryStream("""[{"Name":"held","File":"held.png"},{"Name":"left","File":"left.png"}]"""u8.ToArray());
            Read.Add(path);
            using var picture = new SkiaSharp.SKBitmap(2, 2);
            return new MemoryStream(picture.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100).ToArray());
        }
    }

    /// <summary>Has a scene for every name, with an object <c>Canvas</c> in it.</summary>
    private sealed class Builder : ISceneSource
    {
        public bool Has(string name) => true;

        public Scene Build(string name, App app)
        {
            var scene = new Scene(name, app);
            scene.Add(new Node("Canvas")).Add<StateRecorder>();
            return scene;
        }
    }

    private sealed class StateRecorder : Component
    {
        public bool IsEnabled, HasStarted;

        protected internal override void Enabled() => IsEnabled = true;

        protected internal override void Started() => HasStarted = true;
    }
}
