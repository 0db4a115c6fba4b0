using Engine;

namespace Quor_Common;

/// <summary>A stopwatch that begins with its scene.</summary>
public sealed class TimerScript : Component
{
    public Label? timerText;
    public float timer;

    public void updateText()
    {
        var time = TimeSpan.FromSeconds(timer);
        timerText?.Text = $"{time.Minutes:D2}:{time.Seconds:D2}";
    }

    public void resetTime() => timer = 0;

    protected override void Started() => resetTime();

    protected override void EachFrame()
    {
        timer += Time.Delta;
        updateText();
    }
}
