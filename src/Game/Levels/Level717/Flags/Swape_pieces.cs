using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_717.SG2;

/// <summary>
/// The lower end of a rope with signal flags. When the player pulls it, each flag on the rope moves up by one place, and the top one goes to the lowest place.
/// </summary>
public sealed class Swape_pieces : Component
{
    private const float HiddenSeconds = 0.3f; // How long the top flag is invisible on its way to the lowest place.
    private const float NudgeSeconds = 0.12f, ReturnSeconds = 0.35f;

    private static readonly Vector2 _nudge = new(0, -0.22f);

    public GameManager_08 gameManager_08 = null!;

    /// <summary>The places for flags on this rope, from the lowest to the top.</summary>
    public Node[] alloBJECTS = [];

    /// <summary>How many seconds a flag takes to its next place. Must be more than 0.3, because the top flag is invisible for that long.</summary>
    public float duration = 0.45f;

    private Vector2 _rest;

    /// <summary>Whether a flag hangs on this rope.</summary>
    public bool Holds(Node flag) => Array.Exists(alloBJECTS, place => gameManager_08.FlagAt(place) == flag);

    /// <summary>
    /// Moves this rope's end down and back, to show that it can be pulled. The flags stay where they are. Does nothing once the puzzle is solved.
    /// </summary>
    public void Nudge()
    {
        if (gameManager_08.IsSolved)
            return;
        Node.StopTweens();
        Node.MoveTo(_rest + _nudge, NudgeSeconds, Ease.OutQuad).Then(() => Node.MoveTo(_rest, ReturnSeconds, Ease.OutBack));
    }

    /// <summary>
    /// Moves each signal flag on this rope up by one place, and the top one to the lowest place. While flags are still moving, only the rope's end moves
    /// at once, and the flags follow afterwards. Called when the player pulls the rope.
    /// </summary>
    public void PieceMoving()
    {
        Nudge();
        if (!gameManager_08.AcceptsTouch(PieceMoving))
            return;
        gameManager_08.audioManager?.StartPlayingAudio(0);
        Node?[] flags = [.. alloBJECTS.Select(gameManager_08.FlagAt)];
        for (int i = 0; i < flags.Length - 1; i++)
        {
            if (flags[i] is { } flag)
                gameManager_08.TrackFlag(flag.MoveTo(alloBJECTS[i + 1].Position, duration, Ease.InOutSine));
        }

        if (flags[^1] is not { } last)
            return;
        last.Position = alloBJECTS[0].Position;
        last.Alpha = 0;
        gameManager_08.TrackFlag(last.FadeTo(1, duration - HiddenSeconds).After(HiddenSeconds));
    }

    protected override void Created() => _rest = Node.Position;

    protected override void Disabled()
    {
        Node.StopTweens();
        Node.Position = _rest;
    }
}
