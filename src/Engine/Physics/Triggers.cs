namespace Engine;

/// <summary>
/// Implemented by components that react when their object's <see cref="Collider"/> and another one begin or cease to overlap. At least one of the two must be
/// a trigger.
/// </summary>
public interface ITriggerHandler
{
    void OnTriggerEnter(Collider other);

    void OnTriggerExit(Collider other);
}

/// <summary>Finds out in each step which colliders have entered or left a trigger, whether physics or the game has moved them.</summary>
internal sealed class Triggers(App app, Physics physics)
{
    private HashSet<(Collider, Collider)> _now = [];
    private HashSet<(Collider, Collider)> _before = [];
    private readonly List<(Collider, Collider)> _changes = [];

    public void Step()
    {
        (_now, _before) = (_before, _now);
        _now.Clear();
        for (int i = 0; i < physics.Colliders.Count; i++)
        {
            Collider trigger = physics.Colliders[i];
            if (!trigger.IsTrigger)
                continue;
            Shape shape = trigger.Shape;
            for (int j = 0; j < physics.Colliders.Count; j++)
            {
                Collider other = physics.Colliders[j];
                if (other != trigger && !(other.IsTrigger && j < i) && (HasHandler(trigger) || HasHandler(other)) && shape.Overlaps(other.Shape))
                    _now.Add((trigger, other));
            }
        }

        foreach ((Collider a, Collider b) in Missing(_now, _before))
        {
            Notify(a, b, static (handler, other) => handler.OnTriggerEnter(other));
            Notify(b, a, static (handler, other) => handler.OnTriggerEnter(other));
        }

        foreach ((Collider a, Collider b) in Missing(_before, _now))
        {
            Notify(a, b, static (handler, other) => handler.OnTriggerExit(other));
            Notify(b, a, static (handler, other) => handler.OnTriggerExit(other));
        }
    }

    /// <summary>
    /// The pairs of <paramref name="all"/> that aren't in <paramref name="known"/> in either order: two triggers change it if one is hidden and shown again.
    /// The next call overwrites the list, which saves memory.
    /// </summary>
    private List<(Collider, Collider)> Missing(HashSet<(Collider, Collider)> all, HashSet<(Collider, Collider)> known)
    {
        _changes.Clear();
        foreach ((Collider, Collider) pair in all)
        {
            if (!known.Contains(pair) && !known.Contains((pair.Item2, pair.Item1)))
                _changes.Add(pair);
        }

        return _changes;
    }

    private static bool HasHandler(Collider collider) => collider.Node.Get<ITriggerHandler>() != null;

    private void Notify(Collider collider, Collider other, Action<ITriggerHandler, Collider> call)
    {
        if (collider.IsDestroyed)
            return;
        foreach (ITriggerHandler handler in collider.Node.Components.OfType<ITriggerHandler>().ToList())
            app.Guard((Component)handler, component => call((ITriggerHandler)component, other));
    }
}
