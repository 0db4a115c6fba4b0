using System.Numerics;
using Engine;

namespace Quor_Common.Earn_Coins_P6;

/// <summary>Two rows of painted cloth that roll by, and day and night, which two hands exchange.</summary>
public sealed partial class QuorFlapManager
{
    private const int NightMusic = 0, DayMusic = 1;

    public AudioManager? musicAudio;
    public Picture? transitionToDay, transitionToNight;
    public float transitionDuration = 1;
    public Node? Moon;
    public List<Node> paraBgs = [], paraBgs2 = []; // Three each, side by side.
    public List<float> paraSpeeds = [], paraSpeeds2 = [];
    public float parallaxSpeed;
    public float mainParaSpeed = WaitingSpeed;
    public List<Picture> bgMeshs = [];
    public List<Art> dayMats = [], nightMats = [];
    public bool night = true; // The next change brings the day.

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
                place.X += length * pieces.Count; // Just behind the last one, so no seam opens.
            pieces[i].Position = place;
        }
    }

    /// <summary>Half a pixel beside its place, so that the screen shows the cloth as it is painted: sharp, and without having to blend it.</summary>
    private void FitToPixels(Picture cloth)
    {
        float perUnit = Screen.CanvasPerUnit * App.Screen.Scale, place = cloth.Node.Parent!.Position.X * perUnit;
        cloth.Node.Position = new Vector2((MathF.Round(place) - place) / perUnit, 0);
    }

    private IEnumerator<Wait?> ChangeBackdrop(bool toDay)
    {
        Picture cloth = (toDay ? transitionToDay : transitionToNight)!;
        cloth.Node.Alpha = 0;
        cloth.Node.Show();
        yield return cloth.Node.FadeTo(1, transitionDuration);
        for (int i = 0; i < bgMeshs.Count; i++)
            bgMeshs[i].Art = (toDay ? dayMats : nightMats)[i];
        cloth.Node.Hide();
        Moon?.IsOn = !toDay;
        musicAudio?.StartPlayingAudio(toDay ? DayMusic : NightMusic);
    }
}
