namespace Engine.SceneFiles;

/// <summary>A line of a scene file, with the more deeply indented lines below that belong to it.</summary>
/// <param name="indent">Number of blanks before the text, which comes without them.</param>
internal sealed class SceneLine(int number, int indent, string text)
{
    private Word[]? _words;

    public int Number { get; } = number;

    /// <summary>Number of blanks before the text.</summary>
    public int Indent { get; } = indent;

    public string Text { get; } = text;
    public List<SceneLine> Lines { get; } = [];

    /// <summary>Whether this is <c>Field |</c>, after which the indented lines are a long text.</summary>
    public bool BeginsText => Text.EndsWith(" |", StringComparison.Ordinal) && Text.IndexOf(' ') == Text.Length - 2;

    /// <summary>The words of the text. There is always one, which can be empty.</summary>
    public Word[] Words => _words ??= Text == "" ? [new Word("", 1)] : SceneFiles.Words.Split(Text, Indent + 1);
}
