using Engine;
using Workbench.Build;

namespace Workbench.Tests;

public sealed class SoundStepTests : IDisposable
{
    private const string Tap = "tap 0.1\n  stick | a4 |\n", Bell = "bell 0.1\n  stick | d4 |\n";

    private readonly ProjectFolder _project = new(Directory.CreateTempSubdirectory("project").FullName);

    public SoundStepTests()
    {
        Directory.CreateDirectory(Path.Combine(_project.Root, "src", "SoundKit"));
        _project.Write("sound/instruments.txt", "stick ring 0.1\n");
        _project.Write("sound/effects.txt", Tap);
        _project.Write("levels/5/sound/effects.txt", Bell);
        _project.Write("levels/6/sound/effects.txt", Bell.Replace("d4", "e4"));
    }

    public void Dispose() => Directory.Delete(_project.Root, true);

    [Fact]
    public void Sounds_of_the_same_name_in_two_levels_do_not_replace_each_other()
    {
        Assert.Empty(Build().Faults);
        var assets = new Assets();
        foreach (Bundle bundle in Bundle.All(_project))
            assets.Mount(new AssetFolder(bundle.Output));
        Assert.All(["tap", "5/bell", "6/bell"], name => Assert.NotNull(assets.FindSound(name)));
    }

    [Fact]
    public void A_level_sound_with_the_name_of_a_common_one_is_reported()
    {
        _project.Write("levels/5/sound/effects.txt", Bell + Tap);
        Assert.Equal("content/levels/5/sound/effects.txt:3: tap is the name of a common sound, too, and templates would play this one",
            Assert.Single(Build().Faults));
    }

    private StepReport Build() => new SoundStep().Run(_project, Bundle.All(_project));
}
