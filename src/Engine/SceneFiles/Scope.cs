using System.Text;

namespace Engine.SceneFiles;

/// <summary>The context in which lines are read: their file and, for a template, the values of its parameters and the place where it is used.</summary>
/// <param name="outer">Context of the line that uses the template; null for lines that aren't in one.</param>
/// <param name="values">Values of the template's parameters, by their names.</param>
/// <param name="usedAt">Where the template is used.</param>
internal sealed class Scope(SceneSource source, Scope? outer = null, Dictionary<string, string>? values = null, Spot usedAt = default)
{
    public SceneSource Source => source;
    public Scope? Outer => outer;

    /// <summary>The words of a line. In a template, <c>{Name}</c> is replaced by the value of that parameter.</summary>
    public Word[] Words(SceneLine line, Mistakes mistakes) =>
        values == null || !line.Text.Contains('{') ? line.Words : [.. line.Words.Select(word => word with { Text = Fill(word, line, mistakes) })];

    public Spot Spot(SceneLine line, Word word) => source.Spot(line, word);

    /// <summary>Text for the end of messages about a template's lines, which tells where the template is used. Empty for other lines.</summary>
    public string Use => outer == null ? "" : $" (used at {usedAt}{outer.Use})";

    /// <summary>Whether the lines of this context belong to <paramref name="template"/>, or to a template that is used within that one.</summary>
    public bool IsWithin(SceneSource template) => source == template || outer?.IsWithin(template) == true;

    private string Fill(Word word, SceneLine line, Mistakes mistakes)
    {
        string text = word.Text;
        if (!text.Contains('{'))
            return text;
        var filled = new StringBuilder();
        bool isQuoted = false;
        for (int i = 0; i < text.Length; i++)
        {
            int end = text[i] == '{' ? text.IndexOf('}', i) : -1;
            string name = end < 0 ? "" : text[(i + 1)..end];
            if (SceneFiles.Words.IsName(name))
            {
                if (!values!.TryGetValue(name, out string? value))
                    mistakes.Unknown(Spot(line, word), $"the template {source.Name} names no {name} in its first line", name, values.Keys);
                filled.Append(isQuoted ? value?.Trim('"') : value);
                i = end;
                continue;
            }

            if (text[i] == '"')
                isQuoted = !isQuoted;
            filled.Append(text[i]);
        }

        return filled.ToString();
    }
}
