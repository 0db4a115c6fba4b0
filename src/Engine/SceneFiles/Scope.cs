using System.Text;

namespace Engine.SceneFiles;

/// <summary>The context in which lines are read: their file and, for a template, the parameters and the place where it is used.</summary>
internal sealed class Scope(SceneSource source, Scope? outer = null, Dictionary<string, string>? values = null, Spot usedAt = default)
{
    public SceneSource Source => source;
    public Scope? Outer => outer;

    /// <summary>The words of a line. In a template, <c>{Name}</c> is replaced by the value of that parameter.</summary>
    public Word[] Words(SceneLine line, Mistakes mistakes) =>
        values == null || !line.Text.Contains('{') ? line.Words : [.. line.Words.Select(word => word with { Text = Fill(word, line, mistakes) })];

    public Spot Spot(SceneLine line, Word word) => source.Spot(line, word);

    /// <summary>The end of messages about a template's lines: where the template is used. Empty for other lines.</summary>
    public string Use => outer == null ? "" : $" (used at {usedAt}{outer.Use})";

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
