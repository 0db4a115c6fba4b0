using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Extra_9;

/// <summary>A soap bubble. Each colour has a picture of its own on it, and a note.</summary>
public sealed class BallColor : Component, IBubble
{
    private const float FallSeconds = 0.5f, FallDepth = 2.4f;

    public Picture? Skin;
    public Particles? Splash;
    public Trail? Trail;

    public BallColors Color { get; set; }

    public bool isTopConnected { get; set; }

    /// <summary>Whole and at rest, however it ended before.</summary>
    public void Restore()
    {
        StopRoutines();
        Node.StopTweens();
        Node.Alpha = 1;
        Node.Scale = Vector2.One;
        Node.Turn = 0;
        Skin?.Node.Show();
        Trail?.Node.Hide();
        isTopConnected = false;
        Node.Show();
    }

    /// <summary>Where it sticks; the others give a little.</summary>
    public void Stick(Vector2 place)
    {
        Trail?.Node.Hide();
        Node.Turn = 0;
        Node.Position = place;
        Node.Scale = new Vector2(1.14f, 0.88f);
        Node.ScaleTo(1, 0.3f, Ease.OutBack);
    }

    public void Burst(float after) => Run(BurstSteps(after));

    public void Fall(float after) => Run(FallSteps(after));

    private IEnumerator<Wait?> BurstSteps(float after)
    {
        yield return Wait.Seconds(after);
        yield return Node.ScaleTo(1.25f, 0.06f);
        Skin?.Node.Hide();
        Splash?.Play();
        yield return Wait.Seconds(0.4f);
        Node.Hide();
    }

    private IEnumerator<Wait?> FallSteps(float after)
    {
        yield return Wait.Seconds(after);
        Node.FadeTo(0, FallSeconds, Ease.InCubic);
        yield return Node.MoveTo(Node.Position - new Vector2(0, FallDepth), FallSeconds, Ease.InQuad);
        Node.Hide();
    }
}

public enum BallColors
{
    BluishGreen,
    DarkBlue,
    Green,
    LightBlue,
    LightBrown,
    Orange,
    Pink,
    Purple,
}
