using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>
/// The board of a level of Urchin Home. The player slides stones into gaps and turns some of them, until their grooves form a road from the urchin to its
/// pool. Then the urchin rolls home, and each starfish on the road pays a star.
/// </summary>
public sealed partial class GameManager : Component
{
    private const float WinDelay = 2; // Seconds from the urchin's arrival to the panel with the stars.
    private const float LargeCell = 2.1f; // Size of a cell on boards with up to three rows, in units.
    private const float TrayMargin = 0.5f; // Width of the tray's rim around the cells.

    public static bool soundEnabled = true; // Whether this game plays sounds. The player has a button for that.

    public MainManager? manager;
    public Tile? Stone; // Template for the stones.
    public Node? Hollow; // Template for what is seen in a cell without a stone.
    public Node? Tray;
    public Ball? ballScript; // The urchin.
    public Hint? hint;

    public int stars; // Starfish that the urchin has collected.
    public bool goalAchieved; // Whether the urchin has reached its pool.

    /// <summary>Whether the road is complete, so that the urchin has set off. The player can't move stones any more.</summary>
    public bool isWin;

    private readonly List<int> _road = []; // The cells of the present road, from the urchin on.
    private UrchinRules _rules = new(1, 1);
    private string _startBoard = "", _board = ""; // The board at the beginning and now, as UrchinRules have it.
    private string _solution = "";
    private Tile?[] _tiles = []; // The stone in each cell; null in gaps.
    private float _cell; // Size of a cell, in units.
    private int _roadLength; // Number of cells in the road after the last move.

    internal float CellSize => _cell;

    /// <summary>
    /// The present board as text, such as <c>Es EW / -- NS@</c>: spaces part the cells, slashes the rows. <see cref="UrchinRules.Letters"/> tells what the
    /// letters mean.
    /// </summary>
    public string Layout => _rules.Write(_board);

    /// <summary>Whether the player can move a stone: no stone is moving, and the road isn't complete yet, so the sea urchin hasn't set off.</summary>
    public bool IsReady => _tiles.Length > 0 && boardState == NO_MOVE && !isWin && Array.TrueForAll(_tiles, tile => tile is null or { HasAppeared: true });

    /// <summary>Builds the board of a level of Urchin Home from its text.</summary>
    /// <param name="board">The cells, such as <c>Es EW / -- NS@</c>; <see cref="UrchinRules.Letters"/> tells what the letters mean.</param>
    /// <param name="solution">The moves that win the level, such as <c>b3N a1@</c> (<see cref="UrchinMove"/>).</param>
    public void LoadLevel(string board, string solution)
    {
        _rules = UrchinRules.Read(board, out _board);
        (_startBoard, _solution) = (_board, solution);
        AdjustBoardSize();
        _tiles = new Tile?[_board.Length];
        for (int cell = 0; cell < _board.Length; cell++)
        {
            Node hollow = Hollow!.Copy(Node);
            hollow.Position = PlaceOf(cell);
            hollow.Size = new Vector2(_cell);
            hollow.Show();
        }

        for (int cell = 0; cell < _board.Length; cell++)
        {
            if (_board[cell] == (char)P11.Stone.Gap)
                continue;
            Tile tile = Stone!.Node.Copy(Node).Get<Tile>()!;
            tile.Node.Position = PlaceOf(cell);
            tile.Node.Show();
            tile.Init((Stone)_board[cell], _cell);
            tile.Appear();
            _tiles[cell] = tile;
        }

        Tile start = Array.Find(_tiles, tile => tile is { isStartTile: true })!;
        ballScript!.PutAt(start.Node.Position, start.Stone & P11.Stone.Sides);
        ballScript.Node.Index = hint!.Node.Index = int.MaxValue; // Over all stones, the urchin also over the road that a hint shows.
        CheckPathCompleted();
    }

    /// <summary>Sets the size of the cells, which are larger if there are few rows, and of the tray around them. Called when a level is loaded.</summary>
    public void AdjustBoardSize()
    {
        _cell = _rules.Rows <= 3 ? LargeCell : 1.6f;
        ballScript?.Node.Scale = new Vector2(_cell / LargeCell);
        Tray?.Size = (new Vector2(_rules.Columns, _rules.Rows) * _cell) + new Vector2(TrayMargin * 2);
    }

    /// <summary>
    /// Finds the road that the stones' grooves form from the urchin on, and marks its stones. If it leads to the pool, the level is won, and the urchin sets
    /// off.
    /// </summary>
    public void CheckPathCompleted()
    {
        if (isWin)
            return;
        _road.Clear();
        UrchinRoad road = _rules.Road(_board, _road);
        for (int cell = 0; cell < _tiles.Length; cell++)
            _tiles[cell]?.connected = _road.Contains(cell);
        if (_road.Count > _roadLength && _roadLength > 0)
            manager?.PlayNote(_road.Count - 2);
        _roadLength = _road.Count;
        ballScript!.ClearWaypoints();
        if (!road.IsComplete)
        {
            ballScript.LeanTowards(_tiles[_road[0]]!.Stone & P11.Stone.Sides, _road.Count - 1);
            return;
        }

        isWin = true;
        manager?.earnedCoinsPuzzleManager?.AnnounceWin(() => OpenWinPanel(road.Starfish));
        targetTile = null;
        foreach (int cell in _road.Skip(1))
            ballScript.AddWaypoint(_tiles[cell]!);
        ballScript.FollowPath();
    }

    /// <summary>Lets the urchin collect the starfish on a stone, if one lies there. Called when the urchin arrives at the stone.</summary>
    internal void PickUp(Tile tile)
    {
        if (tile.Starfish is not { IsOn: true } starfish)
            return;
        stars++;
        starfish.ScaleTo(1.5f, 0.25f);
        starfish.FadeTo(0, 0.25f).Then(starfish.Hide);
        manager?.ShowStars(stars);
    }

    /// <summary>
    /// Called when the urchin has reached its pool: lets all stones fall that aren't part of the road, and opens the win panel two seconds later.
    /// </summary>
    internal void FinishLevel()
    {
        goalAchieved = true;
        manager?.PlayHome();
        ballScript!.Node.PunchScale(0.5f, 0.2f);
        foreach (Tile tile in _tiles.OfType<Tile>().Where(tile => !tile.connected))
            tile.Leave();
        Later(WinDelay, () => OpenWinPanel(stars));
    }

    /// <summary>Returns the touches that win the level of Urchin Home from its beginning.</summary>
    internal IEnumerable<SolutionTouch> Solve()
    {
        foreach (UrchinMove move in _solution.Split(' ').Select(UrchinMove.Read))
        {
            int cell = (move.Row * _rules.Columns) + move.Column;
            Node stone = _tiles[cell]!.Node;
            yield return move.Side == P11.Stone.Gap ? SolutionTouch.Tap(stone)
                : SolutionTouch.Drag(stone, Node.ToWorld(PlaceOf(_rules.Beside(cell, move.Side))));
        }
    }

    /// <summary>Returns the middles, within the board, of all cells on the road of the solution, from the urchin to its pool.</summary>
    internal List<Vector2> SolutionRoad()
    {
        string board = _startBoard;
        foreach (UrchinMove move in _solution.Split(' ').Select(UrchinMove.Read))
            board = _rules.After(board, move);
        var road = new List<int>();
        _rules.Road(board, road);
        return [.. road.Select(PlaceOf)];
    }

    /// <summary>Opens the win panel at once. The level pays a star for each starfish on the road, but at least one.</summary>
    private void OpenWinPanel(int starfish) => manager?.showCoinCollectEffect(Math.Max(1, starfish));

    private Vector2 PlaceOf(int cell) =>
        new Vector2((cell % _rules.Columns) - ((_rules.Columns - 1) / 2f), ((_rules.Rows - 1) / 2f) - (cell / _rules.Columns)) * _cell;
}
