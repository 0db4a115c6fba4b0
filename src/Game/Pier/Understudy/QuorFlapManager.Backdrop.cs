// The backdrop: two rows of painted cloths that move past, the near one faster. They show day or night.
using System.Numerics;
using Engine;

namespace Quor_Common.Earn_Coins_P6;

public sealed partial class QuorFlapManager
{
    private const int NightMusic = 0, DayMusic = 1;

    public AudioManager? musicAudio;
    public Picture? transitionToDay, transitionToNight; // They cover the backdrop while it changes.
    public float transitionDuration = 1; // Seconds until the backdrop is covered.
    public Node? Moon;
    public List<Node> paraBgs = [], paraBgs2 = []; // The cloths of the near row and of the far one, from left to right.
    public List<float> paraSpeeds = [], paraSpeeds2 = []; // For each cloth: its speed relative to parallaxSpeed.
    public float parallaxSpeed; // Units per second. 0 before a flight and after it.
    public float mainParaSpeed = WaitingSpeed; // Units per second that are added for all cloths. Also sets the speed of the acts.
    public List<Picture> bgMeshs = []; // The pictures of all cloths.
    public List<Art> dayMats = [], nightMats = []; // What they show by day and by night, in the same order.
    public bool night = true; // Whether the backdrop shows the night.

    private readonly List<Vector2> _startPositions = [], _startPositions2 = [];

    protected override void EachFrameLate()
    {
        Scroll(paraBgs, paraSpeeds, _startPositions);
        Scroll(paraBgs2, paraSpeeds2, _startPositions2);
        bgMeshs.ForEach(FitToPixels);
    }

    private void RememberBackdrop()
    {
        _startPositions.AddRange(paraBgs.Select(piece => piece.Position));
        _startPositions2.AddRange(paraBgs2.Select(piece => piece.Position));
    }

    /// <summary>Moves a row of the backdrop's painted cloths to the left. One that has left the stage goes to the end of the row.</summary>
    /// <param name="speeds">For each cloth, relative to <see cref="parallaxSpeed"/>.</param>
    /// <param name="starts">Where the cloths were at first, within their parent.</param>
    private void Scroll(List<Node> pieces, List<float> speeds, List<Vector2> starts)
    {
        if (starts.Count == 0)
            return;
        float length = pieces[0].Size!.Value.X;
        for (int i = 0; i < pieces.Count; i++)
        {
            Vector2 place = pieces[i].Position;
            place.X -= ((speeds[i] * parallaxSpeed) + mainParaSpeed) * Time.Delta;
            if (place.X < starts[0].X - length)
                place.X += length * pieces.Count; // Exactly behind the last cloth, so that there is no gap.
            pieces[i].Position = place;
        }
    }

    /// <summary>Shifts a cloth's picture to the nearest whole pixel. So it stays sharp while it moves, and is drawn faster.</summary>
    private void FitToPixels(Picture cloth)
    {
        float perUnit = Screen.CanvasPerUnit * App.Screen.Scale, place = cloth.Node.Parent!.Position.X * perUnit;
        cloth.Node.Position = new Vector2((MathF.Round(place) - place) / perUnit, 0);
    }

    /// <summary>Changes the backdrop between day and night, and the music with it. If the flight ends meanwhile, the change goes on.</summary>
    private void ChangeBackdrop(bool toDay)
    {
        Picture cloth = (toDay ? transitionToDay : transitionToNight)!;
        cloth.Node.Alpha = 0;
        cloth.Node.Show();
        cloth.Node.FadeTo(1, transitionDuration).Then(() =>
        {
            for (int i = 0; i < bgMeshs.Count; i++)
                bgMeshs[i].Art = (toDay ? dayMats : nightMats)[i];
            cloth.Node.Hide();
            Moon?.IsOn = !toDay;
            musicAudio?.StartPlayingAudio(toDay ? DayMusic : NightMusic);
        });
    }
}
