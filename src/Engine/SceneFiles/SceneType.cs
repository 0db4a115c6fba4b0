using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.SceneFiles;

/// <summary>What scene files can write and call of a component, a record or an object.</summary>
public sealed class SceneType
{
    private static readonly ConcurrentDictionary<Type, SceneType> _known = new();
    private static readonly ConcurrentDictionary<Assembly, bool> _ours = new();

    private readonly Dictionary<string, SceneMember> _members = [];
    private readonly Lazy<ILookup<string, SceneMethod>> _methods;

    private SceneType(Type type)
    {
        Type = type;
        _methods = new(FindMethods);
        if (type == typeof(Node))
            AddNodeWords();
        else
            AddMembers();
    }

    public Type Type { get; }
    public string Name => Type.Name;
    public IReadOnlyCollection<SceneMember> Members => _members.Values;

    /// <summary>For objects themselves: their place, size and so on.</summary>
    public static SceneType OfNode => Of(typeof(Node));

    public static SceneType Of(Type type) => _known.GetOrAdd(type, static type => new SceneType(type));

    public SceneMember? Find(string name) => _members.GetValueOrDefault(name);

    /// <summary>All forms of a method, or the setting of a member.</summary>
    public IEnumerable<SceneMethod> Methods(string name) =>
        _methods.Value[name].Concat(Find(name) is { CanSet: true } member ? [new SceneMethod(member)] : []);

    public IEnumerable<string> MethodNames => _methods.Value.Select(methods => methods.Key);

    /// <summary>A plain class of the engine or the game: records are made of them.</summary>
    internal static bool IsRecord(Type type) =>
        !type.IsAbstract && !type.IsEnum && !type.IsPrimitive && !type.IsGenericType && type != typeof(AnimationClip)
        && !typeof(Component).IsAssignableFrom(type) && !typeof(ISceneEvent).IsAssignableFrom(type)
        && IsOurs(type.Assembly) && (type.IsValueType || type.GetConstructor([]) != null);

    /// <summary>The engine, and whatever is built on it: nothing else may be created from a pack.</summary>
    internal static bool IsOurs(Assembly assembly) => _ours.GetOrAdd(assembly, static assembly =>
        assembly == typeof(SceneType).Assembly || assembly.GetReferencedAssemblies().Any(used => used.Name == typeof(SceneType).Assembly.GetName().Name));

    private void AddNodeWords()
    {
        (string Word, string Property)[] words =
        [
            ("at", nameof(Node.Position)), ("size", nameof(Node.Size)), ("turn", nameof(Node.Turn)), ("turns", nameof(Node.Turns)),
            ("scale", nameof(Node.Scale)), ("alpha", nameof(Node.Alpha)), ("hidden", nameof(Node.IsHidden)), ("tag", nameof(Node.Tag)),
            ("layer", nameof(Node.Layer)), ("order", nameof(Node.Order)), ("pivot", nameof(Node.Pivot)), ("z", nameof(Node.Depth)),
        ];
        foreach ((string word, string property) in words)
            _members[word] = new SceneMember(typeof(Node).GetProperty(property)!, word);
    }

    private void AddMembers()
    {
        foreach (MemberInfo info in Type.GetMembers(BindingFlags.Instance | BindingFlags.Public))
        {
            if (info is not (FieldInfo or PropertyInfo { GetMethod.IsPublic: true }) || info is PropertyInfo property && property.GetIndexParameters().Length > 0)
                continue;
            var member = new SceneMember(info, WrittenName(info));
            if (member.IsUsable)
                _members.TryAdd(member.Name, member);
        }
    }

    /// <summary>The engine's values begin with a small letter; events, and all that the game declares, are written as they are.</summary>
    private static string WrittenName(MemberInfo info)
    {
        bool isEvent = typeof(ISceneEvent).IsAssignableFrom((info as PropertyInfo)?.PropertyType ?? (info as FieldInfo)?.FieldType);
        return info.DeclaringType!.Assembly == typeof(SceneType).Assembly && !isEvent ? char.ToLowerInvariant(info.Name[0]) + info.Name[1..] : info.Name;
    }

    private ILookup<string, SceneMethod> FindMethods() => Type
        .GetMethods(BindingFlags.Instance | BindingFlags.Public)
        .Where(method => method.DeclaringType != typeof(object) && method.DeclaringType != typeof(Component) && !method.IsSpecialName && !method.IsGenericMethod)
        .Where(method => !typeof(System.Collections.IEnumerator).IsAssignableFrom(method.ReturnType)) // The steps of a routine do nothing when they are only called.
        .Where(method => method.GetParameters() is var parameters && parameters.Skip(1).All(parameter => parameter.IsOptional)
            && (parameters.Length == 0 || parameters[0].IsOptional || ValueNames.IsKnown(parameters[0].ParameterType)))
        .Where(method => Type != typeof(Node) || method.ReturnType == typeof(void))
        .ToLookup(method => method.Name, method => new SceneMethod(method));
}
