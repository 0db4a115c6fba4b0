using Engine;

namespace Quor_Common.Quor_Level_717;

/// <summary>Plays the drum of the waltz: a little beside the beat while the ferry leans, right on it when she stands.</summary>
public sealed class Drummer : LevelPart
{
    private const float FadeSeconds = 0.4f;

    public Speaker Speaker = null!;

    private AnimationType? _ferry;
    private bool _isOnBeat;

    protected override void EachFrame()
    {
        _ferry ??= BaseLevelManager.AnimationManager?.FindAnimationTypes(Part.Ferry, 0);
        bool isOnBeat = Speaker.IsPlaying && _ferry is { IsDone: true };
        if (_isOnBeat == isOnBeat)
            return;
        _isOnBeat = isOnBeat;
        Speaker.FadeLayer(0, isOnBeat ? 0 : 1, FadeSeconds);
        Speaker.FadeLayer(1, isOnBeat ? 1 : 0, FadeSeconds);
    }
}
