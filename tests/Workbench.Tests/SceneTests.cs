using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;
using Engine.SceneFiles;
using Workbench.Build;
using Workbench.Scenes;

namespace Workbench.Tests;

public sealed class SceneTests : IDisposable
{
    private const string Hall = """
        scene Hall
        Cat: Picture Button OnClick=Cat.Hid
        Row: Row Words=Hello
        """;

    private readonly ProjectFolder _project = new(Directory.CreateTempSubdirectory("project").FullName);

    public SceneTests()
    {
        _project.Write("levels/5/hall.scene", Hall);
        _project.Write("templates/Row.scene", "template Row Words\nLabel: Label key={Words}");
        _project.Write("templates/words.scene", "texts\n  Hello = Good morning");
    }

    public void Dispose() => Directory.Delete(_project.Root, true);

    [Fact]
    public void Only_a_scene_without_mistakes_is_packed_for_its_bundle()
    {
        StepReport report = new SceneStep().Run(_project, Bundle.All(_project));
        Assert.Equal("content/levels/5/hall.scene:2:33: Cat has no method Hid; did you mean Hide?", Assert.Single(report.Faults));
        string pack = Path.Combine(_project.Built, "5", "scenes", "Hall.pack");
        Assert.False(File.Exists(pack));

        _project.Write("levels/5/hall.scene", Hall.Replace("Hid", "Hide"));
        Assert.Equal((1, 0), (new SceneStep().Run(_project, Bundle.All(_project)).Made, new SceneStep().Run(_project, Bundle.All(_project)).Made));
        Assert.True(File.Exists(pack));
    }

    [Fact]
    public void A_scene_can_use_only_content_of_its_own_bundle_and_the_common_one()
    {
        _project.Write("levels/6/texts.csv", "Key,ENGLISH\nL6_Cat,A cat");
        _project.Write("../build/content/common/sounds/tap.ogg", "");
        _project.Write("../build/content/common/sounds/bell.ogg", "");
        _project.Write("../build/content/5/sounds/5/bell.ogg", "");
        _project.Write("../build/content/6/sounds/6/drum.ogg", "");
        _project.Write("../build/content/6/pictures.json", """[{"Name":"6/cat"}]""");
        _project.Write("levels/5/hall.scene", """
            scene Hall
            Bell: Button sound=bell Speaker clip=bell
            Tap: Button sound=tap Speaker clip=tap
            Drum: Button sound=drum Speaker clip=6/drum
            Cat: Picture art=6/cat
              Label key=L6_Cat
            """);

        var library = new SceneLibrary(_project);
        var mistakes = new Mistakes();
        SceneModel hall = library.Compile(library.Scenes.Single(), mistakes);
        Assert.Equal(
            [
                "content/levels/5/hall.scene:4:20: the sound drum isn't loaded with this scene: it lies in content/levels/6",
                "content/levels/5/hall.scene:4:38: the sound 6/drum isn't loaded with this scene: it lies in content/levels/6",
                "content/levels/5/hall.scene:5:18: the picture 6/cat isn't loaded with this scene: it lies in content/levels/6",
                "content/levels/5/hall.scene:6:13: the text L6_Cat isn't loaded with this scene: it lies in content/levels/6/texts.csv:2",
            ],
            mistakes.Select(mistake => mistake.ToString()));
        Assert.Equal(["5/bell", "tap"], hall.Components.Select(component => component.Value("sound")?.Content).OfType<string>().Take(2));
        Assert.Equal(["5/bell", "tap"], hall.Components.Select(component => component.Value("clip")?.Content)
            .OfType<SoundName>().Take(2).Select(sound => sound.Name));
    }

    [Fact]
    public void The_language_server_reports_mistakes_and_suggests_what_fits_at_the_cursor()
    {
        string address = new Uri(Path.Combine(_project.Content, "levels", "5", "hall.scene")).AbsoluteUri;
        string unsaved = Hall.Replace("Words=Hello", "Word=Hello").Replace("Hid", "Hide");
        var document = new JsonObject { ["uri"] = address, ["text"] = unsaved };
        var output = new MemoryStream();
        new LanguageServer(_project, Messages(
            new JsonObject { ["id"] = 1, ["method"] = "initialize" },
            new JsonObject { ["method"] = "textDocument/didOpen", ["params"] = new JsonObject { ["textDocument"] = document } },
            Completion(2, address, 1, unsaved.Split('\n')[1].IndexOf("Hide", StringComparison.Ordinal) + 2),
            Completion(3, address, 1, 7)), output).Serve();

        JsonNode[] answers = [.. Bodies(output)];
        JsonArray mistakes = answers[1]["params"]!["diagnostics"]!.AsArray();
        Assert.Equal(["Row needs Words=…", "Row has no Word; did you mean Words?"], mistakes.Select(mistake => (string?)mistake!["message"]));
        Assert.Equal((2, 9), ((int)mistakes[1]!["range"]!["start"]!["line"]!, (int)mistakes[1]!["range"]!["start"]!["character"]!));
        Assert.Contains("Show", Labels(answers[2]));
        Assert.Contains("Picture", Labels(answers[3]));
        Assert.Contains("Row", Labels(answers[3]));
    }

    private static JsonObject Completion(int id, string address, int line, int column) => new()
    {
        ["id"] = id,
        ["method"] = "textDocument/completion",
        ["params"] = new JsonObject
        {
            ["textDocument"] = new JsonObject { ["uri"] = address },
            ["position"] = new JsonObject { ["line"] = line, ["character"] = column },
        },
    };

    private static IEnumerable<string?> Labels(JsonNode answer) => answer["result"]!.AsArray().Select(choice => (string?)choice!["label"]);

    private static MemoryStream Messages(params JsonObject[] messages) =>
        new(Encoding.UTF8.GetBytes(string.Concat(messages.Select(message => message.ToJsonString())
            .Select(text => $"Content-Length: {Encoding.UTF8.GetByteCount(text)}\r\n\r\n{text}"))));

    private static IEnumerable<JsonNode> Bodies(MemoryStream output)
    {
        byte[] all = output.ToArray();
        for (int at = 0; at < all.Length;)
        {
            int end = at + all.AsSpan(at).IndexOf("\r\n\r\n"u8);
            int length = int.Parse(Encoding.ASCII.GetString(all, at + 16, end - at - 16), CultureInfo.InvariantCulture);
            yield return JsonNode.Parse(all.AsSpan(end + 4, length))!;
            at = end + 4 + length;
        }
    }
}
