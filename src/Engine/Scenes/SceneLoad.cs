namespace Engine;

/// <summary>The loading of a scene. Routines can wait for its end.</summary>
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

    /// <summary>Whether loading has ended: the scene was opened, or couldn't be built.</summary>
    public bool IsDone { get; private set; }

    /// <summary>Why the scene couldn't be built; null if it was, and while it isn't yet.</summary>
    public Exception? Trouble { get; private set; }

    public bool HasFailed => Trouble != null;

    /// <summary>
    /// Whether the scene couldn't be built because it was made for another version of the game, as after an update that came while the game was running.
    /// </summary>
    public bool IsForOtherVersion => Trouble?.InnerException is MissingMemberException;

    /// <summary>Raised when the scene was opened. Also raised if it couldn't be built: <see cref="HasFailed"/> is true then.</summary>
    public event Action<SceneLoad>? Done;

    /// <summary>Called if the scene can't be built, in place of <see cref="Scenes.LoadFailed"/>. For pages that tell the player themselves.</summary>
    public Action<SceneLoad>? IfFailed { get; set; }

    internal bool IsOnTop { get; }
    internal bool IsBuilt => _build.IsCompleted;

    /// <summary>Returns the scene when it is built. If it couldn't be, reports why, and returns null.</summary>
    internal Scene? TakeScene(App app)
    {
        if (_build.IsCompletedSuccessfully)
            return _build.Result;
        Trouble = _build.Exception!.InnerException!;
        app.Report(Name, Trouble);
        return null;
    }

    /// <summary>Ends the loading, after the scene was opened or has failed.</summary>
    internal void Finish(App app)
    {
        IsDone = true;
        app.Raise(Done, this);
    }

    internal override bool IsOver(App app) => IsDone;
}
