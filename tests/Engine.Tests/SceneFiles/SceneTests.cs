using System.Numerics;
using Engine.SceneFiles;
using SkiaSharp;

namespace Engine.Tests.SceneFiles;

/// <summary>Compiles the text of a scene, opens it, and checks the objects that come out.</summary>
public sealed class SceneTests : IDisposable
{
    private readonly TestEngine _engine = new();

    public void Dispose()
    {
        _engine.Dispose();
        Assert.Empty(_engine.Faults);
    }

    [Fact]
    public void Objects_components_values_and_calls_are_built_as_written()
    {
        Scene scene = Open("""
            scene Test
            Cat: at=1.5,-2 +hidden turn=90 Picture art=cat -touch Knob OnClick=Bell.Ring
              OnClick += Bell.Ring(3), Bell.Ring("softly, now"), Bell.SetVolume(1), Bell.Muffle(yes), Bell.Hang(Cat), Bell.IsMuffled(yes), Cat.Show
              Tail: scale=0.5 // a child
            Bell: Bell
            Sign: Sign
              text = Mind the "cat", please // she bites
              colour = #ffcc0080
            """);

        Node cat = scene.Find("Cat")!;
        Assert.Equal((new Vector2(1.5f, -2), 90f, false), (cat.Position, cat.Turn, cat.IsOn));
        Assert.False(cat.Get<Picture>()!.Touch);
        Assert.Equal(new Vector2(0.5f), scene.Find("Cat/Tail")!.Scale);
        Assert.Equal("Mind the \"cat\", please", scene.Find<Sign>()!.text);
        Assert.Equal(new SKColor(0xff, 0xcc, 0, 0x80), scene.Find<Sign>()!.colour);

        cat.Get<Knob>()!.OnClick.Raise();
        Bell bell = scene.Find<Bell>()!;
        Assert.Equal(["ring", "ring 3", "ring softly, now", "volume 1", "muffle True", "hang Cat"], bell.Told);
        Assert.True(bell.IsMuffled && cat.IsOn);
    }

    [Fact]
    public void Blank_lines_can_hold_tabs_and_quoted_texts_quotes_and_slashes()
    {
        Scene scene = Open("scene Test\n\t\n\t // a comment\nSign: Sign text=\"a \\\" // b\" // a comment");
        Assert.Equal("a \" // b", scene.Find<Sign>()!.text);
    }

    [Fact]
    public void Rows_of_a_table_become_objects_or_records()
    {
        Scene scene = Open("""
            scene Test
            Row:
              each Knob [at order +hidden]
                A 1,0 3
                B 2,0 - -hidden OnClick=Inner.Destroy
                  Inner: Bell
            Script: Script
              Pages = Row/*
              Path = 1,2 3,4
              Steps [Id Mood Knob IsLast] Acts [Id Clip Knob]
                1 Cross A yes Name="the first"
                  0 - B +CanClick InteractionState.objectsToShow=A,B
                    OnStarted = Inner.Ring("first"), Inner.GoTo(last)
                    InteractionState.Seconds = 1.5
                  1
                7 - - Order="the first",7
            """, ("b.scene", """
            scene Test
            in Script
              Steps [Id Name]
                8 last
            """));

        Script script = scene.Find<Script>()!;
        (Node a, Node b) = (scene.Find("A")!, scene.Find("B")!);
        Assert.Equal((false, true, 3, new Vector2(2, 0)), (a.IsOn, b.IsOn, a.Order, b.Position));
        Assert.Equal([a, b], script.Pages);
        Assert.Equal([new Vector2(1, 2), new Vector2(3, 4)], script.Path);
        Assert.Equal([1, 7, 8], script.Steps.Select(step => step.Id));
        Assert.Equal((Mood.Cross, a.Get<Knob>(), true), (script.Steps[0].Mood, script.Steps[0].Knob, script.Steps[0].IsLast));
        Assert.Equal([1, 7], script.Steps[1].Order);

        Act act = script.Steps[0].Acts[0];
        Assert.Equal(2, script.Steps[0].Acts.Count);
        Assert.Equal((b.Get<Knob>(), true, 1.5f), (act.Knob, act.CanClick, act.InteractionState.Seconds));
        Assert.Equal([a, b], act.InteractionState.objectsToShow);
        act.OnStarted.Raise();
        Assert.Equal(["ring first", "8"], scene.Find<Bell>()!.Told);
    }

    [Fact]
    public void Fields_wired_by_name_never_point_into_another_copy_of_the_template()
    {
        Scene scene = Open("""
            scene Test
            each Window
              First
                GoldBell: Bell
              Second
            """, ("Window.scene", """
            template Window
            Script wire
            """));

        Assert.NotNull(scene.Find("First")!.Get<Script>()!.GoldBell);
        Assert.Null(scene.Find("Second")!.Get<Script>()!.GoldBell);
    }

    [Fact]
    public void Names_in_a_template_mean_its_own_objects_first_and_each_copy_can_be_changed()
    {
        Scene scene = Open("""
            scene Test
            Bell: Bell
            Script: Script wire
            each Shop [Count]
              Silver 5
              Gold   "10 coins" Key=Hello
                in Label
                  colour = #ff0000
                  New: at=0,1
            """, ("Shop.scene", """
            template Shop Count Key=

            Buy: Knob OnClick=Bell.Ring("{Count}")
            Label: Sign text={Count} key={Key}
            Bell: Bell
            """), ("c.scene", """
            scene Test
            in Gold/Buy
              OnClick = Label.Hide
            """));

        scene.Find("Silver/Buy")!.Get<Knob>()!.OnClick.Raise();
        Assert.Equal(["ring 5"], scene.Find("Silver/Bell")!.Get<Bell>()!.Told);
        Assert.Equal("10 coins", scene.Find("Gold/Label")!.Get<Sign>()!.text);
        Assert.Equal("Hello", scene.Find("Gold/Label")!.Get<Sign>()!.key);
        Assert.NotNull(scene.Find("Gold/Label/New"));
        scene.Find("Gold/Buy")!.Get<Knob>()!.OnClick.Raise();
        Assert.Empty(scene.Find("Gold/Bell")!.Get<Bell>()!.Told);
        Assert.False(scene.Find("Gold/Label")!.IsOn);

        Script script = scene.Find<Script>()!;
        Assert.Same(scene.Find("Gold/Bell")!.Get<Bell>(), script.GoldBell);
        Assert.Null(script.Missing);
    }

    [Fact]
    public void A_block_of_text_is_parsed_by_the_games_reader_or_kept_as_written()
    {
        Scene scene = Open("""
            scene Test
            Script: Script
              Play |
                Cat: Miau: miau.

                Dog: "Wau"
              Note |
                Dear // all,

                  bye
            """);

        Script script = scene.Find<Script>()!;
        Assert.Equal([("Cat", "Play_4"), ("Dog", "Play_6")], script.Play.Select(line => (line.Who, line.Key)));
        Assert.Equal("Dear // all,\n\n  bye", script.Note);
    }

    [Fact]
    public void A_part_of_a_picture_lies_where_it_was_cut_from_unless_the_scene_places_it()
    {
        _engine.App.Assets.Mount(new Pictures("""[{"Name":"716/hall/plate","Place":[3,-1]},{"Name":"716/cat"}]"""));
        Scene scene = Open("""
            scene Test
            Plate: Picture art=hall/plate
            Moved: at=0,0 Picture art=hall/plate
            Cat: Picture art=cat
            """);
        Assert.Equal([new Vector2(3, -1), default, default], scene.Nodes.Select(node => node.Position));
        Assert.Equal("716/cat", scene.Find("Cat")!.Get<Picture>()!.Art!.Name);
    }

    [Fact]
    public void References_within_a_copied_object_point_to_the_copy()
    {
        Scene scene = Open("""
            scene Test
            Outer: Bell
            Slot: at=1,1 Knob OnClick=Own.Ring,Outer.Ring Animator default=drop
              clip drop 1
                0 Own.at=0,5 1
                0 Own.Ring(9)
              Own: Bell Label key=Hello
              Script: Script Door=Own GoldBell=Outer
                Steps [Knob] Acts [Clip]
                  Slot
                    Slot/drop
            """);
        Node slot = scene.Find("Slot")!;
        Node copy = slot.Copy(slot);
        copy.Get<Knob>()!.OnClick.Raise();
        _engine.Seconds(1.1f);

        (Bell own, Bell old) = (copy.Child("Own")!.Get<Bell>()!, slot.Child("Own")!.Get<Bell>()!);
        Assert.Equal(["ring", "ring 9"], own.Told);
        Assert.Equal(["ring 9"], old.Told);
        Assert.Equal(["ring"], scene.Find("Outer")!.Get<Bell>()!.Told);
        Assert.Equal(new Vector2(0, 5), own.Node.Position);
        Assert.Equal("Hello", own.Node.Get<Label>()!.Key);

        Script script = copy.Find<Script>()!;
        Assert.Equal((own.Node, scene.Find("Outer")!.Get<Bell>()), (script.Door, script.GoldBell));
        Assert.Same(copy.Get<Knob>(), script.Steps[0].Knob);
        Assert.Same(copy.Get<Animator>()!.Clip("drop"), script.Steps[0].Acts[0].Clip);
        Assert.NotSame(slot.Find<Script>()!.Steps[0], script.Steps[0]);
    }

    [Fact]
    public void A_packed_scene_that_is_cut_short_or_names_unknown_members_is_refused()
    {
        byte[] pack = Pack("scene Test\nBell: Bell Volume=3");
        string text = System.Text.Encoding.Latin1.GetString(pack);
        Refuse(text.Replace("Volume", "Valume"), "no Bell.Valume");
        Refuse(text.Replace("Engine.Tests.SceneFiles.Bell", "System.Diagnostics.ProcessXX"), "no component System.Diagnostics.ProcessXX");
        for (int length = 0; length < text.Length; length++)
            Refuse(text[..length], "");

        void Refuse(string bytes, string why)
        {
            InvalidDataException refusal = Assert.Throws<InvalidDataException>(() =>
                SceneStore.Build("Test", System.Text.Encoding.Latin1.GetBytes(bytes), _engine.App, Types));
            Assert.Contains(why, refusal.Message);
        }
    }

    private Scene Open(string text, params (string File, string Text)[] more)
    {
        Scene scene = SceneStore.Build("Test", Pack(text, more), _engine.App, Types);
        _engine.App.Scenes.Enter(scene);
        return scene;
    }

    private static byte[] Pack(string text, params (string File, string Text)[] more)
    {
        var mistakes = new Mistakes();
        SceneModel model = new SceneCompiler(Types).Compile("Test", "716", [("a.scene", text), .. more], mistakes, new KnownNames());
        Assert.Equal("", string.Join('\n', mistakes.Select(mistake => mistake.ToString())));
        return SceneCompiler.Pack(model);
    }

    private static SceneTypes Types { get; } = new(typeof(SceneTests).Assembly);

    private sealed class Pictures(string list) : IAssetSource
    {
        public Stream? Open(string path) => path == "pictures.json" ? new MemoryStream(System.Text.Encoding.UTF8.GetBytes(list)) : null;
    }
}
