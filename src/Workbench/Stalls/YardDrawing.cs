using Quor_Common.EyesBlade;

namespace Workbench.Stalls;

/// <summary>
/// Makes a random yard, the board of a level of Held at Customs: uneven ground and ledges, pairs of equal crates, and other pieces, as the level's plan says.
/// In this small game, the player pushes crates; they fall, and equal ones disappear when they touch.
/// </summary>
internal sealed class YardDrawing
{
    private const char Air = '.', Stone = 's';

    private readonly char[,] _cells;
    private readonly Random _random;
    private readonly int _width, _height;

    public YardDrawing(YardPlan plan, Random random)
    {
        _random = random;
        _width = plan.Width + random.Next(2);
        _height = plan.Height + random.Next(2);
        _cells = new char[_height, _width];
        DrawGround();
        foreach (char sign in string.Concat(plan.Pieces))
            Put(sign);
        for (int pair = 0; pair < plan.Pairs; pair++)
        {
            char twin = (char)('1' + (pair % 4));
            PutCrate(twin);
            PutCrate(twin);
        }
    }

    /// <summary>
    /// The yard in which the player pushes crates, as text (<see cref="YardText"/>), such as <c>4 3 1... ##.1</c>: the row and column of its corner, then its
    /// rows with a character for each piece.
    /// </summary>
    public string Board
    {
        get
        {
            int top = 2 + ((9 - _height) / 2), left = (GameData.cols - _width) / 2;
            return $"{top} {left} {string.Join(' ', Enumerable.Range(0, _height).Select(Row))}";
        }
    }

    /// <summary>
    /// Returns the character to put in place of a piece, to test whether the level needs that piece: a plain stone, or an empty cell for the brushes "(" and
    /// ")".
    /// </summary>
    /// <param name="sign">The character of the piece.</param>
    public static char PlainFor(char sign) => sign is '(' or ')' ? Air : Stone;

    private string Row(int row) => string.Concat(Enumerable.Range(0, _width).Select(column => _cells[row, column]));

    private void DrawGround()
    {
        int ground = _random.Next(0, 2);
        for (int column = 0; column < _width; column++)
        {
            if (_random.Next(3) == 0)
                ground = Math.Clamp(ground + _random.Next(-2, 3), 0, _height - 2);
            for (int row = 0; row < _height; row++)
                _cells[row, column] = row >= _height - ground ? YardText.Panelling : Air;
        }

        for (int ledge = _random.Next(1, 2 + (_height / 2)); ledge > 0; ledge--)
        {
            int row = _random.Next(1, _height), from = _random.Next(_width), length = _random.Next(1, 4);
            for (int column = from; column < Math.Min(_width, from + length); column++)
                _cells[row, column] = YardText.Panelling;
        }
    }

    /// <summary>
    /// Puts a piece, such as tar or a crane, at a random place of the yard where it can have an effect. If none is found, the yard stays without it.
    /// </summary>
    /// <param name="sign">The character of the piece, such as t for tar (<see cref="YardText"/>).</param>
    private void Put(char sign)
    {
        for (int i = 0; i < 60; i++)
        {
            int row = _random.Next(_height), column = _random.Next(_width);
            if (!Suits(sign, row, column))
                continue;
            _cells[row, column] = sign;
            return;
        }
    }

    /// <summary>Whether a piece would have an effect at this place. Tar, for example, needs a free cell above, from which pieces can sink into it.</summary>
    /// <param name="sign">The character of the piece, such as t for tar (<see cref="YardText"/>).</param>
    private bool Suits(char sign, int row, int column) => sign switch
    {
        // These act on what lands on them, so the cell above must be free.
        '=' or 't' or 'p' or 'q' or 'g' or 'm' or 'b' => row > 0 && _cells[row - 1, column] == Air && _cells[row, column] is Air or YardText.Panelling,
        'M' => row < _height - 2 && _cells[row, column] == Air && _cells[row + 1, column] == Air && _cells[row + 2, column] == Air,
        'c' => _cells[row, column] == Air && IsGround(row + 1, column) && IsNear('b', row, column),
        'e' => row < _height - 1 && _cells[row, column] == Air && _cells[row + 1, column] == Air,
        'S' or 'E' => _cells[row, column] == Air && IsGround(row + 1, column),
        _ => _cells[row, column] == Air,
    };

    private bool IsNear(char sign, int row, int column)
    {
        for (int y = Math.Max(0, row - 2); y <= Math.Min(_height - 1, row + 2); y++)
        {
            for (int x = Math.Max(0, column - 2); x <= Math.Min(_width - 1, column + 2); x++)
            {
                if (_cells[y, x] == sign)
                    return true;
            }
        }

        return false;
    }

    private void PutCrate(char twin)
    {
        for (int i = 0; i < 40; i++)
        {
            int row = _random.Next(_height), column = _random.Next(_width);
            if (_cells[row, column] != Air || !IsGround(row + 1, column))
                continue;
            _cells[row, column] = twin;
            return;
        }
    }

    private bool IsGround(int row, int column) => row >= _height
        || _cells[row, column] is YardText.Panelling or Stone or (>= '1' and <= '4') or 'S' or 'E' or 'e' or 'M';
}
