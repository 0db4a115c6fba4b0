using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>Lies behind the hidden things and counts taps that hit none of them: after five the player has to pause. Trying everything is no search.</summary>
public sealed class HiddenGameClickBlocker : LevelPart, IPointerClick, IPointerGround
{
    private const int Tries = 5;
    private const float LongestTap = 50; // Canvas units; beyond it the picture was moved.

    /// <summary>Taps are counted.</summary>
    public bool CanTouch = true;

    /// <summary>Answers a tap with specks; otherwise with a picture that fades.</summary>
    public bool ShowParticleEffect;
    public int TouchCount;
    public Node? TooManyClickPanel;

    /// <summary>How long the pause still lasts.</summary>
    public Label? Text;
    public float WaitTime = 5;
    public Particles? ClickEffect;
    public Picture? Stars;

    /// <summary>Tries that are left.</summary>
    public Label? CountText;

    private Tween? _starShowHide;
    private float _left;

    public void OnPointerClick(Finger finger)
    {
        if (!CanTouch || Node.FindAbove<HiddenGameManager>() is { IsAllFound: true } || App.Pointer.Fingers.Count > 0 || Vector2.Distance(finger.Start, finger.Position) * Screen.CanvasPerUnit > LongestTap)
            return;
        TouchCount++;
        CountText?.Text = $"{Tries - TouchCount}";
        AudioManager?.StartPlayingAudio(2);
        Answer(finger.Position);
        if (TouchCount == 1)
            BaseLevelManager.ShowAlphaText("Hidden_Pause");
        if (TouchCount == Tries)
            OnTooManyClick();
    }

    public void OnTooManyClick()
    {
        TouchCount = 0;
        CanTouch = false;
        _left = WaitTime;
        TooManyClickPanel?.Show();
    }

    public void CanTryAgain()
    {
        TouchCount = 0;
        CanTouch = true;
        CountText?.Text = $"{Tries}";
        TooManyClickPanel?.Hide();
    }

    /// <summary>Leaving the picture holds the pause; it goes on when the player comes back.</summary>
    protected override void EachFrame()
    {
        if (CanTouch)
            return;
        if (_left > 0)
            Text?.Text = $"{(int)_left + 1}";
        _left -= Time.Delta;
        if (_left <= -0.1f)
            CanTryAgain();
    }

    private void Answer(Vector2 place)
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
