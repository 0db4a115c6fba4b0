using Engine;

namespace Quor_Common.Quor_Level_717;

/// <summary>The drum in the level's music. It plays off the beat while the ferry lies on her side, and on the beat once she stands upright.</summary>
public sealed class Drummer : LevelPart
{
    private const float FadeSeconds = 0.4f;

    /// <summary>Plays two recordings of the drum at once, as layers, of which one is heard. 0: off the beat; 1: on the beat.</summary>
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
