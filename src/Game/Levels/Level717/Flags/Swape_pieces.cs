using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_717.SG2;

/// <summary>The end of a rope. A pull at it moves each flag on by one place; the last one slips behind the others and comes out at the foot.</summary>
public sealed class Swape_pieces : Component
{
    private const float BehindSeconds = 0.3f;
    private const float GiveSeconds = 0.12f, ReturnSeconds = 0.35f;

    private static readonly Vector2 _way = new(0, -0.22f); // How far it gives way.

    public GameManager_08 gameManager_08 = null!;

    /// <summary>Its places, from the foot to the top.</summary>
    public Node[] alloBJECTS = [];

    /// <summary>How long a flag takes to the next place; longer than it stays behind the others.</summary>
    public float duration = 0.45f;

    private Vector2 _rest;

    public bool Holds(Node flag) => Array.Exists(alloBJECTS, place => gameManager_08.FlagAt(place) == flag);

    /// <summary>Shows that there is something to pull.</summary>
    public void Give()
    {
        if (gameManager_08.IsSolved)
            return;
        Node.StopTweens();
        Node.MoveTo(_rest + _way, GiveSeconds, Ease.OutQuad).Then(() => Node.MoveTo(_rest, ReturnSeconds, Ease.OutBack));
    }

    public void PieceMoving()
    {
        Give();
        if (!gameManager_08.AcceptsInput)
            return;
        gameManager_08.audioManager?.StartPlayingAudio(0);
        Node?[] flags = [.. alloBJECTS.Select(gameManager_08.FlagAt)];
        for (int i = 0; i < flags.Length - 1; i++)
        {
            if (flags[i] is { } flag)
                gameManager_08.Glide(flag.MoveTo(alloBJECTS[i + 1].Position, duration, Ease.InOutSine));
        }

        if (flags[^1] is not { } last)
            return;
        last.Position = alloBJECTS[0].Position;
        last.Alpha = 0;
        gameManager_08.Glide(last.FadeTo(1, duration - BehindSeconds).After(BehindSeconds));
    }

    protected override void Created() => _rest = Node.Position;

    protected override void Disabled()
    {
        Node.StopTweens();
        Node.Position = _rest;
    }
}
