using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// Shows the mood of a guest in the breakfast game: glad or cross for a moment after each thing that is served, and cross while the guest's candle is low.
/// </summary>
public sealed class Guest : Component
{
    private const float ReactSeconds = 1.2f;
    private const float ImpatientBelow = 0.3f; // Part of the candle that is left when the guest gets impatient.

    public Picture Figure = null!;
    public Art? Calm;
    public Art? Glad;
    public Art? Cross;

    /// <summary>This guest's candle, which gets lower as time passes: its vertical scale shrinks to 0, and then the guest has waited too long.</summary>
    public Node TimeLeft = null!;

    /// <summary>Plays sounds by their index. 0: the guest is pleased; 1: the guest is cross; 2: the candle gets low.</summary>
    public AudioManager? Voice;

    private float _fullTime;
    private bool _isImpatient;

    /// <summary>Shows for a moment whether this guest is pleased with what was served.</summary>
    public void React(bool isPleased)
    {
        Figure.Art = isPleased ? Glad : Cross;
        Voice?.StartPlayingAudio(isPleased ? 0 : 1);
        if (isPleased)
            Figure.Node.PunchScale(0.4f, 0.05f);
        else
            Figure.Node.ShakeTurn(0.5f, 2.5f, 4);
        CancelCalls(ShowMood);
        Later(ReactSeconds, ShowMood);
    }

    /// <summary>Ends this guest's impatience. Called when the guest gets a new candle.</summary>
    public void ResetMood()
    {
        CancelCalls(ShowMood);
        _isImpatient = false;
        ShowMood();
    }

    protected override void Created() => _fullTime = TimeLeft.Scale.Y;

    protected override void EachFrame()
    {
        if (_isImpatient || TimeLeft.Scale.Y > _fullTime * ImpatientBelow)
            return;
        _isImpatient = true;
        ShowMood();
        Voice?.StartPlayingAudio(2);
    }

    private void ShowMood() => Figure.Art = _isImpatient ? Cross : Calm;
}
