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

        if (_now.Count + _before.Count == 0)
            return; // As in most scenes.
        foreach ((Collider a, Collider b) in _now.Except(_before).ToList())
        {
            Tell(a, b, static (handler, other) => handler.OnTriggerEnter(other));
            Tell(b, a, static (handler, other) => handler.OnTriggerEnter(other));
        }

        foreach ((Collider a, Collider b) in _before.Except(_now).ToList())
        {
            Tell(a, b, static (handler, other) => handler.OnTriggerExit(other));
            Tell(b, a, static (handler, other) => handler.OnTriggerExit(other));
        }
    }

    private static bool Listens(Collider collider) => collider.Node.Get<ITriggerHandler>() != null;

    private void Tell(Collider collider, Collider other, Action<ITriggerHandler, Collider> tell)
    {
        if (collider.IsGone)
            return;
        foreach (ITriggerHandler handler in collider.Node.Components.OfType<ITriggerHandler>().ToList())
            app.Guard((Component)handler, component => tell((ITriggerHandler)component, other));
    }
}
