using System.Globalization;
using Engine.SceneFiles;

namespace Quor_Common;

/// <summary>
/// Reads the dialogues of a scene file, which are written like a play, into a <see cref="BaseCutsceneManager"/>:
/// <code>
/// OrderID |
///   keys L716_Dia_
///   cast Stint, Bea
///   0 EndingSave=WasTold OnComplete=Script.GoOn
///     Stint: We have docked.
///     Bea (startled): Captain, this is sand.
/// </code>
/// <c>cast</c> names the speakers: objects in the dialogue's panel. Players read the text <c>Name_Bea</c> as the name of <c>Bea</c>. <c>Parrot/Bisk</c> is the
/// parrot when it imitates Bisk; <c>BareBea as Bea</c> is a second drawing of Bea, with the same name. The word in brackets is the speaker's mood: calm, glad,
/// sad, cross or startled. A line that begins with a number begins a dialogue and sets its members. The texts get their keys in order: L716_Dia_0, L716_Dia_1 …
/// Translations refer to these keys, so they must stay the same: a line that is added later has a free number of its own, <c>Bea #20: How early?</c> Where a
/// line was removed, <c>keys L716_Dia_ 6</c> goes on with 6.
/// </summary>
public sealed class DialogueReader : ILongTextReader
{
    private readonly List<string> _cast = [], _nameKeys = [], _keys = [];
    private readonly List<int> _speakers = [];
    private readonly List<string> _feelings = [];
    private string _prefix = "";
    private RecordWriter? _dialogue;
    private int _count, _nextKey;

    public void Read(LongText text, RecordWriter into)
    {
        foreach (TextLine line in text.Lines)
        {
            if (line.Text.StartsWith("keys ", StringComparison.Ordinal))
                ReadKeys(line, into);
            else if (line.Text.StartsWith("cast ", StringComparison.Ordinal))
                ReadCast(line, into);
            else if (char.IsAsciiDigit(line.Text[0]))
                Begin(line, into);
            else
                ReadLine(line, into);
        }

        if (text.Lines is [.., var last])
            into.Set("Texts", string.Join(", ", _keys), last);
    }

    private void ReadKeys(TextLine line, RecordWriter into)
    {
        string[] words = line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        _prefix = words.ElementAtOrDefault(1) ?? "";
        if (words.Length > 2 && !int.TryParse(words[2], NumberStyles.None, CultureInfo.InvariantCulture, out _nextKey))
            into.Mistake(line, $"{words[2]} is no number from which keys could count on");
    }

    private void ReadCast(TextLine line, RecordWriter into)
    {
        string[] members = line.Text[5..].Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        string[][] names = [.. members.Select(name => name.Split(" as "))];
        _cast.AddRange(names.Select(name => name[0]));
        _nameKeys.AddRange(names.Select(name => $"Name_{name[^1].Split('/')[0]}"));
        into.Set("CharacterTexts", string.Join(", ", _nameKeys), line);
        into.Set("CharactersImage", string.Join(", ", _cast.Select(name => name.Contains('/') ? name : $"{name}/{DialogueStage.Mark}")), line);
    }

    /// <summary>Adds a new dialogue, to which the following lines belong.</summary>
    /// <param name="line">The line that begins the dialogue. It has its number and the members to set: <c>0 EndingSave=WasTold</c>.</param>
    /// <param name="into">Receives the dialogue, and mistakes in the line.</param>
    private void Begin(TextLine line, RecordWriter into)
    {
        string[] words = line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words[0] != $"{_count}")
            into.Mistake(line, $"this is dialogue {_count}");
        _count++;
        _speakers.Clear();
        _feelings.Clear();
        _dialogue = into.Add("OrderID", line);
        foreach (string word in words.Skip(1))
        {
            if (word.Split('=', 2) is [string member, string value])
                _dialogue.Set(member, value, line);
            else
                into.Mistake(line, $"{word} says nothing about the dialogue");
        }
    }

    private void ReadLine(TextLine line, RecordWriter into)
    {
        if (PlayLine.Read(line, into) is not { } said)
            return;
        if (_dialogue == null)
        {
            into.Mistake(line, "this belongs to no dialogue");
            return;
        }

        int speaker = _cast.IndexOf(said.Who);
        if (speaker < 0)
            into.Mistake(line, $"{said.Who} isn't in the cast");

        string key = $"{_prefix}{(said.Number == "" ? $"{_nextKey++}" : said.Number)}";
        _keys.Add(key);
        into.AddText(key, said.Words, line);
        _speakers.Add(Math.Max(speaker, 0));
        _feelings.Add(said.Mood);
        _dialogue.Set("OrderOfValueToPlay", string.Join(", ", _speakers), line);
        _dialogue.Set("Moods", string.Join(", ", _feelings.Select(m => m == "" ? "calm" : m)), line);
    }
}
