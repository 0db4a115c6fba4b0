namespace Engine.Tests.Core;

public sealed class LifecycleTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly List<string> _calls = [];

    [Fact]
    public void All_components_are_created_before_any_is_enabled_and_enabled_before_any_is_started()
    {
        var scene = new Scene("Room", _engine.App);
        AddRecorder(scene.Add("b"), new CallRecorder());
        AddRecorder(scene.Add("a"), new EarlierCallRecorder());
        Node hidden = scene.Add("hidden");
        hidden.Hide();
        AddRecorder(hidden, new CallRecorder());

        _engine.App.Scenes.Enter(scene);
        Assert.Equal(["a created", "b created", "a enabled", "b enabled"], TakeCalls());
        _engine.Frame();
        Assert.Equal(["a started", "b started", "a frame", "b frame"], TakeCalls());

        hidden.Show();
        Assert.Equal(["hidden created", "hidden enabled"], TakeCalls());
        hidden.Hide();
        hidden.Show();
        Assert.Equal(["hidden disabled", "hidden enabled"], TakeCalls());
    }

    /// <summary>Objects set their pictures and positions when they start. Drawn before that, they would be seen in the wrong state for one frame.</summary>
    [Fact]
    public void An_object_that_a_timer_shows_is_started_before_it_is_drawn()
    {
        Node hidden = _engine.Add("hidden");
        hidden.Hide();
        AddRecorder(hidden, new CallRecorder());
        AddRecorder(_engine.Add("a"), new CallRecorder()).Later(0.01f, hidden.Show);
        TakeCalls();
        _engine.Frame();
        Assert.Equal(["a started", "a frame", "hidden created", "hidden enabled", "hidden started"], TakeCalls());
    }

    [Fact]
    public void A_destroyed_object_exists_until_the_frame_ends_and_its_delayed_calls_never_come()
    {
        Node node = _engine.Add("a");
        CallRecorder recorder = AddRecorder(node, new CallRecorder());
        Node inner = node.AddChild("inner");
        _engine.Frame();
        TakeCalls();

        recorder.Later(0.5f, () => _calls.Add("too late"));
        node.MoveTo(new(5, 0), 1).Then(() => _calls.Add("arrived"));
        node.Destroy();
        Assert.True(recorder.Exists());
        _engine.Frame();
        Assert.Equal(["a frame", "a disabled", "a destroyed"], TakeCalls());
        Assert.Null(recorder.Alive());
        Assert.Null(inner.Alive());
        Assert.True(recorder.Token.IsCancellationRequested);

        node.Show();
        _engine.Seconds(1.5f);
        Assert.Empty(TakeCalls());
    }

    [Fact]
    public void An_object_that_is_destroyed_in_its_first_frame_never_starts()
    {
        AddRecorder(_engine.Add("copy"), new CallRecorder { DestroysItself = true });
        _engine.Frame(2);
        Assert.Equal(["copy created", "copy destroyed"], TakeCalls());

        Node outer = _engine.Add("outer");
        AddRecorder(outer.AddChild("inner"), new CallRecorder());
        outer.Destroy();
        _engine.Frame(2);
        Assert.Equal(["inner created", "inner enabled", "inner disabled", "inner destroyed"], TakeCalls());
    }

    [Fact]
    public void A_component_is_enabled_only_after_it_was_created_even_if_it_adds_others_meanwhile()
    {
        AddRecorder(_engine.Add("a"), new CallRecorder { Adds = () => AddRecorder(_engine.Scene.Find("a")!, new EarlierCallRecorder { Name = "added" }) });
        Assert.Equal(["added created", "added enabled", "a created", "a enabled"], TakeCalls());
    }

    [Fact]
    public void An_exception_in_one_component_does_not_stop_the_others()
    {
        AddRecorder(_engine.Add("bad"), new CallRecorder { Throws = true });
        AddRecorder(_engine.Add("good"), new CallRecorder());
        TakeCalls();
        _engine.Frame();
        Assert.Contains("good frame", TakeCalls());
        Assert.Single(_engine.Faults);
    }

    public void Dispose() => _engine.Dispose();

    private T AddRecorder<T>(Node node, T recorder) where T : CallRecorder
    {
        recorder.Calls = _calls;
        return node.Add(recorder);
    }

    /// <summary>Returns the calls that were noted since the last time.</summary>
    private string[] TakeCalls()
    {
        string[] entries = [.. _calls];
        _calls.Clear();
        return entries;
    }

    /// <summary>Notes each call that the engine makes to it.</summary>
    private class CallRecorder : Component
    {
        public List<string> Calls = [];
        public bool DestroysItself, Throws;
        public string? Name;
        public Action? Adds;

        protected internal override void Created()
        {
            Adds?.Invoke();
            Note("created");
            if (DestroysItself)
                Node.Destroy();
        }

        protected internal override void Enabled() => Note("enabled");

        protected internal override void Started() => Note("started");

        protected internal override void EachFrame()
        {
            if (Throws)
                throw new InvalidOperationException("on purpose");
            Note("frame");
        }

        protected internal override void Disabled() => Note("disabled");

        protected internal override void Destroyed() => Note("destroyed");

        private void Note(string what) => Calls.Add($"{Name ?? Node.Name} {what}");
    }

    [CreationOrder(-1)]
    private sealed class EarlierCallRecorder : CallRecorder;
}
