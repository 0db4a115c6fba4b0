namespace Engine.Tests.Core;

public sealed class ScenesTests : IDisposable
{
    private readonly Stage _stage = new();

    public ScenesTests() => _stage.App.Scenes.Source = new Builder();

    private Scenes Scenes => _stage.App.Scenes;

    [Fact]
    public void All_of_one_on_top_is_enabled_before_its_completion_is_told()
    {
        bool? wasEnabled = null, wasStarted = null;
        Scenes.LoadOnTop("page").Done += _ => throw new InvalidOperationException("one listener's fault");
        Scenes.LoadOnTop("page").Done += _ =>
        {
            Guest guest = Scenes.Open[^1].Find<Guest>()!;
            (wasEnabled, wasStarted) = (guest.IsThere, guest.HasStarted);
        };
        _stage.Frame();
        Assert.Equal((true, false), (wasEnabled, wasStarted));
        Assert.Single(_stage.Faults);
    }

    [Fact]
    public void Looking_up_begins_in_the_scene_that_asks()
    {
        Node below = _stage.Add("Canvas");
        Scenes.LoadOnTop("page");
        _stage.Frame();
        Node above = Scenes.Open[^1].Find("Canvas")!;
        Assert.Equal((below, above), (Scenes.Find("Canvas", below), Scenes.Find("Canvas", above)));

        Scenes.Unload("page");
        _stage.Frame();
        Assert.Same(below, Scenes.Find("Canvas", above));
    }

    [Fact]
    public void Only_what_is_kept_outlives_a_change()
    {
        Node music = _stage.Add("Music"), chair = _stage.Add("Chair");
        Scenes.Keep(music);
        Scenes.Load("page");
        _stage.Frame();
        Assert.True(music.Exists());
        Assert.False(chair.Exists());
        Assert.Equal("page", Scenes.Active.Name);
    }

    [Fact]
    public async Task A_scene_built_ahead_comes_when_it_is_asked_for_and_holds_up_no_other()
    {
        Task<Scene> ahead = Scenes.Prepare("page");
        Scenes.LoadOnTop("question");
        _stage.Frame();
        Assert.Equal(("Stage", true), (Scenes.Active.Name, Scenes.IsOpen("question")));

        Scenes.Load("page", ahead);
        _stage.Frame();
        Assert.Same(await ahead, Scenes.Active);
    }

    [Fact]
    public void Pictures_that_no_open_scene_holds_are_given_back_and_can_be_read_again()
    {
        var files = new Files();
        _stage.App.Assets.Mount(files);
        Art held = _stage.App.Assets.Art("held"), left = _stage.App.Assets.Art("left");
        Node sign = _stage.Add("Sign");
        sign.Add(new Picture { Art = held });
        Scenes.Keep(sign);
        _stage.Add("Chair").Add(new Picture { Art = left });
        Assert.Equal(held.Image.Width, left.Image.Width);
        Scenes.Load("page");
        _stage.Frame();
        Assert.Equal(held.Image.Width, left.Image.Width);
        Assert.Equal(["held.png", "left.png", "left.png"], files.Read);
    }

    public void Dispose() => _stage.Dispose();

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

    private sealed class Builder : ISceneSource
    {
        public bool Has(string name) => true;

        public Scene Build(string name, App app)
        {
            var scene = new Scene(name, app);
            scene.Add(new Node("Canvas")).Add<Guest>();
            return scene;
        }
    }

    private sealed class Guest : Component
    {
        public bool IsThere, HasStarted;

        protected internal override void Enabled() => IsThere = true;

        protected internal override void Started() => HasStarted = true;
    }
}
