namespace Engine.SceneFiles;

/// <summary>Turns a long text into values. One is made for each text.</summary>
public interface ILongTextReader
{
    void Read(LongText text, RecordWriter into);
}

/// <summary>The lines under <c>Field |</c>; a reader gets those that aren't empty.</summary>
public sealed class LongText(IReadOnlyList<TextLine> lines)
{
    public IReadOnlyList<TextLine> Lines { get; } = lines;

    public override string ToString() => string.Join('\n', Lines.Select(line => new string(' ', line.Indent) + line.Text)).TrimEnd('\n');
}

/// <param name="Indent">Blanks before it, counted from the text's own edge.</param>
public sealed record TextLine(string Text, int Indent, Spot Spot);

/// <summary>Writes the members of a component or record for a reader, as a scene file would.</summary>
public sealed class RecordWriter
{
    private readonly TreeBuilder _builder;
    private readonly SceneThing _thing;
    private readonly Scope _scope;

    internal RecordWriter(TreeBuilder builder, SceneThing thing, Scope scope) => (_builder, _thing, _scope) = (builder, thing, scope);

    /// <summary>A value as scene files write it: <c>yes</c>, <c>Cat</c>, <c>Door.Open</c>.</summary>
    public void Set(string member, string value, TextLine at) => _builder.Set(_thing, member, value, at.Spot, _scope);

    /// <summary>Words, taken as they are.</summary>
    public void SetText(string member, string text, TextLine at) => Set(member, Words.Quote(text), at);

    /// <summary>One more record in a list.</summary>
    public RecordWriter Add(string list, TextLine at) => new(_builder, _builder.AddRecord(_thing, list, at.Spot), _scope);

    /// <summary>English words under a key, for the translators.</summary>
    public void AddText(string key, string text, TextLine at) => _builder.AddText(key, text, at.Spot);

    public void Mistake(TextLine at, string text) => _builder.Mistakes.Add(at.Spot, text + _scope.Use);
}
