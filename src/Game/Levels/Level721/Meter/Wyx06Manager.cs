using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>Behind the gas meter's little door a penny is stuck between sliding plates. It wants to be in the slot.</summary>
public sealed class Wyx06Manager : LevelPuzzle
{
    private const float Speed = 5;

    /// <summary>The layers of plates and free places.</summary>
    public int TileMask;

    public Coin coin = null!;
    public Tile[] tiles = [];

    /// <summary>Shown when the penny has dropped.</summary>
    public Node? winf;

    /// <summary>Sliding.</summary>
    public AudioManager? audioManager;

    private bool _isSkipped;

    /// <summary>The next swipe counts.</summary>
    public bool AcceptsInput => IsTouchable;

    protected override string SolvedFlag => "puzzleCompleted";
    protected override float CompletionDelaySeconds => _isSkipped ? 1 : 0;

    /// <summary>A plate takes the penny along.</summary>
    public void Slide(Tile tile, Vector2 place)
    {
        Glide(tile.Node, place);
        if (coin.holderTile == tile)
            Glide(coin.Node, place);
    }

    public void Roll(Tile tile)
    {
        coin.holderTile = tile;
        Glide(coin.Node, tile.Node.WorldPosition).Then(WinGame);
    }

    protected override void SetInitialState()
    {
        foreach (Tile tile in tiles)
            tile.GoToStart();
        coin.GoToStart();
        winf?.Hide();
    }

    protected override void SetSolvedState()
    {
        _isSkipped = true;
        coin.Node.WorldPosition = coin.winPoint.WorldPosition;
        winf?.Show();
    }

    private Tween Glide(Node node, Vector2 place)
    {
        audioManager?.StartPlayingAudio(0);
        return TrackMove(node.MoveToWorld(place, Vector2.Distance(node.WorldPosition, place) / Speed, Ease.Linear));
    }

    private void WinGame()
    {
        if (!coin.IsInSlot)
            return;
        winf?.Show();
        Solve();
    }
}
