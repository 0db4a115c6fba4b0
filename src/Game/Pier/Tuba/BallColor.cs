using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Extra_9;

/// <summary>
/// A soap bubble in the tuba games. There, the player shoots bubbles from a tuba at those that hang from the ceiling. Three or more of one colour that
/// touch burst.
/// </summary>
public sealed class BallColor : Component, IBubble
{
    private const float FallSeconds = 0.5f, FallDepth = 2.4f;

    public Picture? Skin; // The bubble's picture. The bubble itself stays for the splash after that has burst.
    public Particles? Splash;
    public Trail? Trail;

    public BallColors Color { get; set; }

    public bool isTopConnected { get; set; }

    /// <summary>Shows the bubble as if it were new, so that one that has burst or fallen can be used again.</summary>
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

    /// <summary>Fixes the bubble on the board, where its flight has ended.</summary>
    /// <param name="place">Middle of its cell, within the bubble's parent.</param>
    public void Stick(Vector2 place)
    {
        Trail?.Node.Hide();
        Node.Turn = 0;
        Node.Position = place;
        Node.Scale = new Vector2(1.14f, 0.88f);
        Node.ScaleTo(1, 0.3f, Ease.OutBack);
    }

    /// <summary>Bursts the bubble and hides it.</summary>
    /// <param name="after">Delay in seconds.</param>
    public void Burst(float after) => Run(BurstSteps(after));

    /// <summary>Lets the bubble fall and fade, and hides it.</summary>
    /// <param name="after">Delay in seconds.</param>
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
