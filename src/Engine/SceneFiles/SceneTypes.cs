using System.Reflection;

namespace Engine.SceneFiles;

/// <summary>The types of components that scenes can have: those of the engine and the game. No others can be made from a scene.</summary>
public sealed class SceneTypes
{
    private readonly Dictionary<string, List<Type>> _byName = [];
    private readonly Dictionary<string, Type> _byFullName = [];

    public SceneTypes(params IEnumerable<Assembly> assemblies)
    {
        Assemblies = [.. assemblies.Append(typeof(Component).Assembly).Distinct()];
        foreach (Type type in Assemblies.SelectMany(assembly => assembly.GetTypes()))
        {
            if (type.IsAbstract || !typeof(Component).IsAssignableFrom(type) || type.GetConstructor([]) == null)
                continue;
            _byFullName[type.FullName!] = type;
            if (!_byName.TryGetValue(type.Name, out List<Type>? same))
                _byName[type.Name] = same = [];
            same.Add(type);
        }
    }

    public IReadOnlyList<Assembly> Assemblies { get; }

    public IEnumerable<string> Names => _byName.Keys;

    public Type? FindFull(string fullName) => _byFullName.GetValueOrDefault(fullName);

    /// <summary>
    /// All component types of a name, which can also be a full name with its namespace. If several types share the name, only those in the given namespaces;
    /// but all if none is in these.
    /// </summary>
    public IReadOnlyList<Type> Find(string name, IReadOnlyCollection<string> namespaces)
    {
        if (FindFull(name) is { } exact)
            return [exact];
        if (!_byName.TryGetValue(name, out List<Type>? found))
            return [];
        List<Type> near = found.Count == 1 ? found : found.FindAll(type => namespaces.Contains(type.Namespace ?? ""));
        return near.Count > 0 ? near : found;
    }
}
