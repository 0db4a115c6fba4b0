using Engine;
using Korb_Mirel;
using SkiaSharp;

namespace Quor_Common;

/// <summary>The clock of a <see cref="SpotDifferenceManager"/>. When the time is up, the game is lost.</summary>
public sealed class SpotDifferenceTimer : Component
{
    private const float Seconds = 21, HurrySeconds = 5;

    public TextManager? TimerText;
    public float Timer = Seconds;
    public bool IsStopTimer = true;
    public SpotDifferenceManager? SpotDifferenceManager;

    public void StartTimer()
    {
        IsStopTimer = false;
        ResetTimer();
    }

    public void ResetTimer()
    {
        Timer = Seconds;
        SetColour(SKColors.White);
        SetTextValue();
    }

    public void StopTimer() => IsStopTimer = true;

    public void SetTextValue() => TimerText?.SetTextValue($"{(int)Timer}");

    public void SetTimerText()
    {
        SetColour(Timer < HurrySeconds ? SKColors.Red : SKColors.White);
        SetTextValue();
        if (Timer > 0)
            return;
        StopTimer();
        SpotDifferenceManager?.OnTimerComplete();
    }

    protected override void EachFrame()
    {
        if (IsStopTimer || SpotDifferenceManager is { BaseLevelManager.IsCovered: true })
            return;
        Timer -= Time.Delta;
        SetTimerText();
    }

    private void SetColour(SKColor colour) => TimerText?.TextUI?.Colour = colour;
}
