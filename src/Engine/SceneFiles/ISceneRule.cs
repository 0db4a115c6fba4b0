namespace Engine.SceneFiles;

/// <summary>
/// Something that must be true of every scene. The Workbench finds all rules in the game and asks them when a scene has no other mistakes.
/// A rule needs a constructor without parameters.
/// </summary>
public interface ISceneRule
{
    void Check(CheckedScene scene);
}

/// <summary>A scene with its components and records as the game will have them, none of them alive, and the way back to the author's lines.</summary>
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

    /// <param name="thing">An object, a component or a record.</param>
    /// <param name="member">Whose value is wrong, if it is one value.</param>
    public void Mistake(object thing, string text, string member = "")
    {
        SceneThing written = _written[thing];
        Spot spot = written.Value(member)?.Spot ?? written.Spot;

        // The template is right; where it is used, something is missing.
        for (SceneObject? at = written.Owner; at != null && !Model.Files.Contains(spot.File); at = at.Parent)
            spot = at.Spot;
        _mistakes.AddOfRule(spot, text);
    }
}
