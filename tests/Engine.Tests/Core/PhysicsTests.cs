using System.Numerics;

namespace Engine.Tests.Core;

public sealed class PhysicsTests : IDisposable
{
    private readonly TestEngine _engine = new();

    private Physics Physics => _engine.App.Physics;

    [Fact]
    public void Queries_find_colliders_where_they_have_moved_in_the_same_frame()
    {
        Collider box = Box("box", new(3, 0), 2);
        Node turning = _engine.Add("table");
        box.Node.SetParent(turning);
        Assert.Same(box, Physics.At(new(3, 0)));
        turning.Turn = 90;
        Assert.Null(Physics.At(new(3, 0)));
        Assert.Same(box, Physics.At(new(0, 3)));
        Assert.Equal([box], Physics.AllInCircle(new(0, 5), 1.1f));
        Assert.Empty(Physics.AllInCircle(new(0, 5), 0.9f));
        Assert.Equal([box], Physics.AllInBox(new(1.5f, 3), Vector2.One * 1.1f));
    }

    [Fact]
    public void A_ray_reports_the_collider_it_starts_in_unless_RaysMeetTheirStart_is_off()
    {
        Collider own = Box("own", default, 1), far = Box("far", new(6, 0), 1), near = Box("near", new(3, 0), 1);
        near.Node.Layer = 4;
        Assert.Equal([own, near, far], Physics.AllOnRay(default, new(1, 0)).Select(hit => hit.Collider));
        Physics.RaysMeetTheirStart = false;
        RayHit hit = Physics.Ray(default, new(1, 0), layers: Physics.Layers(0))!.Value;
        Assert.Equal((far, 5.5f), (hit.Collider, hit.Distance));
        Assert.Null(Physics.Ray(default, new(1, 0), 2));
    }

    [Fact]
    public void A_falling_ball_reports_the_floor_that_it_hits_and_the_trigger_that_it_rolls_through()
    {
        Node floor = _engine.Add("floor", new(0, -3));
        floor.Add(new Collider { Box = new(20, 1) });
        Node ball = _engine.Add("ball", new(0, 0));
        ball.Add(new Collider { Circle = 0.5f });
        ball.Add(new Body { Velocity = new(2, 0), Bounce = 0, Friction = 0 });
        ContactRecorder recorder = ball.Add<ContactRecorder>();
        Node goal = _engine.Add("goal", new(4, -2));
        goal.Add(new Collider { Box = Vector2.One, IsTrigger = true });

        _engine.Seconds(3);
        Assert.Equal(["hit floor", "enter goal", "exit goal"], recorder.Contacts);
        Assert.Equal(-2, ball.Position.Y, 0.05f);
    }

    [Fact]
    public void Triggers_that_stay_together_report_nothing_when_one_is_hidden_for_a_moment()
    {
        Collider gate = Box("gate", default, 1), cart = Box("cart", default, 1);
        gate.IsTrigger = cart.IsTrigger = true;
        ContactRecorder recorder = gate.Node.Add<ContactRecorder>();
        _engine.Frame(2);
        gate.Node.Hide();
        gate.Node.Show();
        _engine.Frame(2);
        Assert.Equal(["enter cart"], recorder.Contacts);
    }

    [Fact]
    public void A_static_body_falls_once_it_is_dynamic_and_through_the_floor_once_it_is_a_trigger()
    {
        _engine.Add("floor", new(0, -3)).Add(new Collider { Box = new(20, 1) });
        Node ball = _engine.Add("ball");
        Collider skin = ball.Add(new Collider { Circle = 0.5f });
        Body body = ball.Add(new Body { Kind = BodyKind.Static });
        _engine.Seconds(1);
        Assert.Equal(0, ball.Position.Y);
        body.Kind = BodyKind.Dynamic;
        _engine.Seconds(2);
        Assert.Equal(-2, ball.Position.Y, 0.05f);
        skin.IsTrigger = true;
        _engine.Seconds(1);
        Assert.True(ball.Position.Y < -4);
    }

    [Fact]
    public void A_falling_body_that_the_game_holds_for_a_while_falls_on_from_where_it_was_held()
    {
        Node ball = _engine.Add("ball");
        ball.Add(new Collider { Circle = 0.5f });
        Body body = ball.Add(new Body());
        _engine.Seconds(1);
        float held = ball.Position.Y;
        body.Kind = BodyKind.Kinematic;
        _engine.Seconds(1);
        Assert.Equal(held, ball.Position.Y);
        body.Kind = BodyKind.Dynamic;
        _engine.Seconds(0.05f);
        Assert.Equal(held, ball.Position.Y, 1f);
    }

    [Fact]
    public void A_body_that_is_switched_off_stays_in_place_while_others_fall()
    {
        Node ball = _engine.Add("ball"), other = _engine.Add("other", new(5, 0));
        Body body = ball.Add(new Body());
        other.Add(new Body());
        ball.Add(new Collider { Circle = 0.5f });
        other.Add(new Collider { Circle = 0.5f });
        _engine.Seconds(0.2f);
        body.IsOn = false;
        float held = ball.Position.Y;
        _engine.Seconds(1);
        Assert.Equal(held, ball.Position.Y);
        Assert.True(other.Position.Y < held - 1);
        body.IsOn = true;
        _engine.Seconds(1);
        Assert.True(ball.Position.Y < held - 1);
    }

    public void Dispose() => _engine.Dispose();

    private Collider Box(string name, Vector2 at, float size) => _engine.Add(name, at).Add(new Collider { Box = new Vector2(size) });

    private sealed class ContactRecorder : Component, ICollisionHandler, ITriggerHandler
    {
        public readonly List<string> Contacts = [];

        public void OnCollision(Collider other) => Contacts.Add($"hit {other.Node.Name}");

        public void OnTriggerEnter(Collider other) => Contacts.Add($"enter {other.Node.Name}");

        public void OnTriggerExit(Collider other) => Contacts.Add($"exit {other.Node.Name}");
    }
}
