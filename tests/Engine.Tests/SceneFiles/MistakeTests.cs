using Engine.SceneFiles;

namespace Engine.Tests.SceneFiles;

/// <summary>The scenes in the folder <c>Wrong</c> are full of mistakes. What the compiler must report stands in them behind <c>//!</c>.</summary>
public sealed class MistakeTests
{
    [Fact]
    public void Exactly_the_expected_mistakes_are_reported_at_their_line_and_column()
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "SceneFiles", "Wrong");
        (string File, string Text)[] files = [.. Directory.GetFiles(folder).Order().Select(file => (Path.GetFileName(file), File.ReadAllText(file)))];
        var mistakes = new Mistakes();
        new SceneCompiler(new SceneTypes(typeof(MistakeTests).Assembly)).Compile("Wrong", "716", files, mistakes, new KnownNames());

        string[] told = [.. mistakes.Select(mistake => mistake.ToString())];
        string[] expected = [.. files.SelectMany(file => file.Text.Split('\n')
            .SelectMany((line, i) => Expected(line).Select(text => $"{file.File}:{i + 1}:{text}")))];
        Assert.Equal("", string.Join('\n', expected.Except(told).Select(text => $"missing {text}")
            .Concat(told.Except(expected).Select(text => $"too much {text}"))));
        Assert.True(expected.Length > 20);
    }

    [Fact]
    public void A_rule_of_the_game_checks_its_own_records_and_reports_the_line()
    {
        var mistakes = new Mistakes();
        new SceneCompiler(new SceneTypes(typeof(MistakeTests).Assembly)).Compile("Wrong", "716", [("a.scene", """
            scene Wrong
            Script: Script
              Steps [Id NextId]
                1 2
                2 1 +IsLast
            """)], mistakes);
        Assert.Equal(["a.scene:5:7: the last step goes on to 1"], mistakes.Select(mistake => mistake.ToString()));
    }

    private static IEnumerable<string> Expected(string line) => line.Split(" //! ") is [_, .., string told]
        ? told.Split(" & ").Select(text => string.Join(": ", text.Split(' ', 2)))
        : [];
}
