namespace Engine.Tests;

public class MixerTests
{
    private const int Period = 100; // Samples in one wave of the test tone.

    private readonly Mixer _mixer = new();

    [Fact]
    public void The_volumes_of_a_sound_and_its_group_and_the_pan_multiply()
    {
        SoundClip steady = Clip(48000, _ => 0.5f);
        _mixer.Effects.Decibels = -20;
        _mixer.Play(steady, _mixer.Effects, volume: 0.5f, pan: 0.5f, loop: true);
        float[] sound = Mix(0.1);
        Assert.Equal(0.0125, sound[^2], 4);
        Assert.Equal(0.025, sound[^1], 4);

        _mixer.Effects.Decibels = float.NegativeInfinity;
        Mix(0.1);
        Assert.All(Mix(0.1), sample => Assert.Equal(0, sample));
    }

    [Fact]
    public void Layers_stay_in_step_however_many_samples_the_device_asks_for()
    {
        // Each sample of the second layer is the negative of the first layer's. Together they are silent only if both are exactly in step.
        var random = new Random(1);
        float[] noise = [.. Enumerable.Range(0, 10007).Select(_ => random.NextSingle() - 0.5f)];
        Playback piece = _mixer.PlayLayers([Clip(noise.Length, i => noise[i]), Clip(noise.Length, i => -noise[i])], _mixer.Music);
        Assert.True(Loudest(Mix(0.2)) > 0.3);

        piece.FadeLayer(1, 1, 0.1);
        Mix(0.2);
        foreach (int frames in new[] { 1, 511, 7, 24000, 256, 3 })
            Assert.True(Loudest(MixFrames(frames)) < 1e-6);

        Assert.Throws<ArgumentException>(() => _mixer.PlayLayers([Clip(10, _ => 0), Clip(11, _ => 0)], _mixer.Music));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0.73f)]
    [InlineData(1.5f)]
    public void A_loop_begins_again_without_a_click(float speed)
    {
        _mixer.Play(Tone(), _mixer.Music, speed: speed, loop: true);
        Mix(0.01);
        Assert.True(LargestStep(Mix(3)) < LargestStepOfTone(speed));
    }

    public static TheoryData<string, Action<Mixer, Playback>> Interruptions => new()
    {
        { "stop", (_, playback) => playback.Stop() },
        { "pause", (_, playback) => playback.Pause() },
        { "pause everything", (mixer, _) => mixer.Paused = true },
        { "mute", (_, playback) => playback.Volume = 0 },
        { "mute the group", (mixer, _) => mixer.Music.Decibels = float.NegativeInfinity },
    };

    [Theory]
    [MemberData(nameof(Interruptions), DisableDiscoveryEnumeration = true)]
    public void Stopping_pausing_or_muting_a_sound_makes_no_click(string how, Action<Mixer, Playback> interrupt)
    {
        Playback playback = _mixer.Play(Tone(), _mixer.Music, loop: true);
        float[] before = MixFrames(4800 + Period / 4); // Ends at the top of a wave, where a sudden stop would click most.
        interrupt(_mixer, playback);
        float[] sound = [.. before, .. Enumerable.Range(0, 500).SelectMany(_ => MixFrames(10))]; // Short buffers leave the least time to fade out.

        Assert.True(LargestStep(sound) < LargestStepOfTone(1) + 0.005, how);
        Assert.Equal(0, sound[^1]);
    }

    [Fact]
    public void A_paused_sound_goes_on_from_the_same_position()
    {
        Playback playback = _mixer.Play(Tone(), _mixer.Effects);
        Mix(0.1);
        playback.Pause();
        Mix(0.1);
        double held = playback.Position;
        Mix(0.5);
        Assert.False(playback.IsPlaying);
        Assert.Equal(held, playback.Position);
        Assert.InRange(held, 0.1, 0.12);

        playback.Resume();
        Mix(0.1);
        Assert.True(playback.IsPlaying);
        Assert.Equal(held + 0.1, playback.Position, 3);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Double_speed_halves_the_length_with_and_without_an_audio_device(bool isHeard)
    {
        using var silence = new SilentAudioOutput(_mixer);
        Playback playback = _mixer.Play(Tone(), _mixer.Effects, speed: 2, start: 0.2);
        Pass(0.39);
        Assert.True(playback.IsPlaying);
        Pass(0.02);
        Assert.False(playback.IsPlaying);

        void Pass(double seconds)
        {
            if (isHeard)
                Mix(seconds);
            else
                silence.Update(seconds);
        }
    }

    [Fact]
    public void Many_loud_sounds_at_once_are_turned_down_instead_of_clipped()
    {
        for (int i = 0; i < 20; i++)
            _mixer.Play(Tone(), _mixer.Effects, loop: true);
        Assert.InRange(Loudest(Mix(0.5)), 0.8, 1);
    }

    [Fact]
    public void Music_plays_at_half_its_volume_while_somebody_speaks()
    {
        _mixer.Play(Clip(100, _ => 0.5f), _mixer.Music, loop: true);
        Playback speech = _mixer.Play(Clip(48000, _ => 0), _mixer.Effects);
        speech.IsSpeech = true;
        Mix(0.5);
        Assert.Equal(0.25, Mix(0.1)[^1], 3);
        Mix(1.5);
        Assert.Equal(0.5, Mix(0.1)[^1], 3);
    }

    [Fact]
    public void Mixing_allocates_no_memory()
    {
        _mixer.Play(Tone(), _mixer.Effects);
        _mixer.PlayLayers([Tone(), Tone()], _mixer.Music);
        float[] buffer = new float[4800];
        _mixer.Mix(buffer);
        Assert.Equal(0, Allocation.BytesOf(() => _mixer.Mix(buffer)));
    }

    private static SoundClip Tone() => Clip(48000, i => 0.5f * MathF.Sin(i * MathF.Tau / Period));

    /// <summary>The largest difference between two neighbouring samples of the test tone. A click makes a larger one.</summary>
    private static double LargestStepOfTone(float speed) => 0.5 * Math.Tau / Period * speed * 1.02;

    private static SoundClip Clip(int length, Func<int, float> sample) =>
        new("test", Mixer.Rate, [.. Enumerable.Range(0, length * 2).Select(i => sample(i / 2))]);

    private float[] Mix(double seconds) => MixFrames((int)(seconds * Mixer.Rate));

    private float[] MixFrames(int frames)
    {
        float[] buffer = new float[frames * 2];
        _mixer.Mix(buffer);
        return buffer;
    }

    private static double Loudest(float[] sound) => sound.Max(Math.Abs);

    private static double LargestStep(float[] sound) => sound.Skip(2).Zip(sound, (next, sample) => Math.Abs(next - sample)).Max();
}
