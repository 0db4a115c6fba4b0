namespace Engine.SceneFiles;

/// <summary>
/// Finds what a name means, as with variables: what lies in the asking object, then beside it, then beside its parents. Failing that,
/// it must be the only one in the file, or else in the scene. A component that exists once may be named by its type.
/// </summary>
/// <param name="isWary">A name in a scene's own file can mean an object of that file as well as what is nearer, but part of a template or written elsewhere.</param>
internal sealed class NameFinder(SceneModel scene, bool isWary = false)
{
    /// <summary>All that a path can mean: one thing if all is well. After <c>/*</c> come all that lie in an object.</summary>
    /// <param name="fits">Chooses among several of one name.</param>
    public IReadOnlyList<SceneThing> Find(string path, SceneObject? from, SceneSource source, Func<SceneObject, bool>? fits = null)
    {
        List<(string Text, int At)> names = Words.Parts(path, '/');
        IReadOnlyList<SceneThing> found = names[0].Text == "." ? from == null ? [] : [from] : First(Words.Plain(names[0].Text), from, source);
        for (int i = 1; i < names.Count; i++)
        {
            string name = Words.Plain(names[i].Text);
            found = name == "*"
                ? [.. found.SelectMany(thing => thing.Owner.Children)]
                : [.. found.SelectMany(thing => Within(name, thing.Owner))];
        }

        return found.Count > 1 && !path.EndsWith("/*", StringComparison.Ordinal) && fits != null && found.Where(thing => fits(thing.Owner)).ToList() is { Count: > 0 } fitting
            ? fitting
            : found;
    }

    /// <summary>A component that is near: of the object, of one that it lies in, or the only one of its type.</summary>
    public IReadOnlyList<SceneComponent> FindType(string type, SceneObject? from)
    {
        IReadOnlyList<SceneComponent> all = scene.OfType(type);
        if (all.Count < 2)
            return all;
        for (SceneObject? at = from; at != null; at = at.Parent)
        {
            List<SceneComponent> near = [.. all.Where(component => component.Owner == at || at.IsFromTemplate && component.Owner.IsWithin(at))];
            if (near.Count > 0)
                return near;
        }

        return all;
    }

    public IEnumerable<string> Choices => scene.ObjectNames.Concat(scene.SingleTypes);

    private IReadOnlyList<SceneThing> First(string name, SceneObject? from, SceneSource source)
    {
        IReadOnlyList<SceneObject> all = scene.Named(name);
        if (all.Count == 0)
            return FindType(name, from);

        for (SceneObject? at = from; ; at = at.Parent)
        {
            List<SceneObject> near = [.. all.Where(item => item.Parent == at)];
            if (near.Count == 0 && at is { IsFromTemplate: true })
                near = [.. all.Where(item => item.IsWithin(at))];
            if (near.Count > 0)
                return isWary && scene.Files.Contains(source.File) ? [.. near, .. AlsoMeant(all, near, source)] : near;
            if (at == null)
                break;
        }

        List<SceneObject> inFile = [.. all.Where(item => item.Spot.File == source.File)];
        return inFile.Count > 0 ? inFile : all;
    }

    /// <summary>The scene's own objects where only a part of a template is nearer, and this file's where only another file's is.</summary>
    private IEnumerable<SceneObject> AlsoMeant(IReadOnlyList<SceneObject> all, List<SceneObject> near, SceneSource source) =>
        !near.Exists(IsOwn) ? all.Where(IsOwn)
        : near.Exists(item => item.Spot.File == source.File) ? []
        : all.Where(item => item.Spot.File == source.File);

    /// <summary>No template made it.</summary>
    private bool IsOwn(SceneObject item) => scene.Files.Contains(item.Spot.File);

    private List<SceneObject> Within(string name, SceneObject outer)
    {
        List<SceneObject> near = [.. scene.Named(name).Where(item => item.Parent == outer)];
        return near.Count > 0 ? near : [.. scene.Named(name).Where(item => item != outer && item.IsWithin(outer))];
    }
}
