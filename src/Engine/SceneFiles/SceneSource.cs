namespace Engine.SceneFiles;

internal enum SourceKind
{
    Scene,
    Template,

    /// <summary>English texts, for a single scene or for all.</summary>
    Texts,
}

/// <summary>The lines of a <c>.scene</c> file. The first one tells what it is: <c>scene NAME</c>, <c>template NAME</c> or <c>texts</c>.</summary>
internal sealed class SceneSource
{
    public required string File { get; init; }

    /// <summary>The scene's or the template's name.</summary>
    public string Name { get; private set; } = "";

    public SourceKind Kind { get; private set; }

    /// <summary>The parameters of a template. One without a default must be given where the template is used.</summary>
    public List<(string Name, string? Default)> Parameters { get; } = [];

    /// <summary>The file's first line, such as <c>template Door Art</c>. <see cref="Lines"/> has all others.</summary>
    public SceneLine First { get; private set; } = new(1, 0, "");
    public List<SceneLine> Lines { get; } = [];

    public static SceneSource Read(string file, string text, Mistakes mistakes)
    {
        var source = new SceneSource { File = file };
        source.ReadLines(text, mistakes);
        source.ReadFirst(mistakes);
        return source;
    }

    public Spot Spot(SceneLine line, Word word) => new(File, line.Number, word.Column, word.Text.Length);

    /// <summary>Reads lines of the form <c>KEY = words</c>, and adds them to a dictionary by their keys.</summary>
    public void ReadTexts(List<SceneLine> lines, Dictionary<string, SceneValue> into, Mistakes mistakes)
    {
        foreach (SceneLine line in lines)
        {
            if (line.Words is [{ } key, { Text: "=" }, { } words])
                AddText(key.Text, Words.Unquote(words.Text), Spot(line, key), into, mistakes);
            else
                mistakes.Add(Spot(line, line.Words[0]), "expected 'KEY = words'");
        }
    }

    public static void AddText(string key, string text, Spot spot, Dictionary<string, SceneValue> into, Mistakes mistakes)
    {
        if (!into.TryAdd(key, new SceneValue(text, spot)) && !Equals(into[key].Content, text))
            mistakes.Add(spot, $"{key} has other words at {into[key].Spot}");
    }

    private void ReadFirst(Mistakes mistakes)
    {
        if (Lines.Count > 0)
        {
            First = Lines[0];
            Lines.RemoveAt(0);
        }

        Word[] words = First.Words;
        Kind = words switch
        {
            [{ Text: "template" }, _, ..] => SourceKind.Template,
            [{ Text: "texts" }] => SourceKind.Texts,
            _ => SourceKind.Scene,
        };
        if (Kind == SourceKind.Scene && words is not [{ Text: "scene" }, _])
            mistakes.Add(new Spot(File, First.Number, 1), "the first line should be 'scene NAME', 'template NAME' with what it needs, or 'texts'");
        if (words.Length < 2)
            return;

        Name = words[1].Text;
        foreach (Word word in words.Skip(2))
        {
            int equals = word.Text.IndexOf('=');
            string name = equals < 0 ? word.Text : word.Text[..equals];
            if (!Words.IsName(name))
                mistakes.Add(Spot(First, word), $"'{name}' can't be a name here");
            else
                Parameters.Add((name, equals < 0 ? null : word.Text[(equals + 1)..]));
        }
    }

    private void ReadLines(string text, Mistakes mistakes)
    {
        var open = new Stack<SceneLine>(); // The lines that the next one may belong to.
        int number = 0;
        foreach (ReadOnlySpan<char> raw in text.AsSpan().EnumerateLines())
        {
            number++;
            ReadOnlySpan<char> content = raw.Trim(' ');
            bool isText = open.TryPeek(out SceneLine? top) && top.BeginsText;
            if (content.IsWhiteSpace() && isText)
                top!.Lines.Add(new SceneLine(number, top.Indent + 2, ""));
            if (content.IsWhiteSpace() || content.TrimStart().StartsWith("//"))
                continue;

            int indent = raw.Length - raw.TrimStart(' ').Length;
            while (open.Count > 0 && open.Peek().Indent >= indent)
                open.Pop();
            if (open.TryPeek(out top) && top.BeginsText)
            {
                top.Lines.Add(new SceneLine(number, indent, content.ToString()));
                continue;
            }

            string line = Words.WithoutComment(content.ToString());
            int expected = open.Count > 0 ? open.Peek().Indent + 2 : 0;
            if (line[0] == '\t')
                mistakes.Add(new Spot(File, number, indent + 1), "lines are indented by blanks, not by tabs");
            else if (indent != expected)
                mistakes.Add(new Spot(File, number, indent + 1), $"indented by {indent} blanks; {expected} would make it part of the line above");

            var read = new SceneLine(number, indent, line);
            (open.Count > 0 ? open.Peek().Lines : Lines).Add(read);
            open.Push(read);
        }
    }
}
