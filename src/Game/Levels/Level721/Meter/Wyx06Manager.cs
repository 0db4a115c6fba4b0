using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>
/// The puzzle in the gas meter: a penny is stuck among sliding plates with grooves. The player moves the plates and rolls the penny where grooves meet. Solved
/// when the penny is in the slot.
/// </summary>
public sealed class Wyx06Manager : LevelPuzzle
{
    private const float Speed = 5;

    /// <summary>Bit mask of the physics layers of the plates, and of the objects that mark the places of the board.</summary>
    public int TileMask;

    public Coin coin = null!;
    public Tile[] tiles = [];

    /// <summary>A glow that is shown when the penny is in its slot, which solves the puzzle.</summary>
    public Node? winf;

    /// <summary>The sound of a plate or the penny that moves.</summary>
    public AudioManager? audioManager;

    private bool _isSkipped;

    protected override string SolvedFlag => "puzzleCompleted";
    protected override float CompletionDelaySeconds => _isSkipped ? 1 : 0;

    /// <summary>Slides a plate to another place, together with the penny if that lies on the plate. Doesn't check whether the place is free.</summary>
    /// <param name="place">The plate's new position in the world.</param>
    public void Slide(Tile tile, Vector2 place)
    {
        Glide(tile.Node, place);
        if (coin.holderTile == tile)
            Glide(coin.Node, place);
    }

    /// <summary>
    /// Rolls the penny to another plate. If that is the one with the slot, the puzzle is solved. Doesn't check whether the way to the plate is open.
    /// </summary>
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
