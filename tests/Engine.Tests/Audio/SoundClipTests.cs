namespace Engine.Tests;

public class SoundClipTests
{
    private static string Folder => Path.Combine(AppContext.BaseDirectory, "Audio");

    [Fact]
    public void An_ogg_file_is_decoded_to_its_full_length()
    {
        SoundClip wheel = SoundClip.Load(Path.Combine(Folder, "wheel.ogg")).Complete();
        Assert.Equal("wheel", wheel.Name);
        Assert.Equal(wheel.Length, wheel.Ready);
        Assert.Equal(12710, wheel.Length);
        Assert.True(wheel.Samples.ToArray().Max() > 3000);
    }

    [Fact]
    public void Data_that_is_no_sound_is_refused_and_a_damaged_file_is_still_decoded_to_its_end()
    {
        byte[] wheel = File.ReadAllBytes(Path.Combine(Folder, "wheel.ogg"));
        Assert.Throws<InvalidDataException>(() => new SoundClip("text", "Not a sound"u8.ToArray()));
        Assert.Throws<InvalidDataException>(() => new SoundClip("nothing", []));

        foreach (int damage in new[] { 60, wheel.Length * 3 / 4 })
        {
            byte[] spoilt = [.. wheel];
            Array.Clear(spoilt, damage, wheel.Length / 8);
            SoundClip clip = new SoundClip("spoilt", spoilt).Complete();
            Assert.Equal(clip.Length, clip.Ready);
        }
    }

    [Fact]
    public void A_spoken_line_lasts_longer_for_a_longer_text_and_tells_the_mouth_shape_at_each_moment()
    {
        // A voice's file has five syllables, here of 0.2 seconds each.
        var voice = new SoundClip("voice", 1000, [.. Enumerable.Range(0, 2000).Select(i => MathF.Sin(i / 2))]);
        var line = new SpokenLine(voice, "Sit. No, stand.");
        var longer = new SpokenLine(voice, "Today all Neap walks out on the sand, and nobody walks hungry.");

        Assert.True(longer.Clip.Seconds > line.Clip.Seconds * 2);
        Assert.Equal(MouthShape.M, line.MouthAt(0.01));
        Assert.NotEqual(MouthShape.M, line.MouthAt(0.1));
        Assert.Equal(MouthShape.Rest, line.MouthAt(0.3)); // In the pause after the full stop.
        Assert.Equal(MouthShape.Rest, line.MouthAt(60));
        Assert.Equal(MouthShape.Rest, new SpokenLine(voice, "…").MouthAt(0));
    }

    [Theory]
    [InlineData("Who?", "Me.")]
    [InlineData("誰？", "私。")]
    [InlineData("من؟", "أنا.")]
    [InlineData("Ποιος;", "Εγώ.")]
    public void A_question_ends_higher_than_an_answer_in_every_script(string question, string answer) =>
        Assert.True(Babble.Plan(question, 0.2).Syllables[^1].Speed > Babble.Plan(answer, 0.2).Syllables[^1].Speed);
}
