namespace SoundKit.Tests;

public sealed class SoundBuildTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("sounds").FullName;

    private string Built => Path.Combine(_folder, "built");

    public SoundBuildTests() => Write("instruments.txt", "flute harmonics 3 1 1\nstick ring 0.1\n");

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void Only_sounds_that_have_changed_are_made_again()
    {
        Write("effects.txt", "tap 0.1\n  stick | a4 |\ncall 0.3\n  flute | a4 d5 |\nold 0.1\n  stick | d4 |");
        Assert.Equal(["tap", "call", "old"], SoundBuild.Update(_folder, Built));
        Assert.All(SoundCheck.All(_folder, Built), report => Assert.Empty(report.Faults));
        Assert.Empty(SoundBuild.Update(_folder, Built));

        Write("effects.txt", "// Better.\ntap 0.1\n  stick | a4 |\ncall 0.3\n  flute | a4 e5 |");
        Assert.Equal(["call"], SoundBuild.Update(_folder, Built));
        Assert.False(File.Exists(Path.Combine(Built, "old.ogg")));

        Write("instruments.txt", "flute harmonics 3 1 1\nstick ring 0.2\n");
        Assert.Equal(["tap"], SoundBuild.Update(_folder, Built));
    }

    [Fact]
    public void Layers_are_exactly_as_long_as_their_bars()
    {
        Write("music/song.txt", "tempo 120\nloud -20\nchords | D | A |\npart flute layer 1\n| d4 . . . | a3 - - - |\npart stick layer 2 from d2\n| x x x x |\npart flute layer 2\n| . |");
        SoundBuild.Update(_folder, Built);
        Assert.All(["song-1.ogg", "song-2.ogg"], file => Assert.Equal(4 * Track.Rate, Ogg.Read(Path.Combine(Built, file), true).Length));
        Assert.All(SoundCheck.All(_folder, Built), report => Assert.Empty(report.Faults));
    }

    /// <summary>The instrument has few overtones, and the frequencies of a vowel may lie between them.</summary>
    [Fact]
    public void All_syllables_of_a_voice_are_about_equally_loud()
    {
        Write("instruments.txt", "reed harmonics 18 0.8 0.18 attack 0.04 release 0.08\n");
        Write("voices.txt", "bea 0.7\n  reed | (d4:ma - .) (d4:me - .) (d4:mi - .) (d4:mo - .) (d4:mu - .) |");
        float[] voice = ScoreRenderer.Render(SoundBuild.All(_folder).Single().Score).Single().Left;
        double[] syllables = [.. voice.Chunk(voice.Length / 5).Take(5).Select(syllable => syllable.Sum(sample => (double)sample * sample))];
        Assert.True(syllables.Min() > syllables.Max() / 3, string.Join(' ', syllables));
    }

    /// <summary>
    /// The setting <c>twin</c> adds a second copy with a slightly different pitch. Mixed for a single loudspeaker, both must not cancel each other out.
    /// </summary>
    [Fact]
    public void A_sound_with_a_twin_can_be_heard_through_a_single_loudspeaker()
    {
        Write("instruments.txt", "reed harmonics 1 1 attack 0.01 twin 8\n");
        Write("effects.txt", "call 2 room 0 1\n  reed | a4 - - . |");
        Track call = ScoreRenderer.Render(SoundBuild.All(_folder).Single().Score).Single();
        float[] peaks = [.. call.Left.Zip(call.Right, (left, right) => Math.Abs(left + right)).Chunk(Track.Rate / 20).Skip(4)
            .Take(24).Select(part => part.Max())];
        Assert.True(peaks.Min() > peaks.Max() / 2, string.Join(' ', peaks));
    }

    [Theory]
    [InlineData("a4 d5", true)]
    [InlineData("a4 a4", false)] // The same note is played again, or it would be one long note.
    [InlineData("(a4 - - .) d5", false)]
    public void Different_notes_without_a_rest_between_them_are_bound(string notes, bool bound)
    {
        Write("instruments.txt", "reed harmonics 1 1 attack 0.06 release 0.05\n");
        Write("effects.txt", $"call 1 room 0 1\n  reed | {notes} |");
        float[] call = ScoreRenderer.Render(SoundBuild.All(_folder).Single().Score).Single().Left;
        float gap = call[(Track.Rate * 45 / 100)..(Track.Rate * 56 / 100)].Chunk(Track.Rate / 200).Min(part => part.Max(Math.Abs));
        Assert.Equal(bound, gap > call.Max() / 3);
    }

    [Theory]
    [InlineData("flute | d4 - |", null)]
    [InlineData("flute | d4+d#4 - |", "neither in the key")]
    [InlineData("flute | c#4 - |\n  flute | d4 - |", "against")]
    public void Notes_that_clash_with_the_key_or_with_each_other_are_reported(string part, string? fault)
    {
        Write("effects.txt", $"horn 1 key D major\n  {part}");
        IEnumerable<string> faults = Harmony.Faults(SoundBuild.All(_folder).Single().Score);
        if (fault == null)
            Assert.Empty(faults);
        else
            Assert.Contains(faults, text => text.Contains(fault));
    }

    [Theory]
    [InlineData("tap", ":1: 'tap' needs its length in seconds")]
    [InlineData("tap 0.1 lowd 3", ":1: unknown setting 'lowd'")]
    [InlineData("tap 0.1\n  drum | a4 |", ":2: there is no instrument 'drum'")]
    [InlineData("tap 0.1\n\n  stick | h4 |", ":3: 'h4' is no note")]
    [InlineData("tap 0.1\n  stick | a4:ax |", ":2: 'ax' can't be sung")]
    [InlineData("tap 0.1\n  stick | a4 | d4", ":2: the last bar needs a | behind 'd4'")]
    [InlineData("tap 0.1\n  stick gain 1 gain 2 | a4 |", ":2: 'gain' is set twice")]
    [InlineData("tap 0.1", "tap has no notes")]
    [InlineData("tap 0.1\n  stick | (a4 |", ":2: a ) is missing")]
    [InlineData("tap 0.1\n  stick | a4 |\ntap 0.2\n  stick | d4 |", "two sounds")]
    public void A_mistake_is_reported_with_its_line(string text, string message)
    {
        Write("effects.txt", text);
        Assert.Contains(message, Assert.Throws<FormatException>(() => SoundBuild.All(_folder)).Message);
    }

    private void Write(string file, string text)
    {
        string path = Path.Combine(_folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
