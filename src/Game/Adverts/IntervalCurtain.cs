using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// A red curtain with a sponsor's card. Its footlights come on second by second; with the last the present is earned, and it rises by itself.
/// The game stands still behind it. Leaving early costs nothing and brings nothing.
/// </summary>
public sealed class IntervalCurtain : Component
{
    private const float FallSeconds = 0.4f, ApplauseSeconds = 1;
    private const float MusicBehindIt = -14; // Decibels below what the player has set.

    public Node? Cloth; // All that falls.
    public SponsorSheet? Sheet;
    public List<Node> Lights = [];
    public Speaker? Notes; // One for each light, then the applause.

    private Action? _closed;

    public bool IsShown => _closed != null;

    public void Show(SponsorCard card, Action earned, Action closed)
    {
        _closed = closed;
        Sheet?.Show(card);
        foreach (Node light in Lights)
            light.Hide();
        Node.Show();
        Time.Scale = 0;
        App.Mixer.Music.Decibels += MusicBehindIt;
        Run(Play(earned));
    }

    /// <summary>The cross, and Escape.</summary>
    public void Leave()
    {
        if (!IsShown)
            return;
        StopRoutines();
        Run(Rise());
    }

    private IEnumerator<Wait?> Play(Action earned)
    {
        Cloth?.Position = Above;
        yield return Cloth?.MoveTo(Vector2.Zero, FallSeconds, Ease.OutCubic).InRealTime();
        for (int i = 0; i < Lights.Count; i++)
        {
            yield return Wait.RealSeconds(1);
            Lights[i].Show();
            Notes?.PlayOnce(i);
        }

        Notes?.PlayOnce(Lights.Count);
        earned();
        yield return Wait.RealSeconds(ApplauseSeconds);
        yield return Wait.For(Rise());
    }

    /// <summary>Whoever showed it hears of its end now, and lets the game go on.</summary>
    private IEnumerator<Wait?> Rise()
    {
        Action? closed = _closed;
        _closed = null;
        App.Mixer.Music.Decibels -= MusicBehindIt;
        closed?.Invoke();
        yield return Cloth?.MoveTo(Above, FallSeconds, Ease.InCubic).InRealTime();
        if (!IsShown)
            Node.Hide();
    }

    private Vector2 Above => new(0, App.Screen.Size.Y / Screen.CanvasPerUnit);
}
