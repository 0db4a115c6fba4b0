using Engine;

namespace Quor_Common;

/// <summary>Shows how many frames are drawn in a second.</summary>
public sealed class DisplayFPS : Component
{
    private const float Period = 0.5f;

    public Label? FPSText;

    private int _frames;
    private double _end;

    protected override void Started() => _end = Time.RealNow + Period;

    protected override void EachFrame()
    {
        _frames++;
        if (Time.RealNow <= _end)
            return;
        FPSText?.Text = $"{(int)(_frames / Period)} FPS";
        _frames = 0;
        _end += Period;
    }
}
