namespace SoundKit;

/// <summary>
/// The echo of a room, made by eight delays that feed one another. Sounds are spread over time before they get there; otherwise, a knock would be heard as
/// separate echoes.
/// </summary>
public static class Reverb
{
    private const float DiffusionGain = 0.6f;

    private static readonly int[] _delays = [1031, 1327, 1523, 1871, 2053, 2371, 2713, 3089];
    private static readonly int[] _diffusersLeft = [107, 229, 421], _diffusersRight = [113, 241, 439];

    /// <summary>Adds the echo to a track, which doesn't get longer: in a loop, the echo of the end sounds at the beginning; otherwise it is cut off.</summary>
    /// <param name="wet">Factor for the loudness of the echo: 0 is none, and 0.2 is usual in music.</param>
    /// <param name="seconds">Time until the echo has faded by 60 dB.</param>
    public static void Apply(Track track, float wet, float seconds)
    {
        if (wet == 0)
            return;

        Delay[] lines = [.. _delays.Select(samples => new Delay(samples))];
        float[] feedback = [.. _delays.Select(delay => MathF.Pow(10, -3f * delay / Track.Rate / seconds))];
        float[] filtered = new float[lines.Length], echo = new float[lines.Length];
        float[] left = new float[track.Length], right = new float[track.Length];
        Delay[] diffusersLeft = [.. _diffusersLeft.Select(samples => new Delay(samples))];
        Delay[] diffusersRight = [.. _diffusersRight.Select(samples => new Delay(samples))];

        // A loop is played twice, and the second time counts. There, the echo of its end sounds at its beginning, as it must.
        for (int round = track.Loops ? 0 : 1; round < 2; round++)
        {
            for (int i = 0; i < track.Length; i++)
            {
                float sum = 0;
                for (int n = 0; n < lines.Length; n++)
                {
                    filtered[n] += 0.6f * (lines[n].Oldest - filtered[n]); // A low-pass filter: walls swallow high sounds first.
                    echo[n] = filtered[n] * feedback[n];
                    sum += echo[n];
                }

                float fromLeft = Diffuse(track.Left[i], diffusersLeft), fromRight = Diffuse(track.Right[i], diffusersRight);
                for (int n = 0; n < lines.Length; n++)
                    lines[n].Replace(echo[n] - sum / 4 + (n % 2 == 0 ? fromLeft : fromRight));

                left[i] = echo[0] - echo[2] + echo[4] - echo[6];
                right[i] = echo[1] - echo[3] + echo[5] - echo[7];
            }
        }

        for (int i = 0; i < track.Length; i++)
        {
            track.Left[i] += wet * left[i];
            track.Right[i] += wet * right[i];
        }
    }

    /// <summary>Spreads a sample over time with all-pass filters, which leave the loudness of every pitch as it is.</summary>
    private static float Diffuse(float sample, Delay[] filters)
    {
        foreach (Delay filter in filters)
        {
            float back = filter.Oldest, kept = sample + DiffusionGain * back;
            filter.Replace(kept);
            sample = back - DiffusionGain * kept;
        }

        return sample;
    }

    /// <summary>Keeps a number of samples, which are silent at first.</summary>
    private sealed class Delay(int length)
    {
        private readonly float[] _samples = new float[length];
        private int _oldest;

        public float Oldest => _samples[_oldest];

        /// <summary>Puts a new sample in the place of the oldest one.</summary>
        public void Replace(float sample)
        {
            _samples[_oldest] = sample;
            if (++_oldest == _samples.Length)
                _oldest = 0;
        }
    }
}
