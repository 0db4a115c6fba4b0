using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// The computer's sound device. Without one, or when it stops asking for sound, the game goes on silently
/// and looks for a device again every few seconds.
/// </summary>
internal sealed unsafe class SdlAudioOutput : IAudioOutput
{
    private const double LostAfterSeconds = 2; // A device that asks for no sound for so long counts as lost.
    private const double RetrySeconds = 5;

    private readonly Mixer _mixer;
    private readonly float[] _buffer = new float[4096];
    private GCHandle _self;
    private SDL_AudioStream* _stream;
    private int _requests, _requestsBefore;
    private double _waited;
    private bool _hasLoggedSilence;

    public SdlAudioOutput(Mixer mixer)
    {
        _mixer = mixer;
        SystemSound.TurnOffMessages();
        _self = GCHandle.Alloc(this);
        Open();
    }

    public void Update(double seconds)
    {
        int requests = Volatile.Read(ref _requests);
        _waited = requests == _requestsBefore ? _waited + seconds : 0;
        _requestsBefore = requests;

        if (_stream == null)
            _mixer.Skip(seconds);
        if (_waited < (_stream == null ? RetrySeconds : LostAfterSeconds))
            return;

        Close();
        Open();
    }

    public void Dispose()
    {
        Close();
        if (_self.IsAllocated)
            _self.Free();
    }

    private void Open()
    {
        _waited = 0;
        var wanted = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &wanted, &Feed, GCHandle.ToIntPtr(_self));
            if (_stream == null)
                SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }

        if (_stream != null)
        {
            SDL_ResumeAudioStreamDevice(_stream);
        }
        else if (!_hasLoggedSilence)
        {
            _hasLoggedSilence = true;
            Log.Write("There is no sound device; the game is silent until one comes.");
        }
    }

    private void Close()
    {
        if (_stream == null)
            return;

        SDL_DestroyAudioStream(_stream); // Waits until no more sound is asked for.
        _stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(IntPtr self, SDL_AudioStream* stream, int bytes, int total)
    {
        var output = (SdlAudioOutput)GCHandle.FromIntPtr(self).Target!;
        Interlocked.Increment(ref output._requests);
        for (int missing = bytes / sizeof(float); missing > 0;)
        {
            Span<float> part = output._buffer.AsSpan(0, Math.Min((missing + 1) / 2 * 2, output._buffer.Length));
            output._mixer.Mix(part);
            fixed (float* samples = part)
                SDL_PutAudioStreamData(stream, (IntPtr)samples, part.Length * sizeof(float));
            missing -= part.Length;
        }
    }
}
