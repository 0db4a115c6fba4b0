using System.Globalization;
using System.Reflection;

namespace Engine.SceneFiles;

/// <summary>The names of records, for those who know them by their ids: <c>NextHintID=soup</c> means the number of the hint that is called soup.</summary>
internal sealed class RecordNames
{
    private readonly Dictionary<SceneThing, (string Id, string Name)> _records = [];

    /// <param name="written">All values of a scene; what comes later holds.</param>
    public RecordNames(IEnumerable<Assignment> written)
    {
        foreach (Assignment value in written)
        {
            bool isId = value.Member.Info.Note<IdAttribute>() != null, isName = value.Member.Info.Note<IdNameAttribute>() != null;
            if (!isId && !isName)
                continue;
            (string id, string name) = _records.GetValueOrDefault(value.Thing, ("", ""));
            string text = Words.Plain(value.Text);
            _records[value.Thing] = isId ? (text, name) : (id, text);
        }
    }

    /// <summary>Whether the notes want the id of a record, and this is a name.</summary>
    public static bool IsName(ICustomAttributeProvider? notes, Type type, string text) =>
        type == typeof(int) && notes?.Note<IdOfAttribute>() != null && !int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _);

    /// <summary>The ids of all that are called so.</summary>
    public string[] Ids(ICustomAttributeProvider notes, string name) =>
        [.. Known(notes).Where(record => record.Name == Words.Plain(name)).Select(record => record.Id).Distinct()];

    public IEnumerable<string> Names(ICustomAttributeProvider notes) => Known(notes).Select(record => record.Name);

    public static string Kind(ICustomAttributeProvider notes) => Types(notes)[0].Name;

    private IEnumerable<(string Id, string Name)> Known(ICustomAttributeProvider notes)
    {
        Type[] types = Types(notes);
        return _records.Where(record => record.Value is { Id: not "", Name: not "" } && Array.Exists(types, type => type.IsAssignableFrom(record.Key.Type.Type)))
            .Select(record => record.Value);
    }

    private static Type[] Types(ICustomAttributeProvider notes) => notes.Note<IdOfAttribute>()!.Types;
}
