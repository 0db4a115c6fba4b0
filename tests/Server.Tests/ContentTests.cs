using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Runtime.Versioning;
using System.Security.Cryptography;
using System.Text.Json;
using Engine;
using Platform;

namespace Server.Tests;

/// <summary>Downloads of bundles from the server, and what <see cref="ContentStore"/> keeps of them.</summary>
public sealed class ContentTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("content").FullName;
    private readonly HarbourServer _server;
    private readonly Engine.Web _web = new();
    private readonly ContentStore _store;

    public ContentTests()
    {
        Directory.CreateDirectory(Offered);
        _server = new HarbourServer(new ServerOptions { Data = Path.Combine(_folder, "data"), Bundles = Offered });
        _store = new ContentStore(_web, _server.Address, Cache, PathOf);
    }

    private string Offered => Path.Combine(_folder, "shelf");

    private string Cache => Path.Combine(_folder, "saves", "cache");

    private string Address => $"{_server.Address}/vespary/any/folder/5.bundle";

    public void Dispose()
    {
        _web.Dispose();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public async Task After_any_failed_download_no_part_of_it_is_opened_and_the_next_try_works()
    {
        BundleEntry entry = Pack("first");
        byte[] good = File.ReadAllBytes(Path.Combine(Offered, entry.File));
        using var connection = new BrokenConnection(new Uri(_server.Address).Port);
        (string Address, Action Spoil, Action Mend)[] troubles =
        [
            (Address, () => File.WriteAllBytes(Path.Combine(Offered, entry.File), good[..^1]),
                () => File.WriteAllBytes(Path.Combine(Offered, entry.File), good)),
            (Address, () => File.WriteAllBytes(Path.Combine(Offered, entry.File), [.. good[..^1], 7]),
                () => File.WriteAllBytes(Path.Combine(Offered, entry.File), good)),
            (Address, () => Block(Cache), () => File.Delete(Cache)), // Nothing can be written, as on a full disk.
            ("http://127.0.0.1:1/5.bundle", () => { }, () => { }),
            (Address.Replace("5.bundle", "6.bundle"), () => { }, () => { }),
            .. ((int[])[1, 300, good.Length / 2, good.Length])
                .Select(length => ($"{connection.Address}/vespary/5.bundle", (Action)(() => connection.Length = length), (Action)(() => { }))),
        ];
        foreach ((string address, Action spoil, Action mend) in troubles)
        {
            spoil();
            Assert.True((await DownloadBundle(address)).HasFailed, address);
            Assert.Null(_store.Open("5"));
            Assert.Equal(entry.Size, await _store.MissingBytes("5"));
            mend();

            Assert.False((await DownloadBundle(Address)).HasFailed);
            using (BundleArchive archive = _store.Open("5")!)
            using (var text = new StreamReader(archive.Open("text")!))
                Assert.Equal("first", text.ReadToEnd());
            Assert.Equal(0, await _store.MissingBytes("5"));
            Assert.Single(Directory.GetFiles(Cache, "*", SearchOption.AllDirectories));
            Assert.True(_store.Delete("folder-5"));
        }
    }

    [Fact]
    public async Task A_newer_bundle_replaces_the_old_one_which_stays_usable_without_a_server()
    {
        Pack("first");
        await DownloadBundle(Address);
        long size = Pack("second").Size;
        Assert.Equal(size, await _store.MissingBytes("5"));
        Assert.False((await DownloadBundle(Address)).HasFailed);
        Assert.Equal(0, await _store.MissingBytes("5"));

        _server.Dispose();
        Assert.Equal(0, await _store.MissingBytes("5"));
        _store.Open("5")!.Dispose();
    }

    [Fact]
    public async Task A_bundle_that_another_program_has_for_a_moment_is_not_deleted()
    {
        BundleEntry entry = Pack("first");
        await DownloadBundle(Address);
        using (new FileStream(PathOf(entry), FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.Null(_store.Open("5"));
        _store.Open("5")!.Dispose();
    }

    [Fact]
    public async Task Only_files_that_the_catalogue_names_can_be_downloaded()
    {
        Pack("first");
        File.WriteAllText(Path.Combine(Offered, "secret"), "");
        File.WriteAllText(Path.Combine(Offered, "walkthrough-5.html"), "How it is done");
        File.WriteAllText(Path.Combine(Offered, "walkthrough-6.html"), "");
        File.WriteAllText(Path.Combine(Offered, "walkthrough-P11-5.html"), "So it is done");
        Assert.Equal("So it is done", (await _web.Get($"{_server.Address}/walkthrough/P11-5")).Text);
        Assert.Equal("How it is done", (await _web.Get($"{_server.Address}/walkthrough/5")).Text);
        foreach (string path in (string[])["/walkthrough/6", "/walkthrough/P1", "/walkthrough/P11-7", "/vespary/secret",
            "/vespary/catalogue.json", "/vespary/..%2f..%2fdata%2fharbour.db", "/vespary/%2e%2e/data/harbour.db", "/5.bundle"])
            Assert.Equal(404, (await _web.Get(_server.Address + path)).Status);
    }

    [Fact]
    [UnsupportedOSPlatform("windows")] // A shell script stands in for the game.
    public async Task In_a_published_game_the_program_itself_makes_walkthroughs_and_keeps_them_beside_the_saves()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows has no such scripts");
        string game = Path.Combine(_folder, "The Game"), films = Path.Combine(_folder, "saves", "films");
        // In one step, as the game does.
        File.WriteAllText(game, "#!/bin/sh\n[ $1-$2 = film-717 ] && echo 'So it is done' >page && mv page walkthrough-$2.html");
        File.SetUnixFileMode(game, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        using var server = new HarbourServer(new ServerOptions
        {
            Data = Path.Combine(_folder, "copy"),
            Bundles = Offered,
            BuildTool = game,
            Walkthroughs = films,
        });

        string address = $"{server.Address}/walkthrough/717";
        WebReply page = await _web.Get(address);
        while (page.Text.Contains("progress", StringComparison.Ordinal)) // Until then, the server sends a page that asks again by itself.
            page = await _web.Get(address);
        Assert.Equal("So it is done\n", page.Text);
        Assert.Single(Directory.GetFiles(films));
    }

    [Theory]
    [InlineData("..")]
    [InlineData("...")]
    [InlineData("../../saves")]
    [InlineData("folder-5/../../precious")]
    [InlineData("/precious")]
    [InlineData("")]
    [InlineData("link")]
    public void A_manipulated_record_cannot_delete_anything_outside_the_cache(string name)
    {
        string precious = Path.Combine(_folder, "saves", "precious");
        Directory.CreateDirectory(precious);
        Directory.CreateDirectory(Path.Combine(Cache, "folder-5"));
        Directory.CreateSymbolicLink(Path.Combine(Cache, "link"), precious);
        Assert.False(_store.Delete(name.StartsWith('/') ? precious : name));
        Assert.True(Directory.Exists(precious));
        Assert.True(Directory.Exists(Path.Combine(Cache, "folder-5")));
    }

    private string PathOf(BundleEntry entry) => Path.Combine(Cache, $"folder-{entry.Name}", entry.File);

    /// <summary>Downloads the bundle, and waits until that has ended or failed.</summary>
    private async Task<Download> DownloadBundle(string address)
    {
        Download fetch = _store.StartDownload("5", address);
        while (!fetch.IsOver)
            await Task.Delay(5);
        return fetch;
    }

    /// <summary>Puts a file in the folder's place, so that nothing can be written there.</summary>
    private static void Block(string folder)
    {
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        File.WriteAllText(folder, "");
    }

    /// <summary>Offers a new version of the bundle with this text.</summary>
    private BundleEntry Pack(string text)
    {
        string file = Path.Combine(Offered, "5.bundle");
        File.Delete(file);
        using (ZipArchive zip = ZipFile.Open(file, ZipArchiveMode.Create))
        {
            using (var writer = new StreamWriter(zip.CreateEntry("text").Open()))
                writer.Write(text);
            using Stream filling = zip.CreateEntry("filling").Open();
            filling.Write(RandomNumberGenerator.GetBytes(300_000));
        }

        byte[] bytes = File.ReadAllBytes(file);
        var entry = new BundleEntry("5", "5.bundle", bytes.Length, Convert.ToHexStringLower(SHA256.HashData(bytes)));
        File.WriteAllBytes(Path.Combine(Offered, BundleEntry.Catalogue), JsonSerializer.SerializeToUtf8Bytes(new[] { entry }));
        return entry;
    }

    /// <summary>A connection to a server that ends after <see cref="Length"/> bytes of the answer.</summary>
    private sealed class BrokenConnection : IDisposable
    {
        private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
        private readonly int _port;

        public BrokenConnection(int port)
        {
            _port = port;
            _listener.Start();
            _ = Task.Run(Forward);
        }

        public int Length { get; set; }

        public string Address => $"http://{_listener.LocalEndpoint}";

        public void Dispose() => _listener.Dispose();

        private async Task Forward()
        {
            while (true)
            {
                using TcpClient near = await _listener.AcceptTcpClientAsync();
                using var far = new TcpClient("127.0.0.1", _port);
                var question = new byte[4096];
                int length = await near.GetStream().ReadAsync(question);
                await far.GetStream().WriteAsync(question.AsMemory(0, length));
                var answer = new byte[Length];
                await far.GetStream().ReadExactlyAsync(answer);
                await near.GetStream().WriteAsync(answer);
            }
        }
    }
}
