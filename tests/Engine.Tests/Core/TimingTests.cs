using Engine.SceneFiles;

namespace Engine.Tests.Core;

public sealed class TimingTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly List<string> _diary = [];
    private readonly Thing _thing;

    public TimingTests() => _thing = _stage.Add("thing").Add<Thing>();

    [Fact]
    public void A_routine_begins_at_once_and_waits_for_what_it_says()
    {
        bool isOpen = false;
        _thing.Run(Steps());
        Assert.Equal(["begun"], _diary);
        _stage.Seconds(0.9f);
        Assert.Single(_diary);
        _stage.Seconds(0.2f);
        Assert.Equal("a second later", _diary[^1]);
        isOpen = true;
        _stage.Frame();
        Assert.Equal("open", _diary[^1]);
        _stage.Frame(3);
        Assert.Equal("inner done", _diary[^1]);

        IEnumerator<Wait?> Steps()
        {
            _diary.Add("begun");
            yield return Wait.Seconds(1);
            _diary.Add("a second later");
            yield return Wait.Until(() => isOpen);
            _diary.Add("open");
            yield return Wait.For(Inner());
            _diary.Add("inner done");
        }

        IEnumerator<Wait?> Inner()
        {
            yield return null;
            yield return null;
        }
    }

    [Fact]
    public void Hiding_stops_routines_but_not_promised_calls()
    {
        _thing.Run(Steps());
        _thing.Later(0.5f, () => _diary.Add("called"));
        _thing.Node.Hide();
        _stage.Seconds(1);
        Assert.Equal(["cleaned up", "called"], _diary);

        Assert.False(_thing.Run(Steps()).IsRunning); // On a hidden object: nothing, and no exception.
        Assert.Empty(_stage.Faults);

        IEnumerator<Wait?> Steps()
        {
            try
            {
                yield return Wait.Seconds(0.2f);
                _diary.Add("never");
            }
            finally
            {
                _diary.Add("cleaned up");
            }
        }
    }

    [Fact]
    public void What_is_about_to_go_does_not_go_on()
    {
        _thing.Run(Steps());
        _thing.Later(0.01f, _thing.Node.Destroy); // In the frame in which the wait ends.
        _stage.Frame();
        Assert.Equal(["cleaned up"], _diary);

        IEnumerator<Wait?> Steps()
        {
            try
            {
                yield return Wait.Seconds(0.01f);
                _diary.Add("went on");
            }
            finally
            {
                _diary.Add("cleaned up");
            }
        }
    }

    [Fact]
    public void A_pause_holds_game_time_but_not_real_time()
    {
        _stage.App.Time.Scale = 0;
        _thing.Later(0.1f, () => _diary.Add("game"));
        _thing.Node.FadeTo(0, 0.1f).Then(() => _diary.Add("game tween"));
        _thing.Node.MoveTo(new(1, 0), 0.1f).InRealTime().Then(() => _diary.Add("real tween"));
        _stage.Seconds(1);
        Assert.Equal(["real tween"], _diary);
        _stage.App.Time.Scale = 1;
        _stage.Seconds(0.2f);
        Assert.Equal(["real tween", "game", "game tween"], _diary);
    }

    [Fact]
    public void An_await_resumes_on_the_games_thread()
    {
        int before = Environment.CurrentManagedThreadId, after = 0;
        Work();
        for (int i = 0; i < 5000 && after == 0; i++) // A busy machine may be slow to begin.
        {
            Thread.Sleep(2);
            _stage.Frame();
        }

        Assert.Equal(before, after);

        async void Work()
        {
            await Task.Run(() => { });
            after = Environment.CurrentManagedThreadId;
        }
    }

    [Fact]
    public void Listeners_may_come_and_go_while_an_event_is_raised()
    {
        var bell = new SceneEvent();
        _thing.Diary = _diary;
        ((ISceneEvent)bell).AddAuthored(new SceneCall(_thing, SceneType.Of(typeof(Thing)).Methods("Tell").Single(), CallValue.None));
        bell.Add(Once);
        bell.Add(() => _diary.Add("second"));
        bell.Raise();
        bell.Raise();
        Assert.Equal(["authored", "once", "second", "authored", "second"], _diary);

        _diary.Clear();
        bell.RemoveAll();
        bell.Raise();
        Assert.Equal(["authored"], _diary);
        _thing.Node.Destroy();
        _stage.Frame();
        bell.Raise();
        Assert.Single(_diary);

        void Once()
        {
            _diary.Add("once");
            bell.Remove(Once);
            bell.Add(() => _diary.Add("not yet"));
            bell.RemoveAll();
            bell.Add(() => _diary.Add("second"));
        }
    }

    public void Dispose() => _stage.Dispose();

    private sealed class Thing : Component
    {
        public List<string> Diary = [];

        public void Tell() => Diary.Add("authored");
    }
}
