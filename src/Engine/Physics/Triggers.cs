namespace Engine;

/// <summary>Told when something enters its trigger, or when it enters one.</summary>
public interface ITriggerHandler
{
    void OnTriggerEnter(Collider other);

    void OnTriggerExit(Collider other);
}

/// <summary>Notices who enters and leaves triggers, whatever moves them.</summary>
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
                if (other != trigger && !(other.IsTrigger && j < i) && (Listens(trigger) || Listens(other)) && shape.Meets(other.Shape))
                    _now.Add((trigger, other));
            }
        }

        foreach ((Collider a, Collider b) in Missing(_now, _before))
        {
            Tell(a, b, static (handler, other) => handler.OnTriggerEnter(other));
            Tell(b, a, static (handler, other) => handler.OnTriggerEnter(other));
        }

        foreach ((Collider a, Collider b) in Missing(_before, _now))
        {
            Tell(a, b, static (handler, other) => handler.OnTriggerExit(other));
            Tell(b, a, static (handler, other) => handler.OnTriggerExit(other));
        }
    }

    /// <summary>Those of the first that the second hasn't. The list is used again, for things lie in triggers for many frames.</summary>
    private List<(Collider, Collider)> Missing(HashSet<(Collider, Collider)> all, HashSet<(Collider, Collider)> known)
    {
        _changes.Clear();
        foreach ((Collider, Collider) pair in all)
        {
            if (!known.Contains(pair))
                _changes.Add(pair);
        }

        return _changes;
    }

    private static bool Listens(Collider collider) => collider.Node.Get<ITriggerHandler>() != null;

    private void Tell(Collider collider, Collider other, Action<ITriggerHandler, Collider> tell)
    {
        if (collider.IsDestroyed)
            return;
        foreach (ITriggerHandler handler in collider.Node.Components.OfType<ITriggerHandler>().ToList())
            app.Guard((Component)handler, component => tell((ITriggerHandler)component, other));
    }
}
