using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>Shows in a guest's face how the service is.</summary>
public sealed class Guest : Component
{
    private const float ReactSeconds = 1.2f;
    private const float LastPart = 0.3f;

    public Picture Figure = null!;
    public Art? Calm;
    public Art? Glad;
    public Art? Cross;

    /// <summary>The guest's candle.</summary>
    public Node Patience = null!;

    /// <summary>Pleased, cross, and a candle that burns low.</summary>
    public AudioManager? Voice;

    private float _full;
    private bool _isImpatient;
    private Tween? _gesture;

    public void React(bool isPleased)
    {
        Figure.Art = isPleased ? Glad : Cross;
        Voice?.StartPlayingAudio(isPleased ? 0 : 1);
        _gesture?.Finish();
        _gesture = isPleased ? Figure.Node.PunchScale(0.4f, 0.05f) : Figure.Node.ShakeTurn(0.5f, 2.5f, 4);
        CancelCalls(ShowMood);
        Later(ReactSeconds, ShowMood);
    }

    public void CalmDown()
    {
        CancelCalls(ShowMood);
        _isImpatient = false;
        ShowMood();
    }

    protected override void Created() => _full = Patience.Scale.Y;

    protected override void EachFrame()
    {
        if (_isImpatient || Patience.Scale.Y > _full * LastPart)
            return;
        _isImpatient = true;
        ShowMood();
        Voice?.StartPlayingAudio(2);
    }

    private void ShowMood() => Figure.Art = _isImpatient ? Cross : Calm;
}
