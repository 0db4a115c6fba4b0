using System.Diagnostics.CodeAnalysis;

namespace Engine.SceneFiles;

/// <summary>A scene as its files describe it: checked, but with none of its components made yet.</summary>
/// <param name="folder">Not a path, but the word with which the names of the scene's own pictures begin, such as <c>716</c> in <c>716/door</c>.</param>
public sealed class SceneModel(string name, string folder)
{
    private readonly Dictionary<string, List<SceneObject>> _byName = [];
    private readonly Dictionary<string, List<SceneComponent>> _byType = [];

    public string Name { get; } = name;

    /// <summary>The scene's folder, with which the names of its own pictures begin, such as <c>716</c> in <c>716/door</c>.</summary>
    public string Folder { get; } = folder;

    /// <summary>Files that hold the scene's objects, such as <c>content/levels/716/hall.scene</c>, but not those of templates or texts.</summary>
    public HashSet<string> Files { get; } = [];

    public List<SceneObject> Roots { get; } = [];

    /// <summary>All objects, in the order in which they were read.</summary>
    public List<SceneObject> Objects { get; } = [];

    /// <summary>The English texts in the scene's files, by their keys.</summary>
    public Dictionary<string, SceneValue> Texts { get; } = [];

    /// <summary>Names of the flags in the player's record that the scene's events and values write.</summary>
    public HashSet<string> WrittenFlags { get; } = [];

    /// <summary>
    /// Empty references, as <c>Component.Member</c>, that the word <c>wire</c> in a scene file should fill with the objects of the same names. They stay empty
    /// unless exactly one object fits. That may be intended, so it is no mistake.
    /// </summary>
    public List<(Spot Spot, string Text)> UnwiredReferences { get; } = [];

    public IEnumerable<SceneComponent> Components => Objects.SelectMany(item => item.Components);

    public IEnumerable<string> ObjectNames => _byName.Keys;

    /// <summary>Names of the component types of which the scene has exactly one component. Such a name can stand for its component.</summary>
    public IEnumerable<string> SingleTypes => _byType.Where(type => type.Value.Count == 1).Select(type => type.Key);

    internal IReadOnlyList<SceneObject> Named(string name) => _byName.TryGetValue(name, out List<SceneObject>? found) ? found : [];

    internal IReadOnlyList<SceneComponent> OfType(string name) => _byType.TryGetValue(name, out List<SceneComponent>? found) ? found : [];

    internal void Add(SceneObject item)
    {
        (item.Parent?.Children ?? Roots).Add(item);
        Objects.Add(item);
        Add(_byName, item.Name, item);
    }

    internal void Add(SceneComponent component)
    {
        component.Owner.Components.Add(component);
        Add(_byType, component.Type.Name, component);
    }

    private static void Add<T>(Dictionary<string, List<T>> to, string key, T item)
    {
        if (!to.TryGetValue(key, out List<T>? list))
            to[key] = list = [];
        list.Add(item);
    }
}

/// <summary>An object, component or record, as a scene file describes it.</summary>
/// <param name="owner">The object that holds this component or record; null for an object.</param>
/// <param name="spot">Where it is written.</param>
public class SceneThing(SceneType type, SceneObject? owner, Spot spot)
{
    public SceneType Type { get; } = type;

    /// <summary>The object that holds this component or record; an object is its own owner.</summary>
    public SceneObject Owner => owner ?? (SceneObject)this;

    public Spot Spot { get; } = spot;
    public Dictionary<SceneMember, SceneValue> Values { get; } = [];

    /// <summary>The value that was written for a member, or null.</summary>
    public SceneValue? Value(string member) => Type.Find(member) is { } found ? Values.GetValueOrDefault(found) : null;

    /// <summary>
    /// What a member of this type gets if its value names this thing: the object itself, or a component on it. Null if the object has none of that type.
    /// </summary>
    internal SceneThing? As(Type type) =>
        type == typeof(Node) ? Owner
        : this is SceneComponent && type.IsAssignableFrom(Type.Type) ? this
        : Owner.Components.Find(component => type.IsAssignableFrom(component.Type.Type));
}

public sealed class SceneObject(string name, SceneObject? parent, Spot spot) : SceneThing(SceneType.OfNode, null, spot)
{
    public string Name { get; } = name;
    public SceneObject? Parent { get; } = parent;
    public List<SceneObject> Children { get; } = [];
    public List<SceneComponent> Components { get; } = [];

    /// <summary>Whether a template was used for the object. Names in its lines then mean objects of the template first.</summary>
    internal bool IsFromTemplate { get; set; }

    public bool IsWithin(SceneObject other)
    {
        for (SceneObject? at = this; at != null; at = at.Parent)
        {
            if (at == other)
                return true;
        }

        return false;
    }

    public override string ToString() => Parent == null ? Name : $"{Parent}/{Name}";
}

public sealed class SceneComponent(SceneType type, SceneObject owner, Spot spot) : SceneThing(type, owner, spot)
{
    /// <summary>Context of the line on which <c>wire</c> stands behind the component, to fill its empty references. Null without <c>wire</c>.</summary>
    internal Scope? WireScope { get; set; }

    public override string ToString() => $"{Type.Name} of {Owner}";
}

/// <summary>
/// A member's value. <see cref="Content"/> is a plain value, an object, a component, a record (<see cref="SceneThing"/>), a list of values, or an
/// <see cref="ArtName"/>, <see cref="SoundName"/>, <see cref="ClipOf"/>, <see cref="CallOf"/> or <see cref="MoveOf"/>.
/// </summary>
/// <param name="Spot">Where the value is written.</param>
public sealed record SceneValue(object Content, Spot Spot);

public sealed record ArtName(string Name);

public sealed record SoundName(string Name);

public sealed record ClipOf(SceneComponent Animator, string Name);

/// <summary>A call that is bound to an event or a clip.</summary>
/// <param name="Target">An object or a component.</param>
/// <param name="PassesEventValue">Whether the argument is the value with which the event is raised.</param>
/// <param name="Constant">The argument. Null if the call has none, or gets the event's value.</param>
public sealed record CallOf(SceneThing Target, SceneMethod Method, bool PassesEventValue, SceneValue? Constant);

public sealed record MoveOf(SceneThing Target, SceneMember Member, SceneValue To);

internal static class SceneValues
{
    /// <summary>The list in a member. If the member has none yet, it gets an empty one, in place of any other value.</summary>
    /// <param name="spot">Place in the scene file at which mistakes in a new list are reported.</param>
    public static List<SceneValue> List(this SceneThing thing, SceneMember member, Spot spot)
    {
        if (thing.Values.TryGetValue(member, out SceneValue? value) && value.Content is List<SceneValue> list)
            return list;
        thing.Values[member] = new SceneValue(list = [], spot);
        return list;
    }

    /// <summary>The record in a member. If the member has none yet, it gets a new one, in place of any other value.</summary>
    /// <param name="spot">Place in the scene file at which mistakes in a new record are reported.</param>
    public static SceneThing Record(this SceneThing thing, SceneMember member, Spot spot)
    {
        if (thing.Values.TryGetValue(member, out SceneValue? value) && value.Content is SceneThing record)
            return record;
        record = new SceneThing(SceneType.Of(member.Type), thing.Owner, spot);
        thing.Values[member] = new SceneValue(record, spot);
        return record;
    }

    public static bool IsList([NotNullWhen(true)] this SceneValue? value, [NotNullWhen(true)] out List<SceneValue>? list) =>
        (list = value?.Content as List<SceneValue>) != null;
}
