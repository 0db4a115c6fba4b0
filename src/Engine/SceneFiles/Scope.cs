using System.Text;

namespace Engine.SceneFiles;

/// <summary>Where a line is read: in which file and, in a template, for which use of it.</summary>
internal sealed class Scope(SceneSource source, Scope? outer = null, Dictionary<string, string>? values = null, Spot usedAt = default)
{
    public SceneSource Source => source;
    public Scope? Outer => outer;

    /// <summary>In a template, the words have their values in place of <c>{Names}</c>.</summary>
    public Word[] Words(SceneLine line, Mistakes mistakes) =>
        values == null || !line.Text.Contains('{') ? line.Words : [.. line.Words.Select(word => word with { Text = Fill(word, line, mistakes) })];

    public Spot Spot(SceneLine line, Word word) => source.Spot(line, word);

    /// <summary>Where a template is used, for messages.</summary>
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
