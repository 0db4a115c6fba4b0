using Engine;

namespace Quor_Common.Quor_Extra_9;

/// <summary>Every colour is a note: what bursts is a chord, what falls plays downwards.</summary>
public sealed class TubaSounds : Component
{
    public const int Pop = 0, Shot = 1, Swap = 2, Lost = 3;

    private const float Apart = 0.07f; // Seconds between two of a run.
    private const int Longest = 8; // Of a run that is still pleasant.

    public Speaker? Speaker;
    public List<SoundClip> Clips = [];
    public List<SoundClip> Notes = []; // By colour, the lowest first.
    public List<SoundClip> Chords = [];

    public void Play(int index) => Speaker?.PlayOnce(Clips[index]);

    public void Burst(List<BallColor> balls)
    {
        Speaker?.PlayOnce(Chords[(int)balls[0].Color]);
        for (int i = 0; i < balls.Count; i++)
        {
            float after = Math.Min(i, Longest) * Apart / 2;
            balls[i].Burst(after);
            if (i < Longest)
                Later(after, () => Play(Pop));
        }
    }

    public void Fall(List<BallColor> balls)
    {
        foreach (BallColor ball in balls)
            ball.Fall(0);
        SoundClip[] run = [.. balls.Select(ball => ball.Color).OrderDescending().Take(Longest).Select(colour => Notes[(int)colour])];
        for (int i = 0; i < run.Length; i++)
        {
            SoundClip note = run[i];
            Later(i * Apart, () => Speaker?.PlayOnce(note));
        }
    }
}
