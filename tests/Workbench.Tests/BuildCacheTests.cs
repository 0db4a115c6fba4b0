using Workbench.Build;

namespace Workbench.Tests;

public sealed class BuildCacheTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("cache").FullName;

    private string Archives => Path.Combine(_folder, "cache");

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void Builds_that_run_at_the_same_time_get_only_complete_files()
    {
        Parallel.For(0, 64, new ParallelOptions { MaxDegreeOfParallelism = 8 }, i =>
        {
            var cache = new BuildCache(Archives);
            string output = Path.Combine(_folder, $"{i}"), file = Path.Combine(output, "a/b.png");
            byte[] expected = [.. Enumerable.Repeat((byte)(i % 3), 100_000)];
            if (cache.Restore($"{i % 3}", output) is { } note)
            {
                Assert.Equal([(byte)(i % 3)], note);
                Assert.Equal(expected, File.ReadAllBytes(file));
                return;
            }

            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, expected);
            cache.Store($"{i % 3}", output, ["a/b.png"], [(byte)(i % 3)]);
        });
        Assert.Equal(3, Directory.GetFiles(Archives).Length);
    }

    [Fact]
    public void Trim_deletes_what_was_not_used_for_longest_and_damaged_archives_are_ignored()
    {
        var cache = new BuildCache(Archives, limit: 2500);
        File.WriteAllBytes(Path.Combine(_folder, "x"), new byte[700]);
        foreach (string key in (string[])["old", "unused", "new"])
            cache.Store(key, _folder, ["x"], []);
        Assert.NotNull(cache.Restore("old", _folder));
        cache.Trim();
        Assert.Equal([true, false, true], new[] { "old", "unused", "new" }.Select(key => cache.Restore(key, _folder) != null));

        foreach (string file in Directory.GetFiles(Archives))
            File.WriteAllBytes(file, File.ReadAllBytes(file)[..500]);
        Assert.Null(cache.Restore("new", _folder));
    }
}
