using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>The table of one level: its stones, the urchin, and what is done to them. What the finger does stands in GameManager.Touch.cs.</summary>
public sealed partial class GameManager : Component
{
    private const float SecondsAtHome = 2;
    private const float LargeCell = 2.1f;
    private const float Frame = 0.5f; // Of the tray, all round.

    public static bool soundEnabled = true; // As its own switch stands.

    public MainManager? manager;
    public Tile? Stone; // All others are copies of it.
    public Node? Hollow; // What is seen where no stone lies.
    public Node? Tray;
    public Ball? ballScript;
    public Hint? hint;

    public int stars;
    public bool goalAchieved;

    /// <summary>The urchin has set off, or is at home.</summary>
    public bool isWin;

    private readonly List<int> _road = [];
    private UrchinRules _rules = new(1, 1);
    private string _start = "", _board = ""; // As it was, and as it is.
    private string _solution = "";
    private Tile?[] _tiles = [];
    private float _cell;
    private int _joined; // Stones on the road when it was last looked at.

    internal float CellSize => _cell;

    /// <summary>How the stones lie now, as levels are written.</summary>
    public string Written => _rules.Write(_board);

    /// <summary>Nothing moves, and the urchin still waits.</summary>
    public bool IsReady => _tiles.Length > 0 && boardState == NO_MOVE && !isWin && Array.TrueForAll(_tiles, tile => tile is null or { IsHere: true });

    public void LoadLevel(string board, string solution)
    {
        _rules = UrchinRules.Read(board, out _board);
        (_start, _solution) = (_board, solution);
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
            tile.Be((Stone)_board[cell], _cell);
            tile.Appear();
            _tiles[cell] = tile;
        }

        Tile start = Array.Find(_tiles, tile => tile is { isStartTile: true })!;
        ballScript!.Sit(start.Node.Position, start.Stone & P11.Stone.Sides);
        hint!.Node.Index = ballScript.Node.Index = int.MaxValue; // Over all stones.
        CheckPathCompleted();
    }

    /// <summary>Low boards have larger stones.</summary>
    public void AdjustBoardSize()
    {
        _cell = _rules.Rows <= 3 ? LargeCell : 1.6f;
        ballScript?.Node.Scale = new Vector2(_cell / LargeCell);
        Tray?.Size = (new Vector2(_rules.Columns, _rules.Rows) * _cell) + new Vector2(Frame * 2);
    }

    /// <summary>Where the grooves lead now. The urchin doesn't wait to be told.</summary>
    public void CheckPathCompleted()
    {
        if (isWin)
            return;
        _road.Clear();
        UrchinRoad road = _rules.Road(_board, _road);
        for (int cell = 0; cell < _tiles.Length; cell++)
            _tiles[cell]?.connected = _road.Contains(cell);
        if (_road.Count > _joined && _joined > 0)
            manager?.PlayNote(_road.Count - 2);
        _joined = _road.Count;
        ballScript!.ClearWaypoints();
        if (!road.IsComplete)
        {
            ballScript.LookForward(_tiles[_road[0]]!.Stone & P11.Stone.Sides, _road.Count - 1);
            return;
        }

        isWin = true;
        targetTile = null;
        foreach (int cell in _road.Skip(1))
            ballScript.AddWaypoint(_tiles[cell]!);
        ballScript.FollowPath();
    }

    internal void PickUp(Tile tile)
    {
        if (tile.Starfish is not { IsOn: true } starfish)
            return;
        stars++;
        starfish.ScaleTo(1.5f, 0.25f);
        starfish.FadeTo(0, 0.25f).Then(starfish.Hide);
        manager?.ShowStars(stars);
    }

    internal void FinishLevel()
    {
        goalAchieved = true;
        manager?.PlayHome();
        ballScript!.Node.PunchScale(0.5f, 0.2f);
        foreach (Tile tile in _tiles.OfType<Tile>().Where(tile => !tile.connected))
            tile.Leave();
        Later(SecondsAtHome, delaywin);
    }

    /// <summary>What wins the level from its beginning.</summary>
    internal IEnumerable<SolutionTouch> Solve()
    {
        foreach (UrchinMove move in _solution.Split(' ').Select(UrchinMove.Read))
        {
            int cell = (move.Row * _rules.Columns) + move.Column;
            Node stone = _tiles[cell]!.Node;
            yield return move.Side == P11.Stone.Gap ? SolutionTouch.Tap(stone) : SolutionTouch.Drag(stone, Node.ToWorld(PlaceOf(_rules.Beside(cell, move.Side))));
        }
    }

    /// <summary>The places of the road by which the level can be won, from the urchin to his pool.</summary>
    internal List<Vector2> Way()
    {
        string board = _start;
        foreach (UrchinMove move in _solution.Split(' ').Select(UrchinMove.Read))
            board = _rules.After(board, move);
        var road = new List<int>();
        _rules.Road(board, road);
        return [.. road.Select(PlaceOf)];
    }

    private void delaywin() => manager?.showCoinCollectEffect(Math.Max(1, stars));

    private Vector2 PlaceOf(int cell) =>
        new Vector2((cell % _rules.Columns) - ((_rules.Columns - 1) / 2f), ((_rules.Rows - 1) / 2f) - (cell / _rules.Columns)) * _cell;
}
