using Engine;

namespace Quor_Common;

/// <summary>
/// Adds layers to a level's music: the second when the player has done a third of the level's steps, the last after two thirds. The last is silent while a
/// puzzle is open.
/// </summary>
public sealed class LayeredMusic : Component
{
    private const int First = 0, Second = 1, Last = 2;
    private const float FadeSeconds = 4.8f; // Two bars.

    /// <summary>What plays the music. If the scene doesn't set it, this is the speaker on the same object.</summary>
    public Speaker? Speaker;

    private readonly float[] _volumes = new float[3];
    private ProgressManager? _progress;
    private MainContainerLevelManager? _helps;

    /// <summary>How many layers can be heard or are fading in.</summary>
    public int LayerCount => (int)_volumes.Sum();

    protected override void Started()
    {
        Speaker ??= Node.Get<Speaker>();
        _progress = Node.Scene!.Find<ProgressManager>();
        _helps = Node.Scene.Find<MainContainerLevelManager>();
    }

    protected override void EachFrame()
    {
        if (Speaker is not { IsPlaying: true })
        {
            Array.Clear(_volumes); // When it starts again, only the first layer plays.
            return;
        }

        _volumes[First] = 1;

        float done = _progress?.progressValue ?? 0;
        Fade(Second, done >= 100 / 3f);
        Fade(Last, done >= 200 / 3f && !IsPuzzleOpen());
    }

    private void Fade(int layer, bool isHeard)
    {
        float volume = isHeard ? 1 : 0;
        if (_volumes[layer] == volume)
            return;
        _volumes[layer] = volume;
        Speaker!.FadeLayer(layer, volume, FadeSeconds);
    }

    private bool IsPuzzleOpen() => _helps != null
        && (_helps.PuzzleManagers.Exists(static puzzle => puzzle.IsOpen)
            || _helps.MiniGameManagers.Exists(static game => game.IsOpen)
            || _helps.SolvingManagers.Exists(static puzzle => puzzle.SolvingButtonPanel is { IsShown: true }));
}
