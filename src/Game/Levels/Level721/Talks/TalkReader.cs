using Engine.SceneFiles;

namespace Quor_Common.Quor_Level_721;

/// <summary>
/// Reads the lines of a <see cref="DailogPannel"/>, which scenes write as a play:
/// <code>
/// texts |
///   keys L721_Dia_ 8
///   unseen Hesper
///   Bea (startled): You sit here in the dark?
///   Hesper: Somebody has to.
/// </code>
/// The line <c>keys</c> says that the words of the first line get the text key <c>L721_Dia_8</c>, those of the next one <c>L721_Dia_9</c>, and so on. A
/// line with a number of its own, such as <c>Bea #3: Oh.</c>, gets that one. The people after <c>unseen</c> are only heard, and so not drawn. In
/// brackets stands the face that a speaker makes: calm, glad, sad, cross or startled.
/// </summary>
public sealed class TalkReader : ILongTextReader
{
    private readonly List<string> _keys = [], _names = [], _marks = [], _moods = [], _isUnseen = [];
    private string _prefix = "";
    private int _nextKey;
    private string[] _unseen = [];

    public void Read(LongText text, RecordWriter into)
    {
        foreach (TextLine line in text.Lines)
        {
            string[] words = line.Text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
            if (words is ["keys", var prefix, var first] && int.TryParse(first, out _nextKey))
                _prefix = prefix;
            else if (words is ["unseen", .. var names])
                _unseen = names;
            else if (PlayLine.Read(line, into) is { } said)
                Add(said, line, into);
        }

        if (text.Lines is not [.., var last])
            return;
        into.Set("texts", string.Join(", ", _keys), last);
        into.Set("CharText", string.Join(", ", _names), last);
        into.Set("charObj", string.Join(", ", _marks), last);
        into.Set("Moods", string.Join(", ", _moods), last);
        into.Set("isNarator", string.Join(", ", _isUnseen), last);
    }

    private void Add(PlayLine said, TextLine line, RecordWriter into)
    {
        string key = $"{_prefix}{(said.Number == "" ? $"{_nextKey++}" : said.Number)}";
        into.AddText(key, said.Words, line);
        _keys.Add(key);
        _names.Add($"Name_{said.Who}");
        _marks.Add($"{said.Who}/{DialogueStage.Mark}");
        _moods.Add(said.Mood == "" ? "calm" : said.Mood);
        _isUnseen.Add(_unseen.Contains(said.Who) ? "yes" : "no");
    }
}
