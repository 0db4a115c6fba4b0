using Engine;

namespace Korb_Mirel;

/// <summary>The Quay Choir sings for every win, a voice for each star.</summary>
public sealed class WinChoir : Component
{
    public List<Art> Voices = []; // Nobody, one, two, all.
    public List<SoundClip> Chords = [];
    public Picture? Singers;
    public Speaker? Speaker;
    public Label? Number; // For more stars than there are singers.
    public List<Node> Stars = [];

    public void Play(int stars)
    {
        int voices = Math.Clamp(stars, 0, Voices.Count - 1);
        Singers?.Art = Voices[voices];
        Number?.Node.Parent?.IsOn = stars > Stars.Count;
        for (int i = 0; i < Stars.Count; i++)
            Stars[i].IsOn = i < stars && stars <= Stars.Count;
        if (voices == 0)
            return;
        Speaker?.Clip = Chords[voices - 1];
        Speaker?.Play();
    }
}
