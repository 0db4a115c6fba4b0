namespace Engine;

/// <summary>Where scenes come from. Building one may take time and runs beside the game.</summary>
public interface ISceneSource
{
    bool Has(string name);

    /// <summary>Builds the objects of a scene; none of its components lives yet.</summary>
    Scene Build(string name, App app);
}

/// <summary>The scenes that are open: one that was loaded alone, others on top of it, and what is kept when scenes change.</summary>
public sealed class Scenes
{
    private readonly App _app;
    private readonly List<Scene> _open = []; // The kept one first, then the active one.
    private readonly Scene _kept;
    private readonly List<SceneLoad> _loads = [];
    private bool _hasLeftPictures;
    private long _lastRelease;

    internal Scenes(App app)
    {
        _app = app;
        _kept = new Scene("Kept", app) { IsOpen = true };
        _open.Add(_kept);
    }

    public ISceneSource? Source { get; set; }

    /// <summary>The scene that was loaded alone.</summary>
    public Scene Active => _open.Count > 1 ? _open[1] : _kept;

    /// <summary>From the lowest to the topmost; kept objects come first.</summary>
    public IReadOnlyList<Scene> Open => _open;

    internal List<Scene> OpenList => _open;

    /// <summary>Told when a scene is there: all its objects are enabled, none is started.</summary>
    public event Action<Scene>? Loaded;

    /// <summary>Builds a scene beside the game, for a moment that is still to come: then <see cref="Load"/> takes it.</summary>
    public Task<Scene> Prepare(string name)
    {
        ISceneSource source = Source ?? throw new InvalidOperationException("no scenes to load from");
        return _app.RunInBackground(() => source.Build(name, _app));
    }

    /// <summary>Loads a scene in place of all that are open.</summary>
    /// <param name="prepared">What <see cref="Prepare"/> gave; without it, building begins now.</param>
    public SceneLoad Load(string name, Task<Scene>? prepared = null) => Begin(name, false, prepared);

    /// <summary>Loads a scene on top of those that are open.</summary>
    public SceneLoad LoadOnTop(string name) => Begin(name, true, null);

    public bool IsOpen(string name) => _open.Exists(scene => scene.Name == name);

    public void Unload(string name)
    {
        foreach (Scene scene in _open.Where(scene => scene.Name == name))
        {
            foreach (Node root in scene.Roots)
                root.Destroy();
            scene.IsLeaving = true;
        }
    }

    /// <summary>Keeps an object when scenes change.</summary>
    public void Keep(Node node)
    {
        if (node.Scene == _kept)
            return;
        if (node.Parent != null)
            node.SetParent(null);
        node.Scene?.Roots.Remove(node);
        _kept.Add(node);
    }

    /// <summary>The first component of a type, hidden ones included: first in the scene that asks, then in the others.</summary>
    public T? Find<T>(Node? asker = null) where T : class => Ordered(asker).Select(scene => scene.Find<T>()).FirstOrDefault(found => found != null);

    public Node? Find(string name, Node? asker = null) => Ordered(asker).Select(scene => scene.Find(name)).FirstOrDefault(found => found != null);

    /// <summary>Opens a scene that is built already.</summary>
    public void Enter(Scene scene, bool onTop = false)
    {
        if (!onTop)
        {
            for (int i = _open.Count - 1; i > 0; i--)
                Leave(_open[i]);
            _open.RemoveRange(1, _open.Count - 1);
        }

        _open.Add(scene);
        _app.Life.Open(scene);
        _app.Raise(Loaded, scene);
    }

    /// <summary>Between two frames: scenes that are ready come, those that were unloaded go.</summary>
    internal void Change()
    {
        for (int i = _open.Count - 1; i >= 0; i--)
        {
            if (!_open[i].IsLeaving)
                continue;
            Leave(_open[i]);
            _open.RemoveAt(i);
        }

        // In the order in which they were asked for.
        bool hasEntered = false;
        while (_loads.Count > 0 && _loads[0].IsBuilt)
        {
            SceneLoad load = _loads[0];
            _loads.RemoveAt(0);
            if (load.Take(_app) is { } scene)
                Enter(scene, load.IsOnTop);
            load.End(_app);
            hasEntered = true;
        }

        if (hasEntered && _loads.Count == 0) // The next scene may have read its pictures already.
            ReleasePictures();
    }

    /// <summary>Whether pictures were given back since this was last asked.</summary>
    internal bool HasLeftPictures()
    {
        bool hasLeft = _hasLeftPictures;
        _hasLeftPictures = false;
        return hasLeft;
    }

    internal void LeaveAll()
    {
        for (int i = _open.Count - 1; i >= 0; i--)
            Leave(_open[i]);
        _open.Clear();
    }

    private SceneLoad Begin(string name, bool onTop, Task<Scene>? prepared)
    {
        var load = new SceneLoad(name, onTop, prepared ?? Prepare(name));
        _loads.Add(load);
        return load;
    }

    /// <summary>Close-ups and cut-scenes that were left long ago needn't stay in memory while a level lasts.</summary>
    internal void ReleaseOldPictures()
    {
        if (Environment.TickCount64 - _lastRelease < 5000)
            return;
        _lastRelease = Environment.TickCount64;
        if (_app.Assets.Bytes <= Assets.MostBytes)
            return;
        _hasLeftPictures |= _app.Assets.KeepWithin([.. _open.SelectMany(scene => scene.FindAll<Picture>()).Where(picture => picture.Node.IsShown).SelectMany(picture => new[] { picture.Art, picture.Look.Art }).OfType<Art>()]);
    }

    /// <summary>Or an evening's levels would all stay in memory. Hidden pictures are kept, so that close-ups open at once.</summary>
    private void ReleasePictures()
    {
        IEnumerable<Picture> pictures = _open.SelectMany(scene => scene.FindAll<Picture>());
        _hasLeftPictures = true;
        _app.Assets.ReleaseAllBut([.. pictures.SelectMany(picture => new[] { picture.Art, picture.Look.Art }).OfType<Art>()]);
    }

    private void Leave(Scene scene)
    {
        foreach (Node root in scene.Roots.ToList())
            _app.Life.DestroyNow(root);
        scene.IsOpen = false;
    }

    private IEnumerable<Scene> Ordered(Node? asker) => asker?.Scene is { } own ? Open.Where(scene => scene != own).Prepend(own) : Open;
}

/// <summary>A scene on its way. A routine can wait for it.</summary>
public sealed class SceneLoad : Wait
{
    private readonly Task<Scene> _build;

    internal SceneLoad(string name, bool onTop, Task<Scene> build)
    {
        Name = name;
        IsOnTop = onTop;
        _build = build;
    }

    public string Name { get; }

    /// <summary>Open, or failed.</summary>
    public bool IsDone { get; private set; }

    public bool HasFailed { get; private set; }

    /// <summary>Called when it is open or has failed.</summary>
    public event Action<SceneLoad>? Done;

    internal bool IsOnTop { get; }
    internal bool IsBuilt => _build.IsCompleted;

    internal Scene? Take(App app)
    {
        if (_build.IsCompletedSuccessfully)
            return _build.Result;
        HasFailed = true;
        app.Report(Name, _build.Exception!.InnerException!);
        return null;
    }

    internal void End(App app)
    {
        IsDone = true;
        app.Raise(Done, this);
    }

    internal override bool IsOver(App app) => IsDone;
}
