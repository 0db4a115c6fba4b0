using Engine;
using Platform;
using Server;

namespace Workbench.Tests;

/// <summary>With the real server, which starts the real tool.</summary>
public sealed class BundleTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("bundles").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public async Task A_level_is_made_when_somebody_asks_for_it_and_again_when_it_has_changed()
    {
        Write("content/art/palette.txt", "brass #d8a040");
        Write("content/levels/5/walkthrough.play", "");
        Write("content/levels/5/texts.csv", "Key,ENGLISH\nL5_Cat,Cat\n");
        Write("content/levels/5/cat.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 300"><rect width="300" height="300" fill="$brass"/></svg>""");
        Write("content/levels/6/cat.svg", "<svg viewBox"); // What is wrong elsewhere doesn't matter.
        Directory.CreateDirectory(Path.Combine(_folder, "src/ArtKit"));
        Directory.CreateDirectory(Path.Combine(_folder, "src/SoundKit"));
        Write("src/Workbench/Build/PictureFile.cs", "");
        Write("build/bundles/catalogue.json", """[{"Name":"5","File":"quor1level5_scenes_all.bundle","Size":1,"Sha256":""}]""");

        using var server = new HarbourServer(new ServerOptions
        {
            Data = Path.Combine(_folder, "data"),
            Bundles = Path.Combine(_folder, "build/bundles"),
            Maker = typeof(BundleTests).Assembly.Location.Replace("Workbench.Tests.dll", "Workbench.dll"),
        });
        using var web = new Web();
        var store = new ContentStore(web, server.Own, Path.Combine(_folder, "cache"), entry => Path.Combine(_folder, "cache", "level", entry.File));
        Assert.Equal("Cat", await Bring());
        Write("content/levels/5/texts.csv", "Key,ENGLISH\nL5_Cat,Cats\n");
        new Build.Catalogue(new ProjectFolder(_folder)).Write(); // As the next start of the game does.
        Assert.Equal("Cats", await Bring());

        async Task<string> Bring()
        {
            Fetch fetch = store.Start("5", $"{server.Own}/mirelgames/quor1level5_scenes_all.bundle");
            while (!fetch.IsOver)
                await Task.Delay(20);
            Assert.False(fetch.HasFailed);
            using BundleArchive level = store.Open("5")!;
            Assert.NotNull(level.Open("pictures/5/cat.webp"));
            using Stream texts = level.Open("texts/Localization_Level_5.json")!;
            return Korb_Mirel.LocalizationAsset.Read(texts).GetLanguageData("1")!["L5_Cat"];
        }
    }

    private void Write(string name, string text)
    {
        string file = Path.Combine(_folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
