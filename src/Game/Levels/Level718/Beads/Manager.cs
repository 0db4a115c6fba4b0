using System.Numerics;
using Engine;
using SkiaSharp;

namespace Quor_Common.Quor_Level_718;

/// <summary>
/// The clasp of the press tray. Four white beads are dyed and pressed on a dish, until each looks like the picture over its place.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    private const float DyeSeconds = 2, FadeSeconds = 1.5f;
    private const float GlareAlpha = 0.55f;
    private const float Reach = 0.95f; // How far beside a place a bead may be let go.

    /// <summary>In the order in which a bead that was let go looks for one.</summary>
    public Points[] points = [];

    /// <summary>The dish.</summary>
    public Points colorChangePoint = null!;
    public Pieces[] pieces = [];

    /// <summary>How the eight mixtures look, and which marks they carry. By the number of <see cref="Light"/>.</summary>
    public SKColor[] tints = [];
    public Art?[] marks = [];

    /// <summary>A lantern's light, all over the board.</summary>
    public Picture glare = null!;

    /// <summary>Sparks over the dish.</summary>
    public Particles particle = null!;

    /// <summary>A lantern, the press, and a bead that is put down.</summary>
    public AudioManager? audioManager;

    private Action? _dye; // What the lantern that shines now still has to do.

    public bool CanTouch => IsTouchable;

    protected override string SolvedFlag => "puzzleHasCompleted";
    protected override int SolvedHint => Hint.Beads;

    private IEnumerable<Points> Clasp => points.Where(static point => point.isCheck);

    public void ColorChange(Light light) => Change(tints[(int)light], 0, bead => bead.Become(bead.Dye.Add(light), bead.IsGem));

    public void ShapeChange() => Change(SKColors.White, 1, static bead => bead.Become(bead.Dye, !bead.IsGem));

    /// <summary>No touch waits for a lantern: the bead has its colour at once.</summary>
    public void FinishLight()
    {
        if (IsPaused || !IsMoving)
            return;
        StopMoving();
        _dye?.Invoke();
        StopLight();
    }

    /// <summary>The bead falls into the nearest free place, or goes back.</summary>
    public void Drop(Pieces bead)
    {
        Vector2 at = bead.Node.WorldPosition;
        Points? place = IsTouchable
            ? points.Where(point => point.Bead == null && Distance(point) < Reach).MinBy(Distance)
            : null;
        bead.LieOn(place ?? bead.Point);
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
            bead.LieOn(bead.startPoint);
            bead.Become(Light.White, false);
        }

        Look();
    }

    protected override void SetSolvedState()
    {
        StopLight();
        foreach (Points point in points)
            point.Bead = null;
        foreach ((Pieces bead, Points point) in pieces.Zip(Clasp))
        {
            bead.LieOn(point);
            bead.Become(point.colorVal, point.isGem);
        }

        Look();
    }

    protected override void Prepare() => SetInitialState();

    /// <summary>Who leaves finds four white beads.</summary>
    protected override void Disabled() => Leave();

    private void Change(SKColor light, int sound, Action<Pieces> change)
    {
        FinishLight();
        if (!IsTouchable || pieces.Any(static bead => bead.IsLifted))
            return;
        audioManager?.StartPlayingAudio(sound);
        glare.Colour = particle.Colour = light;
        glare.Node.Show();
        particle.Play();
        _dye = () =>
        {
            _dye = null;
            if (colorChangePoint.Bead is { } bead)
            {
                change(bead);
                bead.Node.PunchScale();
            }
        };
        TrackMove(glare.Node.FadeTo(GlareAlpha, DyeSeconds)).Then(() =>
        {
            _dye?.Invoke();
            particle.Stop();
            TrackMove(glare.Node.FadeTo(0, FadeSeconds)).Then(StopLight);
        });
    }

    private void StopLight()
    {
        _dye = null;
        particle.Stop();
        glare.Node.Alpha = 0;
        glare.Node.Hide();
    }

    private void Check()
    {
        Look();
        if (Clasp.All(static point => point.IsRight))
            Solve();
    }

    private void Look()
    {
        foreach (Points point in points)
            point.Look();
    }
}
