using Workbench.Build;

namespace Workbench.Tests;

public sealed class LastBuildTests : IDisposable
{
    private readonly ProjectFolder _project = new(Directory.CreateTempSubdirectory("last").FullName);

    public void Dispose() => Directory.Delete(_project.Root, true);

    [Fact]
    public void Any_change_in_the_content_or_in_the_built_files_is_noticed()
    {
        string written = Write(_project.Content, "a.scene"), built = Write(_project.Built, "716/a.pack");
        Assert.False(new LastBuild(_project).IsUpToDate);
        Action[] changes =
        [
            () => File.AppendAllText(written, "x"),
            () => File.SetLastWriteTimeUtc(written, DateTime.UnixEpoch),
            () => Write(_project.Content, "b.scene"),
            () => File.Move(written, written + "2"),
            () => File.Delete(built),
        ];
        foreach (Action change in changes)
        {
            new LastBuild(_project).Save();
            Assert.True(new LastBuild(_project).IsUpToDate);
            change();
            Assert.False(new LastBuild(_project).IsUpToDate);
        }

        var duringBuild = new LastBuild(_project);
        Write(_project.Content, "c.scene");
        duringBuild.Save();
        Assert.False(new LastBuild(_project).IsUpToDate);
    }

    [Fact]
    public void For_one_level_changes_in_other_levels_do_not_count()
    {
        foreach (string name in (string[])["art/a.svg", "levels/5/a.scene", "levels/6/a.scene"])
            Write(_project.Content, name);
        LastBuild Five() => new(_project, Bundle.Some(_project, ["5"]));
        new LastBuild(_project).Save();
        Assert.True(Five().IsUpToDate); // It was built together with all others.

        Write(_project.Content, "levels/6/b.scene");
        Assert.False(Five().IsUpToDate); // As long as this level was never built alone, each change counts.
        Five().Save();
        Write(_project.Content, "levels/6/c.scene");
        Assert.True(Five().IsUpToDate);
        foreach (string name in (string[])["levels/5/b.scene", "art/b.svg"])
        {
            Five().Save();
            Write(_project.Content, name);
            Assert.False(Five().IsUpToDate);
        }
    }

    private static string Write(string folder, string name)
    {
        string file = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, name);
        return file;
    }
}
