namespace Engine;

/// <summary>Builds scenes by their names. That may take time, so <see cref="Build"/> is called on another thread.</summary>
public interface ISceneSource
{
    bool Has(string name);

    /// <summary>
    /// Makes the objects of a scene, which isn't open yet: none of its components is created or enabled. Throws if there is no scene of this name.
    /// </summary>
    Scene Build(string name, App app);
}
