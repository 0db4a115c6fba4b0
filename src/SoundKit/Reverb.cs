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

        float[][] lines = [.. _delays.Select(delay => new float[delay])];
        float[] feedback = [.. _delays.Select(delay => MathF.Pow(10, -3f * delay / Track.Rate / seconds))];
        float[] filtered = new float[lines.Length], echo = new float[lines.Length];
        float[] left = new float[track.Length], right = new float[track.Length];
        float[][] diffusersLeft = [.. _diffusersLeft.Select(delay => new float[delay])], diffusersRight = [.. _diffusersRight.Select(delay => new float[delay])];

        // A loop is played twice, and the second time counts. There, the echo of its end sounds at its beginning, as it must.
        for (int round = track.Loops ? 0 : 1; round < 2; round++)
        {
            for (int i = 0; i < track.Length; i++)
            {
                float sum = 0;
                for (int n = 0; n < lines.Length; n++)
                {
                    int index = (round * track.Length + i) % lines[n].Length;
                    filtered[n] += 0.6f * (lines[n][index] - filtered[n]); // A low-pass filter: walls swallow high sounds first.
                    echo[n] = filtered[n] * feedback[n];
                    sum += echo[n];
                }

                float fromLeft = Diffuse(track.Left[i], diffusersLeft, round * track.Length + i), fromRight = Diffuse(track.Right[i], diffusersRight, round * track.Length + i);
                for (int n = 0; n < lines.Length; n++)
                {
                    int index = (round * track.Length + i) % lines[n].Length;
                    lines[n][index] = echo[n] - sum / 4 + (n % 2 == 0 ? fromLeft : fromRight);
                }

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
    /// <param name="delays">The memory of each filter, which each call changes.</param>
    /// <param name="time">The sample's number, which must grow by one with each call.</param>
    private static float Diffuse(float sample, float[][] delays, int time)
    {
        foreach (float[] delay in delays)
        {
            int index = time % delay.Length;
            float back = delay[index], kept = sample + DiffusionGain * back;
            delay[index] = kept;
            sample = back - DiffusionGain * kept;
        }

        return sample;
    }
}
