using System.Collections;
using System.Numerics;
using System.Reflection;
using SkiaSharp;

namespace Engine.SceneFiles;

/// <summary>A field or property that scene files can write.</summary>
public sealed class SceneMember
{
    private readonly FieldInfo? _field;
    private readonly PropertyInfo? _property;

    internal SceneMember(MemberInfo info, string name)
    {
        (Info, Name) = (info, name);
        _field = info as FieldInfo;
        _property = info as PropertyInfo;
        Type = _field?.FieldType ?? _property!.PropertyType;
        CanSet = _field is { IsInitOnly: false } || _property?.SetMethod is { IsPublic: true };
        for (Type? type = Type; type != null && EventValue == null; type = type.BaseType)
            EventValue = type.IsGenericType && type.GetGenericTypeDefinition() == typeof(SceneEvent<>) ? type.GetGenericArguments()[0] : null;
        Element = ValueNames.ElementOf(Type);
        IsRecord = SceneType.IsRecord(Type);
    }

    /// <summary>
    /// The member's name in scene files. It is the same as in C#, but members of the engine, except events, begin with a small letter, and objects have words
    /// of their own, such as <c>at</c> for their position.
    /// </summary>
    public string Name { get; }

    public Type Type { get; }

    /// <summary>Type of the items, if the member is a list or an array; otherwise null.</summary>
    public Type? Element { get; }

    /// <summary>Type of the value that an event hands to its calls: <see cref="Nothing"/> if it has none, null if the member is no event.</summary>
    public Type? EventValue { get; }

    public bool IsEvent => EventValue != null;
    public bool IsRecord { get; }

    /// <summary>Whether a new value can be assigned to the member. If not, but the member holds a list or record, that one can still be filled.</summary>
    internal bool CanSet { get; }
    internal MemberInfo Info { get; }

    /// <summary>Whether scene files can set the member. <see cref="SceneType.Members"/> leaves out all others.</summary>
    internal bool IsUsable => IsEvent
        || IsRecord && (CanSet || !Type.IsValueType)
        || Element != null && (CanSet || !Type.IsArray) && ValueNames.IsKnown(Element)
        || CanSet && ValueNames.IsKnown(Type);

    public object? Get(object of) => _field != null ? _field.GetValue(of) : _property!.GetValue(of);

    public void Set(object of, object? value)
    {
        if (_field != null)
            _field.SetValue(of, value);
        else
            _property!.SetValue(of, value);
    }

    /// <summary>Sets the member to a new list or array with these items. If the member can't be set, the items replace those of the list that it has.</summary>
    /// <param name="of">The object, component or record that has the member.</param>
    internal void SetList(object of, IReadOnlyList<object?> items)
    {
        IList list;
        if (Type.IsArray)
        {
            list = Array.CreateInstance(Element!, items.Count);
            for (int i = 0; i < items.Count; i++)
                list[i] = items[i];
        }
        else
        {
            list = CanSet ? (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(Element!), items.Count)! : (IList)Get(of)!;
            list.Clear();
            foreach (object? item in items)
                list.Add(item);
        }

        if (CanSet)
            Set(of, list);
    }
}

/// <summary>Tells which types of values scene files can write, and how messages to authors call them.</summary>
internal static class ValueNames
{
    private static readonly Dictionary<Type, string> _simple = new()
    {
        [typeof(string)] = "a text",
        [typeof(bool)] = "yes or no",
        [typeof(byte)] = "a whole number",
        [typeof(short)] = "a whole number",
        [typeof(int)] = "a whole number",
        [typeof(long)] = "a whole number",
        [typeof(float)] = "a number",
        [typeof(double)] = "a number",
        [typeof(Vector2)] = "two numbers like 1.5,-2",
        [typeof(Vector3)] = "three numbers like 0,180,0",
        [typeof(SKColor)] = "a colour like #ffcc00",
        [typeof(Art)] = "a picture",
        [typeof(SoundClip)] = "a sound",
        [typeof(Node)] = "an object",
        [typeof(AnimationClip)] = "a clip",
        [typeof(SceneCall)] = "a call",
        [typeof(SceneMove)] = "a value to reach",
    };

    public static string Of(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (_simple.TryGetValue(type, out string? name))
            return name;
        return ElementOf(type) is { } element ? $"a list, each {Of(element)}" : $"{("AEIOU".Contains(type.Name[0]) ? "an" : "a")} {type.Name}";
    }

    public static bool IsKnown(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        return _simple.ContainsKey(type) || type.IsEnum || IsReference(type) || SceneType.IsRecord(type);
    }

    /// <summary>
    /// Whether values of this type are objects or components of the scene. Interfaces of the engine or the game count, too, because components can implement
    /// them. Interfaces of .NET, such as <c>IList</c>, don't.
    /// </summary>
    public static bool IsReference(Type type) =>
        type == typeof(Node) || typeof(Component).IsAssignableFrom(type) || type.IsInterface && SceneType.IsOurs(type.Assembly);

    /// <summary>Type of the items of a list or array; null for other types.</summary>
    public static Type? ElementOf(Type type)
    {
        if (type.IsArray)
            return type.GetElementType();
        return type.IsGenericType && type.GetGenericTypeDefinition() is { } open
            && (open == typeof(List<>) || open == typeof(IList<>) || open == typeof(IReadOnlyList<>)) ? type.GetGenericArguments()[0] : null;
    }
}
