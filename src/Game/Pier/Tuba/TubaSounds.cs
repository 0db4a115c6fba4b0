using Engine;

namespace Quor_Common.Quor_Extra_9;

/// <summary>Plays the sounds of the tuba games. Each colour of bubbles has a note and a chord. Also starts the animations that belong to the sounds.</summary>
public sealed class TubaSounds : Component
{
    public const int Pop = 0, Shot = 1, Swap = 2, Lost = 3; // Indices in Clips.

    private const float SecondsBetweenNotes = 0.07f;
    private const int MaxNotes = 8; // That falling bubbles play, however many there are.

    public Speaker? Speaker;
    public List<SoundClip> Clips = [];
    public List<SoundClip> Notes = []; // In the order of BallColors, from the lowest to the highest.
    public List<SoundClip> Chords = []; // In the order of BallColors.

    /// <param name="index">One of <see cref="Pop"/>, <see cref="Shot"/>, <see cref="Swap"/> and <see cref="Lost"/>.</param>
    public void Play(int index) => Speaker?.PlayOnce(Clips[index]);

    /// <summary>
    /// Shows how these bubbles of one colour burst one after the other, and plays that colour's chord. The caller removes them from the board.
    /// </summary>
    public void Burst(List<BallColor> balls)
    {
        Speaker?.PlayOnce(Chords[(int)balls[0].Color]);
        for (int i = 0; i < balls.Count; i++)
        {
            float after = Math.Min(i, MaxNotes) * SecondsBetweenNotes / 2;
            balls[i].Burst(after);
            if (i < MaxNotes)
                Later(after, () => Play(Pop));
        }
    }

    /// <summary>Shows how these bubbles fall, and plays the notes of their colours from the highest down. The caller removes them from the board.</summary>
    public void Fall(List<BallColor> balls)
    {
        foreach (BallColor ball in balls)
            ball.Fall(0);
        SoundClip[] run = [.. balls.Select(ball => ball.Color).OrderDescending().Take(MaxNotes).Select(colour => Notes[(int)colour])];
        for (int i = 0; i < run.Length; i++)
        {
            SoundClip note = run[i];
            Later(i * SecondsBetweenNotes, () => Speaker?.PlayOnce(note));
        }
    }
}
