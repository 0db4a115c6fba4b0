using Workbench.Build;

namespace Workbench.Tests;

public sealed class SharedFilesTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("shared").FullName;

    private string Shared => Path.Combine(_folder, "cache");

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void Many_builds_at_once_get_whole_files()
    {
        Parallel.For(0, 64, new ParallelOptions { MaxDegreeOfParallelism = 8 }, i =>
        {
            var shared = new SharedFiles(Shared);
            string output = Path.Combine(_folder, $"{i}"), file = Path.Combine(output, "a/b.png");
            byte[] expected = [.. Enumerable.Repeat((byte)(i % 3), 100_000)];
            if (shared.Take($"{i % 3}", output) is { } note)
            {
                Assert.Equal([(byte)(i % 3)], note);
                Assert.Equal(expected, File.ReadAllBytes(file));
                return;
            }

            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, expected);
            shared.Keep($"{i % 3}", output, ["a/b.png"], [(byte)(i % 3)]);
        });
        Assert.Equal(3, Directory.GetFiles(Shared).Length);
    }

    [Fact]
    public void What_is_oldest_or_torn_is_made_again()
    {
        var shared = new SharedFiles(Shared, limit: 2500);
        File.WriteAllBytes(Path.Combine(_folder, "x"), new byte[700]);
        foreach (string key in (string[])["old", "unused", "new"])
            shared.Keep(key, _folder, ["x"], []);
        Assert.NotNull(shared.Take("old", _folder));
        shared.Trim();
        Assert.Equal([true, false, true], new[] { "old", "unused", "new" }.Select(key => shared.Take(key, _folder) != null));

        foreach (string file in Directory.GetFiles(Shared))
            File.WriteAllBytes(file, File.ReadAllBytes(file)[..500]);
        Assert.Null(shared.Take("new", _folder));
    }
}
