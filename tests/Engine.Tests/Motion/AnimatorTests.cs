using System.Numerics;
using Engine.SceneFiles;
using Engine.Tests.SceneFiles;
using SkiaSharp;

namespace Engine.Tests.Motion;

public sealed class AnimatorTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly Animator _animator;
    private readonly Bell _bell;
    private readonly Node _door;

    public AnimatorTests()
    {
        var mistakes = new Mistakes();
        var types = new SceneTypes(typeof(Bell).Assembly);
        SceneModel model = new SceneCompiler(types).Compile("Test", "", [("a.scene", """
            scene Test
            Door: Animator Bell Sign colour=#000000
              clip open 2 trigger=0
                0   at=4,0 2 Linear
                1   Door.Ring(1)
                1   Volume=6 1 Linear
                0.5 colour=#ffffff 1 Linear
                1.5 +IsMuffled
              clip shake 1
                0   turn=90 0.5 Linear
                0.5 turn=0 0.5 Linear
              clip rock 2 +loop
                0 turn=-10 1 Linear
                1 turn=10 1 Linear
              clip spin 1 +loop
                0   turn=360 1 Linear
                0.5 Ring
            """)], mistakes);
        Assert.Empty(mistakes);
        Scene scene = SceneStore.Build("Test", SceneCompiler.Pack(model), _engine.App, types);
        _engine.App.Scenes.Enter(scene);
        _door = scene.Find("Door")!;
        (_animator, _bell) = (_door.Get<Animator>()!, _door.Get<Bell>()!);
    }

    public void Dispose()
    {
        _engine.Dispose();
        Assert.Empty(_engine.Faults);
    }

    [Fact]
    public void A_turn_between_minus_10_and_10_degrees_never_goes_the_long_way_round()
    {
        _animator.Play("rock");
        for (int frame = 0; frame < 300; frame++)
        {
            _engine.Frame();
            Assert.True(_door.Turn is <= 10.01f or >= 349.99f, $"it stands at {_door.Turn}°");
        }
    }

    [Fact]
    public void A_turn_to_360_degrees_goes_all_the_way_round_from_minus_10()
    {
        _door.Turn = -10;
        _animator.Play("spin");
        _engine.Seconds(0.5f);
        Assert.Equal(175, _door.Turn, 7f); // On the way from -10 to 360.
    }

    [Fact]
    public void A_clip_changes_values_and_calls_methods_at_their_times()
    {
        int ended = 0;
        _animator.OnEnded.Add(() => ended++);
        _animator.Trigger("0");
        _engine.Seconds(1);
        Assert.Equal(2, _door.Position.X, 0.01f);
        Assert.Equal(127, _door.Get<Sign>()!.colour.Red, 1.0);
        Assert.Equal(["ring 1"], _bell.Told);

        _animator.Speed = 0;
        _engine.Seconds(1);
        Assert.Equal((2f, 0), (MathF.Round(_door.Position.X, 2), ended));
        _animator.Speed = 2;
        _engine.Seconds(0.5f);
        Assert.Equal((new Vector2(4, 0), 6f, true, SKColors.White, 1), (_door.Position, _bell.Volume, _bell.IsMuffled, _door.Get<Sign>()!.colour, ended));
        Assert.Single(_bell.Told);
        Assert.Null(_animator.Playing);
    }

    [Fact]
    public void JumpToEnd_sets_all_final_values_and_calls_no_methods()
    {
        _animator.JumpToEnd("open");
        Assert.Equal((new Vector2(4, 0), 6f, true), (_door.Position, _bell.Volume, _bell.IsMuffled));
        Assert.Empty(_bell.Told);
    }

    [Fact]
    public void A_hidden_animator_ignores_triggers_and_its_default_clip_begins_when_it_is_shown()
    {
        _door.Hide();
        _animator.Trigger("0");
        _door.Show();
        Assert.Null(_animator.Playing);

        _animator.Default = "spin";
        _door.Hide();
        _door.Show();
        Assert.Equal("spin", _animator.Playing?.Name);
        _engine.Seconds(2.75f);
        Assert.Equal(3, _bell.Told.Count);
        Assert.Equal(270, _door.Turn, 7f);

        _animator.IsOn = false;
        _engine.Seconds(1);
        _animator.IsOn = true;
        _engine.Frame();
        Assert.Equal(270, _door.Turn, 13f);
    }

    [Theory]
    [InlineData(false, 45)]
    [InlineData(true, 0)]
    public void A_clip_that_is_interrupted_by_hiding_its_object_can_finish_then(bool finishes, float turn)
    {
        _animator.FinishesWhenHidden = finishes;
        _animator.Play("shake");
        _engine.Seconds(0.25f);
        _door.Hide();
        _door.Show();
        _engine.Seconds(1);
        Assert.Equal(turn, _door.Turn, 10f);
    }

    [Fact]
    public void Starting_another_clip_first_sets_the_final_values_of_the_last_one()
    {
        _animator.Play("open");
        _engine.Seconds(0.5f);
        _animator.Play("shake");
        Assert.Equal(4, _door.Position.X);
        _engine.Seconds(0.5f);
        Assert.Equal(90, _door.Turn, 4f);
        _engine.Seconds(0.6f);
        Assert.Equal(0, _door.Turn);
    }

    [Fact]
    public void A_running_clip_allocates_no_memory()
    {
        _animator.Play("shake");
        _engine.Seconds(2);
        _animator.Play("shake");
        _engine.Frame(3);
        Assert.Equal(0, Allocation.BytesOf(() => _engine.Frame(13)));
    }
}
