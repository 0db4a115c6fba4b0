namespace Engine.SceneFiles;

/// <summary>
/// Finds the object that a name in a scene file means. As with variables, the nearest one counts: in the object that uses the name,
/// beside it, beside its parents, anywhere in the file, or in the scene. If no object has the name, it is the type of a component.
/// </summary>
/// <param name="isStrict">
/// Whether to return further objects of that name besides the nearest one, if that comes from a template or another file. The author may mean one of them, and
/// is then asked to write more of the path.
/// </param>
internal sealed class NameFinder(SceneModel scene, bool isStrict = false)
{
    /// <summary>All objects or components that a path can mean. There is one if the path is right.</summary>
    /// <param name="path">
    /// Such as <c>Handle</c>, the nearest object of this name, or <c>Door/Handle</c>, one within the nearest Door. <c>Door/*</c> means all its children, and
    /// <c>.</c> the object itself.
    /// </param>
    /// <param name="from">The object whose line uses the path; null at the top of a file.</param>
    /// <param name="source">The file in which the path is written.</param>
    /// <param name="fits">Chooses among several objects. It is ignored if it is false for all of them.</param>
    public IReadOnlyList<SceneThing> Find(string path, SceneObject? from, SceneSource source, Func<SceneObject, bool>? fits = null)
    {
        List<(string Text, int At)> names = Words.SplitList(path, '/');
        IReadOnlyList<SceneThing> found = names[0].Text == "." ? from == null ? [] : [from] : First(Words.Unquote(names[0].Text), from, source);
        for (int i = 1; i < names.Count; i++)
        {
            string name = Words.Unquote(names[i].Text);
            found = name == "*"
                ? [.. found.SelectMany(thing => thing.Owner.Children)]
                : [.. found.SelectMany(thing => Within(name, thing.Owner))];
        }

        return found.Count > 1 && !path.EndsWith("/*", StringComparison.Ordinal) && fits != null
            && found.Where(thing => fits(thing.Owner)).ToList() is { Count: > 0 } fitting
            ? fitting
            : found;
    }

    /// <summary>
    /// The components that a type's name can mean: those nearest to an object, which are on it or on one of its parents. If there are none, or if the object is
    /// null, all of that type.
    /// </summary>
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

    /// <summary>All names that can be found, which messages about unknown names propose.</summary>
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
                return isStrict && scene.Files.Contains(source.File) ? [.. near, .. OtherMeanings(all, near, source)] : near;
            if (at == null)
                break;
        }

        List<SceneObject> inFile = [.. all.Where(item => item.Spot.File == source.File)];
        return inFile.Count > 0 ? inFile : all;
    }

    /// <summary>
    /// Returns objects that the author may mean in place of the nearest ones of that name, which makes the name ambiguous. If the nearest are all from
    /// templates, these are the objects in the scene's own files. If the nearest are all from other files than the one that uses the name, these are the
    /// objects in that one. Otherwise there are none.
    /// </summary>
    /// <param name="all">All objects of the name.</param>
    /// <param name="near">The nearest of them.</param>
    /// <param name="source">The file that uses the name.</param>
    private IEnumerable<SceneObject> OtherMeanings(IReadOnlyList<SceneObject> all, List<SceneObject> near, SceneSource source) =>
        !near.Exists(IsOwn) ? all.Where(IsOwn)
        : near.Exists(item => item.Spot.File == source.File) ? []
        : all.Where(item => item.Spot.File == source.File);

    /// <summary>Whether the object is written in the scene's own files, not in a template.</summary>
    private bool IsOwn(SceneObject item) => scene.Files.Contains(item.Spot.File);

    private List<SceneObject> Within(string name, SceneObject outer)
    {
        List<SceneObject> near = [.. scene.Named(name).Where(item => item.Parent == outer)];
        return near.Count > 0 ? near : [.. scene.Named(name).Where(item => item != outer && item.IsWithin(outer))];
    }
}
