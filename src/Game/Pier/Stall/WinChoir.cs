using Engine;

namespace Korb_Mirel;

/// <summary>Part of the win panel: shows the stars that the level pays, and a choir of three that sings a chord. One singer sings for each star.</summary>
public sealed class WinChoir : Component
{
    public List<Art> Voices = []; // Pictures of the choir in which none, one, two and all three sing.
    public List<SoundClip> Chords = []; // One, two and three voices.
    public Picture? Singers;
    public Speaker? Speaker;
    public Label? Number; // On the object that is shown in place of the stars if there are more than three, or if the player's multiplier has changed them.
    public List<Node> Stars = [];

    /// <param name="stars">How many stars the level pays.</param>
    public void Play(int stars)
    {
        int voices = Math.Clamp(stars, 0, Voices.Count - 1);
        Singers?.Art = Voices[voices];
        bool isNumber = stars > Stars.Count || EarnCoinManager.Multiplier > 1;
        Number?.Node.Parent?.IsOn = isNumber;
        for (int i = 0; i < Stars.Count; i++)
            Stars[i].IsOn = i < stars && !isNumber;
        if (voices == 0)
            return;
        Speaker?.Clip = Chords[voices - 1];
        Speaker?.Play();
    }
}
