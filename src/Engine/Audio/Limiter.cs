namespace Engine;

/// <summary>Lowers the volume where the sound would be too loud and distorted, and raises it again slowly.</summary>
internal struct Limiter()
{
    private const float Ceiling = 0.97f;
    private const float Recovery = 1f / (0.25f * Mixer.Rate);

    private float _gain = 1;

    public void Apply(Span<float> stereo)
    {
        for (int i = 0; i < stereo.Length; i += 2)
        {
            float peak = Math.Max(Math.Abs(stereo[i]), Math.Abs(stereo[i + 1]));
            _gain += (1 - _gain) * Recovery;
            if (peak * _gain > Ceiling)
                _gain = Ceiling / peak;
            stereo[i] *= _gain;
            stereo[i + 1] *= _gain;
        }
    }
}
