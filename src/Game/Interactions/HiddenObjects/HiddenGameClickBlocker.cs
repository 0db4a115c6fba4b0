using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// Lies behind the things of a hidden-object game, and counts taps that hit none of them. After five misses the player has to wait for some seconds, so that
/// tapping everywhere is no way to win.
/// </summary>
public sealed class HiddenGameClickBlocker : LevelPart, IPointerClick, IPointerGround, ITouchable
{
    private const int MaxMisses = 5;
    private const float MaxTapMovement = 50; // In canvas units. After a longer movement, the finger has dragged the picture.

    /// <summary>Whether misses are counted. False while the player has to wait and <see cref="TooManyClickPanel"/> covers the whole game.</summary>
    public bool CanTouch = true;

    /// <summary>Whether a miss is shown by <see cref="ClickEffect"/>. If not, by <see cref="Stars"/>.</summary>
    public bool ShowParticleEffect;

    /// <summary>Number of misses so far. Begins at 0 again after the player had to wait.</summary>
    public int TouchCount;

    /// <summary>Covers the game while the player has to wait.</summary>
    public Node? TooManyClickPanel;

    /// <summary>Shows how many seconds the player still has to wait.</summary>
    public Label? Text;

    /// <summary>Seconds that the player has to wait after five misses.</summary>
    public float WaitTime = 5;
    public Particles? ClickEffect;
    public Picture? Stars;

    /// <summary>Shows how many misses are left until the player has to wait.</summary>
    public Label? CountText;

    private Tween? _starShowHide;
    private float _pauseSecondsLeft;

    /// <summary>False, so that the cursor looks the same here as over the things to find.</summary>
    public bool IsTouchable => false;

    public void OnPointerClick(Finger finger)
    {
        if (!CanTouch || Node.FindAbove<HiddenGameManager>() is { IsAllFound: true } || App.Pointer.Fingers.Count > 0
            || Vector2.Distance(finger.Start, finger.Position) * Screen.CanvasPerUnit > MaxTapMovement)
            return;
        TouchCount++;
        CountText?.Text = $"{MaxMisses - TouchCount}";
        AudioManager?.StartPlayingAudio(2);
        ShowMissEffect(finger.Position);
        if (TouchCount == 1)
            BaseLevelManager.ShowAlphaText("Hidden_Pause");
        if (TouchCount == MaxMisses)
            OnTooManyClick();
    }

    public void OnTooManyClick()
    {
        TouchCount = 0;
        CanTouch = false;
        _pauseSecondsLeft = WaitTime;
        TooManyClickPanel?.Show();
    }

    public void CanTryAgain()
    {
        TouchCount = 0;
        CanTouch = true;
        CountText?.Text = $"{MaxMisses}";
        TooManyClickPanel?.Hide();
    }

    /// <summary>Counts down the seconds that the player has to wait. They only pass while the game is open, so closing it doesn't help.</summary>
    protected override void EachFrame()
    {
        if (CanTouch)
            return;
        if (_pauseSecondsLeft > 0)
            Text?.Text = $"{(int)_pauseSecondsLeft + 1}";
        _pauseSecondsLeft -= Time.Delta;
        if (_pauseSecondsLeft <= -0.1f)
            CanTryAgain();
    }

    private void ShowMissEffect(Vector2 place)
    {
        if (ShowParticleEffect)
        {
            ClickEffect?.Node.WorldPosition = place;
            ClickEffect?.Play();
        }
        else if (Stars?.Node is { } star)
        {
            _starShowHide?.Stop();
            star.WorldPosition = place;
            star.Alpha = 0;
            star.Show();
            _starShowHide = star.FadeTo(1, 0.25f).Then(() => _starShowHide = star.FadeTo(0, 0.25f).After(0.1f).Then(star.Hide));
        }
    }
}
