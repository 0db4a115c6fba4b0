using System.Text.Json;
using Engine;
using Platform;
using Server;

namespace Workbench.Tests;

/// <summary>Levels that are built when a player asks for them. The real server starts the real workbench for that.</summary>
public sealed class BundleTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("bundles").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public async Task The_level_that_was_asked_for_last_is_built_before_those_that_still_wait()
    {
        using HarbourServer server = await Begin(4, 5, 6, 7);
        using var web = new Web();
        foreach (int level in (int[])[4, 5, 6])
            Assert.Equal(202, (await Ask(level)).Status);
        while ((await Ask(7)).Status != 200)
            await Task.Delay(20);
        int before = 0;
        foreach (int level in (int[])[4, 5, 6])
            before += (await Ask(level)).Status == 200 ? 1 : 0;
        Assert.InRange(before, 0, 1); // One level may have been in work already.

        Task<WebReply> Ask(int level) => web.Get($"{server.Address}/vespary/{FileOf(level)}");
    }

    [Fact]
    public async Task A_level_is_built_when_it_is_asked_for_and_again_when_it_has_changed()
    {
        using HarbourServer server = await Begin(5);
        Write("content/levels/6/cat.svg", "<svg viewBox"); // A mistake in another level doesn't matter.
        using var web = new Web();
        var store = new ContentStore(web, server.Address, Path.Combine(_folder, "cache"), entry => Path.Combine(_folder, "cache", "level", entry.File));
        Assert.Equal("Cat", await Bring());
        Write("content/levels/5/texts.csv", "Key,ENGLISH\nL5_Cat,Cats\n");
        new Build.Catalogue(new ProjectFolder(_folder)).Write(); // The game does this at its next start.
        Assert.Equal("Cats", await Bring());

        async Task<string> Bring()
        {
            Download fetch = store.StartDownload("5", $"{server.Address}/mirelgames/{FileOf(5)}");
            while (!fetch.IsOver)
                await Task.Delay(20);
            Assert.False(fetch.HasFailed);
            using BundleArchive level = store.Open("5")!;
            Assert.NotNull(level.Open("pictures/5/cat.webp"));
            using Stream texts = level.Open("texts/Localization_Level_5.json")!;
            return Korb_Mirel.LocalizationAsset.Read(texts).GetLanguageData("1")!["L5_Cat"];
        }
    }

    private static string FileOf(int level) => $"quor1level{level}_scenes_all.bundle";

    /// <summary>Writes a small project whose levels aren't built yet, and starts a server for it. Completes when the server answers.</summary>
    private async Task<HarbourServer> Begin(params int[] levels)
    {
        Write("content/art/palette.txt", "brass #d8a040");
        Directory.CreateDirectory(Path.Combine(_folder, "src/ArtKit"));
        Directory.CreateDirectory(Path.Combine(_folder, "src/SoundKit"));
        Write("src/Workbench/Build/PictureFile.cs", "");
        foreach (int level in levels)
        {
            Write($"content/levels/{level}/walkthrough.play", "");
            Write($"content/levels/{level}/texts.csv", $"Key,ENGLISH\nL{level}_Cat,Cat\n");
            Write($"content/levels/{level}/cat.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 300"><rect width="300" height="300" fill="$brass"/></svg>""");
        }

        Write("build/bundles/catalogue.json", JsonSerializer.Serialize(levels.Select(level => new BundleEntry($"{level}", FileOf(level), 1, ""))));
        var server = new HarbourServer(new ServerOptions
        {
            Data = Path.Combine(_folder, "data"),
            Bundles = Path.Combine(_folder, "build/bundles"),
            BuildTool = typeof(BundleTests).Assembly.Location.Replace("Workbench.Tests.dll", "Workbench.dll"),
        });
        await server.Ready; // On a busy machine, the first start can take longer than requests wait.
        return server;
    }

    private void Write(string name, string text)
    {
        string file = Path.Combine(_folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
