using nkast.Aether.Physics2D.Dynamics;
using Vector2 = System.Numerics.Vector2;

namespace Engine;

/// <summary>
/// Moves all bodies by means of the physics library. Solid colliders without a body are walls. While there are no bodies, nothing is computed.
/// </summary>
internal sealed class BodyWorld(App app, Physics physics)
{
    private readonly World _world = new(ToWorld(new Vector2(0, -9.8f)));
    private readonly Dictionary<Collider, PhysicsBody> _placed = [];
    private readonly List<Engine.Body> _bodies = [];
    private readonly List<(Collider, Collider)> _hits = [];

    public Vector2 Gravity
    {
        get => FromWorld(_world.Gravity);
        set => _world.Gravity = ToWorld(value);
    }

    public void Add(Engine.Body body)
    {
        _bodies.Add(body);
        if (body.Node.Get<Collider>() is { } collider)
            Forget(collider); // While the body was switched off, the collider was a wall.
    }

    public void Remove(Engine.Body body)
    {
        _bodies.Remove(body);
        if (body.Node.Get<Collider>() is { } collider)
            Forget(collider);
        body.Moved = null;
        if (_bodies.Count == 0)
        {
            foreach (Collider wall in _placed.Keys.ToList())
                Forget(wall);
        }
    }

    public void Forget(Collider collider)
    {
        if (!_placed.Remove(collider, out PhysicsBody? placed))
            return;
        placed.Owner?.Moved = null;
        _world.Remove(placed.Body);
    }

    public void Step()
    {
        if (_bodies.Count == 0)
            return;
        foreach (Collider collider in physics.Colliders)
        {
            if (!collider.IsTrigger || collider.Node.Get<Engine.Body>() is { IsActive: true })
                Place(collider);
            else
                Forget(collider);
        }

        _hits.Clear();
        _world.Step(Time.Step);
        foreach (PhysicsBody placed in _placed.Values)
            placed.UpdateObject();

        foreach ((Collider collider, Collider other) in _hits.ToList())
            Notify(collider, other);
    }

    private void Place(Collider collider)
    {
        if (!_placed.TryGetValue(collider, out PhysicsBody? placed))
        {
            placed = new PhysicsBody(_world, collider, collider.Node.Get<Engine.Body>() is { IsActive: true } body ? body : null);
            placed.Body.OnCollision += (mine, other, _) => // Called for each of the two.
            {
                if (!mine.IsSensor && !other.IsSensor)
                    _hits.Add(((Collider)mine.Body.Tag, (Collider)other.Body.Tag));
                return true;
            };
            _placed[collider] = placed;
        }

        placed.UpdateBody();
    }

    private void Notify(Collider collider, Collider other)
    {
        if (collider.IsDestroyed || !_placed.ContainsKey(collider))
            return;
        foreach (ICollisionHandler handler in collider.Node.Components.OfType<ICollisionHandler>().ToList())
            app.Guard((Component)handler, component => ((ICollisionHandler)component).OnCollision(other));
    }

    internal static nkast.Aether.Physics2D.Common.Vector2 ToWorld(Vector2 v) => new(v.X, v.Y);

    internal static Vector2 FromWorld(nkast.Aether.Physics2D.Common.Vector2 v) => new(v.X, v.Y);
}
