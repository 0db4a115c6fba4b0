namespace Engine.SceneFiles;

/// <summary>A line with the deeper lines that belong to it.</summary>
internal sealed class SceneLine(int number, int indent, string text)
{
    private Word[]? _words;

    public int Number { get; } = number;

    /// <summary>How many blanks stand before it.</summary>
    public int Indent { get; } = indent;

    public string Text { get; } = text;
    public List<SceneLine> Lines { get; } = [];

    /// <summary><c>Field |</c>: what follows is a text and no scene.</summary>
    public bool BeginsText => Text.EndsWith(" |", StringComparison.Ordinal) && Text.IndexOf(' ') == Text.Length - 2;

    /// <summary>There is always one.</summary>
    public Word[] Words => _words ??= Text == "" ? [new Word("", 1)] : SceneFiles.Words.Split(Text, Indent + 1);
}
