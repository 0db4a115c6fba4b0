namespace Engine.SceneFiles;

/// <summary>
/// Fills the empty references of a component that has <c>wire</c> behind it. Each gets the object that has the member's name, or whose path makes that name, as
/// <c>GoldCoin50/Button</c> makes <c>GoldCoin50Button</c>. If the member is called like its type, the nearest component of that type counts, too. If not
/// exactly one object or component fits, the reference stays empty.
/// </summary>
internal sealed class Wiring(SceneModel scene)
{
    private readonly NameFinder _names = new(scene);
    private readonly ILookup<string, SceneObject> _joined = scene.Objects
        .Where(item => item.Parent != null)
        .SelectMany(item => JoinedNames(item).Select(name => (name, item)))
        .ToLookup(pair => pair.name, pair => pair.item);

    public void Fill(SceneComponent component)
    {
        foreach (SceneMember member in component.Type.Members)
        {
            if (!ValueNames.IsReference(member.Type) || component.Values.ContainsKey(member))
                continue;
            if (Find(component, member) is { } found)
                component.Values[member] = new SceneValue(found, component.Spot);
            else
                scene.UnwiredReferences.Add((component.Spot, $"{component.Type.Name}.{member.Name}"));
        }
    }

    private SceneThing? Find(SceneComponent component, SceneMember member)
    {
        IReadOnlyList<SceneThing> named = _names.Find(member.Name, component.Owner, component.WireScope!.Source);
        IEnumerable<SceneThing> candidates = named.Concat(_joined[member.Name]).Where(thing => IsFor(component.Owner, thing.Owner));
        if (member.Name.Equals(member.Type.Name, StringComparison.OrdinalIgnoreCase))
            candidates = candidates.Concat(_names.FindType(member.Type.Name, component.Owner));

        SceneThing[] fitting = [.. candidates.Select(thing => thing.As(member.Type)).OfType<SceneThing>().Distinct()];
        return fitting.Length == 1 ? fitting[0] : null;
    }

    /// <summary>
    /// Whether a component of <paramref name="owner"/> may refer to <paramref name="item"/>. If the owner is made from a template, only these
    /// may be meant: objects in the owner, its parents, and objects beside the owner or beside a parent.
    /// </summary>
    private static bool IsFor(SceneObject owner, SceneObject item) =>
        !owner.IsFromTemplate || item.IsWithin(owner) || item.Parent is not { } around || owner.IsWithin(around);

    private static IEnumerable<string> JoinedNames(SceneObject item)
    {
        string name = item.Name;
        for (SceneObject? at = item.Parent; at != null; at = at.Parent)
            yield return name = at.Name + name;
    }
}
