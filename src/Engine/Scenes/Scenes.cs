namespace Engine;

/// <summary>
/// Loads and unloads scenes by the names in the first lines of their files, such as <c>scene Quor_716</c>. Several are open at a time: one for the objects of
/// <see cref="Keep"/>, the active one, and those on top of it.
/// </summary>
public sealed class Scenes
{
    private readonly App _app;
    private readonly List<Scene> _open = []; // First the kept one, then the active one, then those on top.
    private readonly Scene _kept;
    private readonly List<SceneLoad> _loads = [];

    internal Scenes(App app)
    {
        _app = app;
        _kept = new Scene("Kept", app) { IsOpen = true };
        _open.Add(_kept);
    }

    public ISceneSource? Source { get; set; }

    /// <summary>
    /// The scene that was last loaded in place of all others. Before the first scene is loaded, the one that holds the objects that stay when scenes change
    /// (see <see cref="Keep"/>).
    /// </summary>
    public Scene Active => _open.Count > 1 ? _open[1] : _kept;

    /// <summary>All open scenes, from the lowest to the topmost. The first one holds the objects that <see cref="Keep"/> was called for.</summary>
    public IReadOnlyList<Scene> Open => _open;

    internal List<Scene> OpenList => _open;

    /// <summary>Raised when a scene has opened: its components are enabled, except hidden ones and those that are switched off, and none is started.</summary>
    public event Action<Scene>? Loaded;

    /// <summary>
    /// Raised when a scene couldn't be built, after <see cref="SceneLoad.Done"/>, unless its caller has set <see cref="SceneLoad.IfFailed"/>. The game must
    /// tell the player then, and lead them on.
    /// </summary>
    public event Action<SceneLoad>? LoadFailed;

    /// <summary>Begins to build a scene in the background, so that it opens sooner. Hand the result to <see cref="Load"/> when the scene is needed.</summary>
    public Task<Scene> Prepare(string name)
    {
        ISceneSource source = Source ?? throw new InvalidOperationException("no scenes to load from");
        return _app.RunInBackground(() => source.Build(name, _app));
    }

    /// <summary>
    /// Begins to load a scene. When it is built, it opens in place of all that are open, except for objects of <see cref="Keep"/>. If it can't be built, they
    /// stay open.
    /// </summary>
    /// <param name="prepared">The result of <see cref="Prepare"/>; without it, building begins now.</param>
    public SceneLoad Load(string name, Task<Scene>? prepared = null) => Begin(name, false, prepared);

    /// <summary>Begins to load a scene. When it is built, it opens on top of those that are open. If it can't be built, nothing opens.</summary>
    public SceneLoad LoadOnTop(string name) => Begin(name, true, null);

    public bool IsOpen(string name) => _open.Exists(scene => scene.Name == name);

    /// <summary>Closes the scenes of this name at the beginning of the next frame.</summary>
    public void Unload(string name)
    {
        foreach (Scene scene in _open.Where(scene => scene.Name == name))
        {
            foreach (Node root in scene.Roots)
                root.Destroy();
            scene.IsUnloading = true;
        }
    }

    /// <summary>Keeps an object when scenes change, until it is destroyed. It is moved into a scene of its own that always stays open.</summary>
    public void Keep(Node node)
    {
        if (node.Scene == _kept)
            return;
        if (node.Parent != null)
            node.SetParent(null);
        _kept.Add(node);
    }

    /// <summary>The first component of a type in all open scenes, hidden ones included; null if there is none.</summary>
    /// <param name="asker">An object whose scene is searched before the others.</param>
    public T? Find<T>(Node? asker = null) where T : class => Ordered(asker).Select(scene => scene.Find<T>()).FirstOrDefault(found => found != null);

    public Node? Find(string name, Node? asker = null) => Ordered(asker).Select(scene => scene.Find(name)).FirstOrDefault(found => found != null);

    /// <summary>Opens a scene at once that is built already.</summary>
    /// <param name="onTop">
    /// Whether the open scenes stay open behind it. Otherwise they are closed, except for the one with the objects of <see cref="Keep"/>.
    /// </param>
    public void Enter(Scene scene, bool onTop = false)
    {
        if (!onTop)
        {
            for (int i = _open.Count - 1; i > 0; i--)
                Close(_open[i]);
            _open.RemoveRange(1, _open.Count - 1);
        }

        _open.Add(scene);
        _app.Life.Open(scene);
        _app.Raise(Loaded, scene);
    }

    /// <summary>Closes the scenes that were unloaded, and opens those that are built by now. Called between two frames.</summary>
    internal void Change()
    {
        for (int i = _open.Count - 1; i >= 0; i--)
        {
            if (!_open[i].IsUnloading)
                continue;
            Close(_open[i]);
            _open.RemoveAt(i);
        }

        // Scenes open in the order in which their loading began, so a slow one holds up those after it.
        bool hasEnded = false;
        while (_loads.Count > 0 && _loads[0].IsBuilt)
        {
            SceneLoad load = _loads[0];
            _loads.RemoveAt(0);
            if (load.TakeScene(_app) is { } scene)
                Enter(scene, load.IsOnTop);
            load.Finish(_app);
            if (load.HasFailed)
                _app.Raise(load.IfFailed ?? LoadFailed, load);
            hasEnded = true;
        }

        if (hasEnded && _loads.Count == 0) // A scene that is still to open may have read its pictures already.
            _app.PictureMemory.ReleaseClosedScenes();
    }

    internal void CloseAll()
    {
        for (int i = _open.Count - 1; i >= 0; i--)
            Close(_open[i]);
        _open.Clear();
    }

    private SceneLoad Begin(string name, bool onTop, Task<Scene>? prepared)
    {
        var load = new SceneLoad(name, onTop, prepared ?? Prepare(name));
        _loads.Add(load);
        return load;
    }

    private void Close(Scene scene)
    {
        foreach (Node root in scene.Roots.ToList())
            _app.Life.DestroyNow(root);
        scene.IsOpen = false;
    }

    private IEnumerable<Scene> Ordered(Node? asker) => asker?.Scene is { } own ? Open.Where(scene => scene != own).Prepend(own) : Open;
}
