using Korb_Mirel;
using Workbench.Build;
using Workbench.Texts;

namespace Workbench.Tests;

public sealed class TextTests : IDisposable
{
    private readonly ProjectFolder _project = new(Directory.CreateTempSubdirectory("project").FullName);

    public void Dispose() => Directory.Delete(_project.Root, true);

    [Fact]
    public void Texts_of_a_sheet_reach_the_game_and_missing_translations_are_English()
    {
        _project.Write("texts/common.csv", "Key,ENGLISH,FRENCH,THAI\r\nQuit,\"Quit, really?\" , Quitter ?,ออก\r\n,,,\r\nLast,\"\"\"Out,\"\"\r\nhe said.\",Dehors[_newline_]Fin\r\n");
        _project.Write("levels/5/texts.csv", "Key,ENGLISH\nL5_Cat,A cat");
        StepReport report = Build();

        Assert.Empty(report.Faults);
        Assert.Equal(2, report.Made);
        Assert.Contains(report.Remarks, remark => remark.Contains("1 of 2", StringComparison.Ordinal)
            && remark.Contains("THAI", StringComparison.Ordinal) && remark.Contains("Last", StringComparison.Ordinal));
        Assert.Equal(0, Build().Made);

        LocalizationAsset common = Read(Bundle.Common, "Quor_Common");
        Assert.Equal(("Quit, really?", "\"Out,\"\nhe said."), Words(common, Languages.ENGLISH));
        Assert.Equal(("Quitter ?", "Dehors\nFin"), Words(common, Languages.FRENCH));
        Assert.Equal(("ออก", "\"Out,\"\nhe said."), Words(common, Languages.THAI));
        Assert.Equal("A cat", Read("5", "Localization_Level_5").GetLanguageData("26")!["L5_Cat"]);

        static (string, string) Words(LocalizationAsset asset, Languages language) =>
            asset.GetLanguageData($"{(int)language + 1}") is { } texts ? (texts["Quit"], texts["Last"]) : default;
    }

    [Theory]
    [InlineData("Key,ENGLISH\nTwice,a\nOther,b", "content/levels/5/texts.csv:2: Twice is there already, at content/texts/common.csv:2")]
    [InlineData("Key,ENGLISH,FRENCH\nCoins,{0} coins,des pièces", "content/texts/common.csv:2: Coins should hold {0} in FRENCH too: des pièces")]
    [InlineData("Key,ENGLISH,FRENCH\nCoins,,pièces", "content/texts/common.csv:2: Coins has no English words")]
    [InlineData("Key,ENGLISH,KLINGON\n", "content/texts/common.csv: there is no language KLINGON")]
    [InlineData("Key,ENGLISH\nOne,Stop, thief", "content/texts/common.csv:2: One has more cells than there are languages; texts with commas need quotes")]
    public void Mistakes_in_a_sheet_are_reported_with_their_place(string sheet, string fault)
    {
        _project.Write("levels/5/texts.csv", "Key,ENGLISH\nTwice,a");
        _project.Write("texts/common.csv", sheet);
        Assert.Equal(fault, Assert.Single(Build().Faults));
    }

    [Fact]
    public void A_new_line_of_a_dialogue_does_not_take_the_translations_of_the_next()
    {
        _project.Write("levels/5/texts.csv", "Key,ENGLISH,GERMAN\nDia_0,Early.,Früh.\nDia_1,How early?,Wie früh?");
        Assert.Empty(Build("Early, yes.", "How early?").Faults);
        Assert.StartsWith("Dia_1: these words were Dia_0", Build("Well.", "Early.", "How early?").Faults[0]);

        StepReport Build(params string[] lines) => BuildWith("5", lines);
    }

    [Fact]
    public void The_text_of_a_scene_must_lie_in_a_sheet_that_is_loaded_with_the_scene()
    {
        _project.Write("levels/5/texts.csv", "Key,ENGLISH\nDia_0,Early.");
        _project.Write("levels/6/texts.csv", "Key,ENGLISH\nL6_Cat,A cat");
        Assert.Equal(["Dia_0: the text Dia_0 isn't loaded with this scene: it lies in content/levels/5/texts.csv:2"], BuildWith("6", "Early.").Faults);
        Assert.Empty(BuildWith("5", "Early.").Faults);
    }

    private StepReport BuildWith(string bundle, params string[] lines)
    {
        Bundle[] bundles = Bundle.All(_project);
        Bundle chosen = bundles.First(other => other.Name == bundle);
        return new TextStep(() => lines.Select((line, i) => new SceneText($"Dia_{i}", line, $"Dia_{i}", chosen))).Run(_project, bundles);
    }

    private StepReport Build() => new TextStep(() => []).Run(_project, Bundle.All(_project));

    private LocalizationAsset Read(string bundle, string name)
    {
        using FileStream file = File.OpenRead(Path.Combine(_project.Built, bundle, LocalizationAsset.PathOf(name)));
        return LocalizationAsset.Read(file);
    }
}
