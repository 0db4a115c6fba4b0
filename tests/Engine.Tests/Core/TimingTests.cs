using Engine.SceneFiles;

namespace Engine.Tests.Core;

public sealed class TimingTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly List<string> _events = [];
    private readonly Thing _thing;

    public TimingTests() => _thing = _engine.Add("thing").Add<Thing>();

    [Fact]
    public void A_routine_begins_at_once_and_goes_on_after_each_wait_that_it_returns()
    {
        bool isOpen = false;
        _thing.Run(Steps());
        Assert.Equal(["begun"], _events);
        _engine.Seconds(0.9f);
        Assert.Single(_events);
        _engine.Seconds(0.2f);
        Assert.Equal("a second later", _events[^1]);
        isOpen = true;
        _engine.Frame();
        Assert.Equal("open", _events[^1]);
        _engine.Frame(3);
        Assert.Equal("inner done", _events[^1]);

        IEnumerator<Wait?> Steps()
        {
            _events.Add("begun");
            yield return Wait.Seconds(1);
            _events.Add("a second later");
            yield return Wait.Until(() => isOpen);
            _events.Add("open");
            yield return Wait.For(Inner());
            _events.Add("inner done");
        }

        IEnumerator<Wait?> Inner()
        {
            yield return null;
            yield return null;
        }
    }

    [Fact]
    public void Hiding_an_object_stops_its_routines_but_not_its_delayed_calls()
    {
        _thing.Run(Steps());
        _thing.Later(0.5f, () => _events.Add("called"));
        _thing.Node.Hide();
        _engine.Seconds(1);
        Assert.Equal(["cleaned up", "called"], _events);

        Assert.False(_thing.Run(Steps()).IsRunning); // On a hidden object, no routine starts, and nothing is thrown.
        Assert.Empty(_engine.Faults);

        IEnumerator<Wait?> Steps()
        {
            try
            {
                yield return Wait.Seconds(0.2f);
                _events.Add("never");
            }
            finally
            {
                _events.Add("cleaned up");
            }
        }
    }

    [Fact]
    public void A_routine_does_not_go_on_in_the_frame_in_which_its_object_is_destroyed()
    {
        _thing.Run(Steps());
        _thing.Later(0.01f, _thing.Node.Destroy); // In the same frame in which the routine's wait ends.
        _engine.Frame();
        Assert.Equal(["cleaned up"], _events);

        IEnumerator<Wait?> Steps()
        {
            try
            {
                yield return Wait.Seconds(0.01f);
                _events.Add("went on");
            }
            finally
            {
                _events.Add("cleaned up");
            }
        }
    }

    [Fact]
    public void A_routine_that_another_stops_or_that_fails_cleans_up()
    {
        Routine first = _thing.Run(Steps(Wait.Seconds(9)));
        _thing.Run(Steps(Wait.For(Failing())));
        _thing.Run(Stopping());
        _engine.Frame(2);
        Assert.Equal(["cleaned up", "cleaned up"], _events);
        Assert.Single(_engine.Faults);

        IEnumerator<Wait?> Steps(Wait wait)
        {
            try
            {
                yield return wait;
            }
            finally
            {
                _events.Add("cleaned up");
            }
        }

        IEnumerator<Wait?> Failing()
        {
            yield return null;
            throw new InvalidOperationException();
        }

        IEnumerator<Wait?> Stopping()
        {
            yield return null;
            first.Stop();
        }
    }

    [Fact]
    public void A_routine_can_wait_for_the_end_of_each_frame()
    {
        _thing.Run(Steps());
        _engine.Frame(3);
        Assert.Equal(["1", "2", "3"], _events);

        IEnumerator<Wait?> Steps()
        {
            for (int i = 0; i < 5; i++)
            {
                yield return Wait.EndOfFrame;
                _events.Add(_engine.App.Time.Frame.ToString());
            }
        }
    }

    [Fact]
    public void A_pause_stops_delayed_calls_and_tweens_but_not_those_in_real_time()
    {
        _engine.App.Time.Scale = 0;
        _thing.Later(0.1f, () => _events.Add("game"));
        _thing.Node.FadeTo(0, 0.1f).Then(() => _events.Add("game tween"));
        _thing.Node.MoveTo(new(1, 0), 0.1f).InRealTime().Then(() => _events.Add("real tween"));
        _engine.Seconds(1);
        Assert.Equal(["real tween"], _events);
        _engine.App.Time.Scale = 1;
        _engine.Seconds(0.2f);
        Assert.Equal(["real tween", "game", "game tween"], _events);
    }

    [Fact]
    public void An_await_resumes_on_the_games_thread()
    {
        int before = Environment.CurrentManagedThreadId, after = 0;
        Work();
        for (int i = 0; i < 5000 && after == 0; i++) // On a busy machine, the task may begin late.
        {
            Thread.Sleep(2);
            _engine.Frame();
        }

        Assert.Equal(before, after);

        async void Work()
        {
            await Task.Run(() => { });
            after = Environment.CurrentManagedThreadId;
        }
    }

    [Fact]
    public void Listeners_added_or_removed_while_an_event_is_raised_count_from_the_next_time()
    {
        var bell = new SceneEvent();
        _thing.Events = _events;
        ((ISceneEvent)bell).AddAuthored(new SceneCall(_thing, SceneType.Of(typeof(Thing)).Methods("Tell").Single(), CallValue.None));
        bell.Add(Once);
        bell.Add(() => _events.Add("second"));
        bell.Raise();
        bell.Raise();
        Assert.Equal(["authored", "once", "second", "authored", "second"], _events);

        _events.Clear();
        bell.RemoveAll();
        bell.Raise();
        Assert.Equal(["authored"], _events);
        _thing.Node.Destroy();
        _engine.Frame();
        bell.Raise();
        Assert.Single(_events);

        void Once()
        {
            _events.Add("once");
            bell.Remove(Once);
            bell.Add(() => _events.Add("not yet"));
            bell.RemoveAll();
            bell.Add(() => _events.Add("second"));
        }
    }

    public void Dispose() => _engine.Dispose();

    private sealed class Thing : Component
    {
        public List<string> Events = [];

        public void Tell() => Events.Add("authored");
    }
}
