namespace Engine.SceneFiles;

/// <summary>
/// A check that the game adds for all its scenes. The compiler finds every class with this interface, and calls it for scenes that have no other mistakes. The
/// class needs a constructor without parameters.
/// </summary>
public interface ISceneRule
{
    void Check(CheckedScene scene);
}

/// <summary>A scene for an <see cref="ISceneRule"/> to check. Its components and records are made as in the game, but never enabled.</summary>
public sealed class CheckedScene
{
    private readonly Dictionary<object, SceneThing> _written = new(ReferenceEqualityComparer.Instance);
    private readonly List<object> _made;
    private readonly Mistakes _mistakes;

    internal CheckedScene(SceneModel model, SceneTypes types, Mistakes mistakes)
    {
        (Model, _mistakes) = (model, mistakes);
        byte[] pack = PackWriter.Write(model, out IReadOnlyList<SceneThing> written);
        PackReader reader = PackReader.Read(pack, types, null);
        _made = reader.Made;
        for (int i = 0; i < _made.Count; i++)
            _written[_made[i]] = written[i];
    }

    public SceneModel Model { get; }

    /// <summary>All objects, components or records of a type.</summary>
    public IEnumerable<T> All<T>() => _made.OfType<T>();

    /// <summary>Reports a mistake at the line where something is written, or if that is in a template, where the template is used.</summary>
    /// <param name="thing">The object, component or record that is wrong.</param>
    /// <param name="member">The member whose value is wrong. Empty to report the line at which the thing itself is written.</param>
    public void Mistake(object thing, string text, string member = "")
    {
        SceneThing written = _written[thing];
        Spot spot = written.Value(member)?.Spot ?? written.Spot;

        // If the line is in a template, the mistake is reported where the template is used: there, something is missing.
        for (SceneObject? at = written.Owner; at != null && !Model.Files.Contains(spot.File); at = at.Parent)
            spot = at.Spot;
        _mistakes.AddOfRule(spot, text);
    }
}
