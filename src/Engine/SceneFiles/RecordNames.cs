using System.Globalization;
using System.Reflection;

namespace Engine.SceneFiles;

/// <summary>
/// Finds the ids of records by their names. With this, scene files can write <c>NextHintID=soup</c> instead of the number of the hint called soup.
/// </summary>
internal sealed class RecordNames
{
    private readonly Dictionary<SceneThing, (string Id, string Name)> _records = [];

    /// <param name="written">All values of a scene. If one is written twice, the later one counts.</param>
    public RecordNames(IEnumerable<Assignment> written)
    {
        foreach (Assignment value in written)
        {
            bool isId = value.Member.Info.FindAttribute<IdAttribute>() != null, isName = value.Member.Info.FindAttribute<IdNameAttribute>() != null;
            if (!isId && !isName)
                continue;
            (string id, string name) = _records.GetValueOrDefault(value.Thing, ("", ""));
            string text = Words.Unquote(value.Text);
            _records[value.Thing] = isId ? (text, name) : (id, text);
        }
    }

    /// <summary>Whether a text is the name of a record, written in place of its id. Always false where ids are texts: names only replace numbers.</summary>
    /// <param name="attributes">The member or parameter that takes the text; null if there is none, which gives false.</param>
    public static bool IsName(ICustomAttributeProvider? attributes, Type type, string text) =>
        type == typeof(int) && attributes?.FindAttribute<IdOfAttribute>() != null
            && !int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _);

    /// <summary>The ids of all records with this name, which can be in quotes.</summary>
    /// <param name="attributes">The member or parameter that takes the id. Its <see cref="IdOfAttribute"/> tells which types of records are searched.</param>
    public string[] Ids(ICustomAttributeProvider attributes, string name) =>
        [.. Known(attributes).Where(record => record.Name == Words.Unquote(name)).Select(record => record.Id).Distinct()];

    public IEnumerable<string> Names(ICustomAttributeProvider attributes) => Known(attributes).Select(record => record.Name);

    public static string Kind(ICustomAttributeProvider attributes) => Types(attributes)[0].Name;

    private IEnumerable<(string Id, string Name)> Known(ICustomAttributeProvider attributes)
    {
        Type[] types = Types(attributes);
        return _records.Where(record => record.Value is { Id: not "", Name: not "" }
            && Array.Exists(types, type => type.IsAssignableFrom(record.Key.Type.Type)))
            .Select(record => record.Value);
    }

    private static Type[] Types(ICustomAttributeProvider attributes) => attributes.FindAttribute<IdOfAttribute>()!.Types;
}
