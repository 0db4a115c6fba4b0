namespace Engine.Tests;

public sealed class SpeakerTests : IDisposable
{
    private readonly App _app = new(new AppSettings { SaveFolder = "", ContentFolder = "", IsScripted = true });
    private readonly Speaker _speaker;
    private readonly Voice _voice;

    public SpeakerTests()
    {
        var scene = new Scene("Hall", _app);
        Node bell = scene.Add(new Node("Bell"));
        _speaker = bell.Add(new Speaker { Clips = [Clip(0.5), Clip(1)] });
        _voice = bell.Add(new Voice { Person = Clip(1) });
        _app.Scenes.Enter(scene);
    }

    public void Dispose() => _app.Dispose();

    [Fact]
    public void A_clip_lasts_its_length_in_game_time_and_a_number_without_a_clip_plays_nothing()
    {
        _speaker.Play(1);
        Assert.Equal(1, _speaker.ClipSeconds);
        Frames(58);
        Assert.True(_speaker.IsPlaying);
        Frames(3);
        Assert.False(_speaker.IsPlaying);

        _speaker.Play(2);
        _speaker.Play(-1);
        Assert.False(_speaker.IsPlaying);
    }

    [Fact]
    public void A_layered_speaker_without_a_list_plays_its_clip_in_a_loop()
    {
        (_speaker.IsLayered, _speaker.Clips) = (true, []);
        _speaker.Play();
        Assert.False(_speaker.IsPlaying);

        _speaker.Clip = Clip(0.5);
        _speaker.Play();
        Frames(60);
        Assert.True(_speaker.IsPlaying);
    }

    [Fact]
    public void Hiding_the_object_stops_its_loop_and_showing_it_starts_the_loop_again()
    {
        _speaker.Loop = _speaker.PlayOnShow = true;
        _speaker.Play();
        Frames(200);
        Assert.True(_speaker.IsPlaying);

        _speaker.Node.Hide();
        _speaker.Play();
        Assert.False(_speaker.IsPlaying);

        _speaker.Node.Show();
        Assert.True(_speaker.IsPlaying);
    }

    [Fact]
    public void A_sound_replaces_itself_and_long_ones_but_no_other_short_effect()
    {
        (SoundClip press, SoundClip glide, SoundClip song) = (Clip(1, 0.1f), Clip(2, 0.2f), Clip(4, 0.4f));
        _speaker.Clips = [press, glide, song];
        _speaker.Play(0);
        _speaker.Play(0);
        Assert.Equal(0.1f, Loudness(), 0.01f);
        _speaker.Play(1);
        Assert.Equal(0.3f, Loudness(), 0.01f);
        Frames(90);
        _speaker.Play(2);
        Frames(60);
        Assert.Equal(0.4f, Loudness(), 0.01f);
        _speaker.Play(0);
        Assert.Equal(0.1f, Loudness(), 0.01f);
    }

    [Fact]
    public void A_voice_changes_the_mouth_shape_until_the_whole_line_is_said()
    {
        _voice.Say("Sit. No, stand.");
        var shapes = new HashSet<MouthShape>();
        float progress = 0;
        for (int i = 0; i < 600 && _voice.IsSpeaking; i++)
        {
            Frames(1);
            shapes.Add(_voice.Mouth);
            Assert.True(_voice.Progress > progress || !_voice.IsSpeaking);
            progress = _voice.Progress;
        }

        Assert.False(_voice.IsSpeaking);
        Assert.True(shapes.Count >= 3);
        Assert.Equal(MouthShape.Rest, _voice.Mouth);
    }

    [Fact]
    public void A_voice_falls_silent_at_once_when_its_volume_becomes_zero()
    {
        _voice.Person = Clip(1, 0.2f);
        _voice.Say("Sit. No, stand.");
        Frames(3);
        Assert.NotEqual(0, Loudness());
        _voice.Volume = 0;
        Loudness(); // A change of volume takes some milliseconds.
        Assert.Equal(0, Loudness());
        Assert.True(_voice.IsSpeaking); // The mouth still moves.
    }

    private static SoundClip Clip(double seconds, float sample = 0) => new("test", 1000, [.. Enumerable.Repeat(sample, (int)(seconds * 2000))]);

    /// <summary>What is heard after 20 ms, in which sounds that were stopped have faded out.</summary>
    private float Loudness()
    {
        float[] heard = new float[Mixer.Rate / 50 * 2];
        _app.Mixer.Mix(heard);
        return heard[^1];
    }

    private void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            _app.BeginFrame(1 / 60f);
            _app.EndFrame();
        }
    }
}
