using System.Diagnostics;

namespace Engine.Tests;

public class AudioOutputTests
{
    [Fact]
    public void A_sound_ends_in_time_whether_or_not_there_is_an_audio_device()
    {
        var mixer = new Mixer();
        using var output = new SdlAudioOutput(mixer);
        Playback playback = mixer.Play(new SoundClip("silence", 1000, new float[400]), mixer.Effects);

        var clock = Stopwatch.StartNew();
        while (playback.IsPlaying && clock.Elapsed.TotalSeconds < 5)
        {
            Thread.Sleep(10);
            output.Update(0.01);
        }

        Assert.False(playback.IsPlaying);
        Assert.True(clock.Elapsed.TotalSeconds > 0.1);
    }
}
