using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.SceneFiles;

/// <summary>The members that scene files can set, and the methods that they can call, of one type of components, records or objects.</summary>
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

    /// <summary>The members and methods of objects themselves, such as their position and size.</summary>
    public static SceneType OfNode => Of(typeof(Node));

    public static SceneType Of(Type type) => _known.GetOrAdd(type, static type => new SceneType(type));

    public SceneMember? Find(string name) => _members.GetValueOrDefault(name);

    /// <summary>All overloads of the method with this name, or the setter of the field or property with this name.</summary>
    public IEnumerable<SceneMethod> Methods(string name) =>
        _methods.Value[name].Concat(Find(name) is { CanSet: true } member ? [new SceneMethod(member)] : []);

    public IEnumerable<string> MethodNames => _methods.Value.Select(methods => methods.Key);

    /// <summary>Whether the type is a plain class or struct of the engine or the game. Scene files can write such values member by member.</summary>
    internal static bool IsRecord(Type type) =>
        !type.IsAbstract && !type.IsEnum && !type.IsPrimitive && !type.IsGenericType && type != typeof(AnimationClip)
        && !typeof(Component).IsAssignableFrom(type) && !typeof(ISceneEvent).IsAssignableFrom(type)
        && IsOurs(type.Assembly) && (type.IsValueType || type.GetConstructor([]) != null);

    /// <summary>Whether the assembly is the engine or uses it. Types from others must not be created from a pack.</summary>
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
            if (info is not (FieldInfo or PropertyInfo { GetMethod.IsPublic: true })
                || info is PropertyInfo property && property.GetIndexParameters().Length > 0)
                continue;
            var member = new SceneMember(info, WrittenName(info));
            if (member.IsUsable)
                _members.TryAdd(member.Name, member);
        }
    }

    /// <summary>The member's name in scene files. It is the same as in C#, but members of the engine begin with a small letter, except for events.</summary>
    private static string WrittenName(MemberInfo info)
    {
        bool isEvent = typeof(ISceneEvent).IsAssignableFrom((info as PropertyInfo)?.PropertyType ?? (info as FieldInfo)?.FieldType);
        return info.DeclaringType!.Assembly == typeof(SceneType).Assembly && !isEvent ? char.ToLowerInvariant(info.Name[0]) + info.Name[1..] : info.Name;
    }

    private ILookup<string, SceneMethod> FindMethods() => Type
        .GetMethods(BindingFlags.Instance | BindingFlags.Public)
        .Where(method => method.DeclaringType != typeof(object)
            && method.DeclaringType != typeof(Component) && !method.IsSpecialName && !method.IsGenericMethod)
        .Where(method => !typeof(System.Collections.IEnumerator).IsAssignableFrom(method.ReturnType)) // Calling a routine's method doesn't run its steps.
        .Where(method => method.GetParameters() is var parameters && parameters.Skip(1).All(parameter => parameter.IsOptional)
            && (parameters.Length == 0 || parameters[0].IsOptional || ValueNames.IsKnown(parameters[0].ParameterType)))
        .Where(method => Type != typeof(Node) || method.ReturnType == typeof(void))
        .ToLookup(method => method.Name, method => new SceneMethod(method));
}
