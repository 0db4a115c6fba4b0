using System.Numerics;
using Engine;
using SkiaSharp;

namespace Quor_Common.Quor_Level_718;

/// <summary>
/// The puzzle of the glass beads, which locks the tray of a press. The player drags one of four white beads onto a dish, dyes it there with three lanterns or
/// presses it into another shape, and drags it back. Solved when a bead of the right colour and shape lies in each of the four places.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    private const float DyeSeconds = 2, FadeSeconds = 1.5f;
    private const float GlareAlpha = 0.55f;
    private const float MaxDropDistance = 0.95f; // From a place to a bead that is let go beside it.

    /// <summary>All places where a glass bead can lie: the four of the tray's lock, and the dish.</summary>
    public Points[] points = [];

    /// <summary>The dish, on which a bead is dyed and pressed.</summary>
    public Points colorChangePoint = null!;
    public Pieces[] pieces = [];

    /// <summary>The colours of the beads. The index is the number of the <see cref="Light"/> with which a bead was dyed.</summary>
    public SKColor[] tints = [];

    /// <summary>The marks on the beads, in the order of <see cref="tints"/>. They tell the colours apart for players who can't see these well.</summary>
    public Art?[] marks = [];

    /// <summary>The light that covers the board for some seconds when a bead is dyed or pressed.</summary>
    public Picture glare = null!;

    /// <summary>Sparks over the dish, shown together with <see cref="glare"/> when a bead is dyed or pressed.</summary>
    public Particles particle = null!;

    /// <summary>Shows how a bead is dragged to the dish. Hidden as soon as the player touches one, because it would cover the bead there.</summary>
    public Node? Example;

    /// <summary>Plays sounds by their index. 0: a lantern shines; 1: the press works; 2: a bead is put down.</summary>
    public AudioManager? audioManager;

    private Action? _changeBead; // Dyes or presses the bead on the dish when the light is brightest. Null if that was done.

    /// <summary>Always false: the player's next touch cuts the light short (<see cref="FinishLight"/>), and needn't wait for it.</summary>
    protected internal override bool IsMoving => false;

    protected override string SolvedFlag => "puzzleHasCompleted";
    protected override int SolvedHint => Hint.Beads;

    private IEnumerable<Points> Clasp => points.Where(static point => point.isCheck);

    /// <summary>Lets a lantern shine, which dyes the bead on the dish. Without a bead there, only the light is shown.</summary>
    public void ColorChange(Light light) => Change(tints[(int)light], 0, bead => bead.SetLook(bead.Dye.Add(light), bead.IsGem));

    /// <summary>Presses the bead on the dish: an oval one gets the shape of a cut gem, and a cut one gets oval again.</summary>
    public void ShapeChange() => Change(SKColors.White, 1, static bead => bead.SetLook(bead.Dye, !bead.IsGem));

    /// <summary>
    /// Cuts the light short that shines while a bead gets another colour or shape, and changes the bead at once, so that the player never has to wait. Does
    /// nothing if no light shines.
    /// </summary>
    public void FinishLight()
    {
        if (IsPaused || !glare.Node.IsOn)
            return;
        StopMoving();
        _changeBead?.Invoke();
        StopLight();
    }

    /// <summary>
    /// Puts a bead that the player lets go into the nearest free place. If none is near, it goes back to where it was. Then checks whether the puzzle is
    /// solved.
    /// </summary>
    public void Drop(Pieces bead)
    {
        Vector2 at = bead.Node.WorldPosition;
        Points? place = IsTouchable
            ? points.Where(point => point.Bead == null && Distance(point) < MaxDropDistance).MinBy(Distance)
            : null;
        bead.PutOn(place ?? bead.Point);
        audioManager?.StartPlayingAudio(2);
        Check();

        float Distance(Points point) => Vector2.Distance(point.Node.WorldPosition, at);
    }

    protected override void SetInitialState()
    {
        StopLight();
        foreach (Points point in points)
            point.Bead = null;
        foreach (Pieces bead in pieces)
        {
            bead.PutOn(bead.startPoint);
            bead.SetLook(Light.White, false);
        }

        UpdatePlaces();
    }

    protected override void SetSolvedState()
    {
        StopLight();
        foreach (Points point in points)
            point.Bead = null;
        foreach ((Pieces bead, Points point) in pieces.Zip(Clasp))
        {
            bead.PutOn(point);
            bead.SetLook(point.colorVal, point.isGem);
        }

        UpdatePlaces();
    }

    protected override void Prepare() => SetInitialState();

    private void Change(SKColor light, int sound, Action<Pieces> change)
    {
        if (TapToMove.IsDragging(App.Pointer) || pieces.Any(static bead => bead.IsLifted))
        {
            RepeatLater(() => Change(light, sound, change)); // The bead may be on its way to the dish.
            return;
        }

        FinishLight();
        if (!IsTouchable)
            return;
        audioManager?.StartPlayingAudio(sound);
        glare.Colour = particle.Colour = light;
        glare.Node.Show();
        particle.Play();
        _changeBead = () =>
        {
            _changeBead = null;
            if (colorChangePoint.Bead is { } bead)
            {
                change(bead);
                bead.Node.PunchScale();
            }
        };
        TrackMove(glare.Node.FadeTo(GlareAlpha, DyeSeconds)).Then(() =>
        {
            _changeBead?.Invoke();
            particle.Stop();
            TrackMove(glare.Node.FadeTo(0, FadeSeconds)).Then(StopLight);
        });
    }

    private void StopLight()
    {
        _changeBead = null;
        particle.Stop();
        glare.Node.Alpha = 0;
        glare.Node.Hide();
    }

    private void Check()
    {
        UpdatePlaces();
        if (Clasp.All(static point => point.IsRight))
            Solve();
    }

    private void UpdatePlaces()
    {
        foreach (Points point in points)
            point.UpdateLook();
    }
}
