using System.Text.Json;
using Engine;
using Platform;
using Server;

namespace Workbench.Tests;

/// <summary>Levels that are built when a player asks for them. The real server starts the real workbench for that.</summary>
public sealed class BundleTests : IDisposable
{
    private readonly ProjectFolder _project = new(Directory.CreateTempSubdirectory("bundles").FullName);

    public void Dispose() => Directory.Delete(_project.Root, true);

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
        _project.Write("levels/6/cat.svg", "<svg viewBox"); // A mistake in another level doesn't matter.
        using var web = new Web();
        string cache = Path.Combine(_project.Root, "cache");
        var store = new ContentStore(web, server.Address, cache, entry => Path.Combine(cache, "level", entry.File));
        Assert.Equal("Cat", await Bring());
        _project.Write("levels/5/texts.csv", "Key,ENGLISH\nL5_Cat,Cats\n");
        new Build.Catalogue(_project).Write(); // The game does this at its next start.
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
        _project.Write("art/palette.txt", "brass #d8a040");
        Directory.CreateDirectory(Path.Combine(_project.Root, "src/ArtKit"));
        Directory.CreateDirectory(Path.Combine(_project.Root, "src/SoundKit"));
        _project.Write("../src/Workbench/Build/PictureFile.cs", "");
        foreach (int level in levels)
        {
            _project.Write($"levels/{level}/walkthrough.play", "");
            _project.Write($"levels/{level}/texts.csv", $"Key,ENGLISH\nL{level}_Cat,Cat\n");
            _project.Write($"levels/{level}/cat.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 300"><rect width="300" height="300" fill="$brass"/></svg>""");
        }

        _project.Write("../build/bundles/catalogue.json", JsonSerializer.Serialize(levels.Select(level => new BundleEntry($"{level}", FileOf(level), 1, ""))));
        var server = new HarbourServer(new ServerOptions
        {
            Data = Path.Combine(_project.Root, "data"),
            Bundles = Path.Combine(_project.Root, "build/bundles"),
            BuildTool = typeof(BundleTests).Assembly.Location.Replace("Workbench.Tests.dll", "Workbench.dll"),
        });
        await server.Ready; // On a busy machine, the first start can take longer than requests wait.
        return server;
    }
}
