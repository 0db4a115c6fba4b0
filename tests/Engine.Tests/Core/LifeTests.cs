namespace Engine.Tests.Core;

public sealed class LifeTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly List<string> _diary = [];

    [Fact]
    public void All_are_created_then_all_enabled_then_all_started_in_their_order()
    {
        var scene = new Scene("Room", _stage.App);
        Write(scene.Add("b"), new Writer());
        Write(scene.Add("a"), new FirstWriter());
        Node hidden = scene.Add("hidden");
        hidden.Hide();
        Write(hidden, new Writer());

        _stage.App.Scenes.Enter(scene);
        Assert.Equal(["a created", "b created", "a enabled", "b enabled"], Take());
        _stage.Frame();
        Assert.Equal(["a started", "b started", "a frame", "b frame"], Take());

        hidden.Show();
        Assert.Equal(["hidden created", "hidden enabled"], Take());
        hidden.Hide();
        hidden.Show();
        Assert.Equal(["hidden disabled", "hidden enabled"], Take());
    }

    [Fact]
    public void What_is_destroyed_is_there_until_the_frame_ends_and_never_comes_back()
    {
        Node node = _stage.Add("a");
        Writer writer = Write(node, new Writer());
        Node inner = node.AddChild("inner");
        _stage.Frame();
        Take();

        writer.Later(0.5f, () => _diary.Add("too late"));
        node.MoveTo(new(5, 0), 1).Then(() => _diary.Add("arrived"));
        node.Destroy();
        Assert.True(writer.Exists());
        _stage.Frame();
        Assert.Equal(["a frame", "a disabled", "a destroyed"], Take());
        Assert.Null(writer.Alive());
        Assert.Null(inner.Alive());
        Assert.True(writer.Token.IsCancellationRequested);

        node.Show();
        _stage.Seconds(1.5f);
        Assert.Empty(Take());
    }

    [Fact]
    public void A_second_copy_that_destroys_itself_on_creation_does_nothing_more()
    {
        Write(_stage.Add("copy"), new Writer { LeavesAtOnce = true });
        _stage.Frame(2);
        Assert.Equal(["copy created", "copy destroyed"], Take());
    }

    [Fact]
    public void A_fault_of_one_component_does_not_stop_the_others()
    {
        Write(_stage.Add("bad"), new Writer { Fails = true });
        Write(_stage.Add("good"), new Writer());
        Take();
        _stage.Frame();
        Assert.Contains("good frame", Take());
        Assert.Single(_stage.Faults);
    }

    public void Dispose() => _stage.Dispose();

    private T Write<T>(Node node, T writer) where T : Writer
    {
        writer.Diary = _diary;
        return node.Add(writer);
    }

    private string[] Take()
    {
        string[] entries = [.. _diary];
        _diary.Clear();
        return entries;
    }

    private class Writer : Component
    {
        public List<string> Diary = [];
        public bool LeavesAtOnce, Fails;

        protected internal override void Created()
        {
            Note("created");
            if (LeavesAtOnce)
                Node.Destroy();
        }

        protected internal override void Enabled() => Note("enabled");

        protected internal override void Started() => Note("started");

        protected internal override void EachFrame()
        {
            if (Fails)
                throw new InvalidOperationException("on purpose");
            Note("frame");
        }

        protected internal override void Disabled() => Note("disabled");

        protected internal override void Destroyed() => Note("destroyed");

        private void Note(string what) => Diary.Add($"{Node.Name} {what}");
    }

    [CreationOrder(-1)]
    private sealed class FirstWriter : Writer;
}
