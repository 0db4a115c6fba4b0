namespace Quor_Common.EyesBlade;

/// <summary>One push, written as the letters of row and column and the direction: <c>eg&lt;</c>.</summary>
public readonly record struct YardPush(int Row, int Column, char Direction)
{
    public static readonly char[] Directions = ['<', '>', 'v'];

    public int Down => Direction == 'v' ? 1 : 0;

    public int Right => Direction switch
    {
        '<' => -1,
        '>' => 1,
        _ => 0,
    };

    public static IEnumerable<YardPush> Read(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(push => new YardPush(push[0] - 'a', push[1] - 'a', push[2]));

    public override string ToString() => $"{(char)('a' + Row)}{(char)('a' + Column)}{Direction}";
}
