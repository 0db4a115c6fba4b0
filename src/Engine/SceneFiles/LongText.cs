namespace Engine.SceneFiles;

/// <summary>
/// Turns a long text of a scene file, such as a dialogue, into values of a component or record. <see cref="ReadByAttribute"/> tells for which texts. A new
/// reader is made for each text.
/// </summary>
public interface ILongTextReader
{
    void Read(LongText text, RecordWriter into);
}

/// <summary>A text of several lines, written below <c>Field |</c> in a scene file. An <see cref="ILongTextReader"/> gets it without empty lines.</summary>
public sealed class LongText(IReadOnlyList<TextLine> lines)
{
    public IReadOnlyList<TextLine> Lines { get; } = lines;

    public override string ToString() => string.Join('\n', Lines.Select(line => new string(' ', line.Indent) + line.Text)).TrimEnd('\n');
}

/// <summary>A line of a long text in a scene file, such as a dialogue.</summary>
/// <param name="Indent">Number of blanks before the line, beyond those that all lines of the text have.</param>
/// <param name="Spot">Where the line stands, for messages about mistakes.</param>
public sealed record TextLine(string Text, int Indent, Spot Spot);

/// <summary>
/// Lets an <see cref="ILongTextReader"/> set the members of a component or record, as if they were written in the scene file. Each method takes the line at
/// which mistakes in the value are reported.
/// </summary>
public sealed class RecordWriter
{
    private readonly TreeBuilder _builder;
    private readonly SceneThing _thing;
    private readonly Scope _scope;

    internal RecordWriter(TreeBuilder builder, SceneThing thing, Scope scope) => (_builder, _thing, _scope) = (builder, thing, scope);

    /// <summary>Sets a member to a value that is written as in scene files: <c>yes</c>, <c>Cat</c>, <c>Door.Open</c>.</summary>
    /// <param name="at">The line at which an unknown member or a wrong value is reported.</param>
    public void Set(string member, string value, TextLine at) => _builder.Set(_thing, member, value, at.Spot, _scope);

    /// <summary>Sets a member to a text, which is taken as it is.</summary>
    /// <param name="at">The line at which mistakes in the value are reported.</param>
    public void SetText(string member, string text, TextLine at) => Set(member, Words.Quote(text), at);

    /// <summary>Adds a record to a list, and returns a writer that sets the record's members.</summary>
    /// <param name="list">Name of the member that holds the list.</param>
    /// <param name="at">The line at which mistakes in the record are reported.</param>
    public RecordWriter Add(string list, TextLine at) => new(_builder, _builder.AddRecord(_thing, list, at.Spot), _scope);

    /// <summary>Adds an English text to the scene's texts, from which translations are made.</summary>
    /// <param name="at">The line at which mistakes in the text are reported.</param>
    public void AddText(string key, string text, TextLine at) => _builder.AddText(key, text, at.Spot);

    public void Mistake(TextLine at, string text) => _builder.Mistakes.Add(at.Spot, text + _scope.Use);
}
