using System.Collections;
using Engine.SceneFiles;

namespace Engine;

/// <summary>Copies an object with all in it: first the objects and components, then their values, so that references within it lead to the copies.</summary>
internal sealed class NodeCopier
{
    private readonly Dictionary<object, object> _copies = new(ReferenceEqualityComparer.Instance);

    public NodeCopier(Node original)
    {
        Copy = MakeCopy(original);
        foreach ((object from, object to) in _copies.ToList())
        {
            if (to is Component)
                CopyValues(from, to);
        }
    }

    public Node Copy { get; }

    private Node MakeCopy(Node original)
    {
        var copy = new Node(original.Name);
        _copies[original] = copy;
        CopyValues(original, copy);
        foreach (Component component in original.Components)
        {
            if (!component.IsDestroyed)
                _copies[component] = copy.Add((Component)Activator.CreateInstance(component.GetType())!);
        }

        foreach (Node child in original.Children)
        {
            if (!child.IsDestroyed)
                copy.Add(MakeCopy(child));
        }

        return copy;
    }

    private void CopyValues(object from, object to)
    {
        foreach (SceneMember member in SceneType.Of(from.GetType()).Members)
        {
            object? value = member.Get(from);
            if (member.IsEvent)
                CopyCalls(value as ISceneEvent, member, to);
            else if (value is IEnumerable items and not string)
                member.SetList(to, [.. items.Cast<object?>().Select(CopyOf)]);
            else if (!member.CanSet && value != null)
                CopyValues(value, member.Get(to)!);
            else if (member.CanSet && !Equals(value, member.Get(to)))
                member.Set(to, CopyOf(value));
        }
    }

    private void CopyCalls(ISceneEvent? from, SceneMember member, object to)
    {
        if (from == null)
            return;
        if (member.Get(to) is not ISceneEvent copy)
            member.Set(to, copy = (ISceneEvent)Activator.CreateInstance(member.Type)!);
        foreach (SceneCall call in from.Authored)
            copy.AddAuthored(call.With(CopyOf));
    }

    private object? CopyOf(object? value)
    {
        if (value == null || value is string || value.GetType().IsPrimitive)
            return value;
        if (_copies.TryGetValue(value, out object? known))
            return known;
        switch (value)
        {
            case SceneCall call:
                return call.With(CopyOf);
            case SceneMove move:
                return move.With(CopyOf);
            case AnimationClip { Animator: { } animator } when !_copies.ContainsKey(animator):
                return value; // The clip belongs to an animator outside of the copied object.
        }

        if (value is not AnimationClip && !SceneType.IsRecord(value.GetType()))
            return value;
        object copy = Activator.CreateInstance(value.GetType())!;
        _copies[value] = copy;
        CopyValues(value, copy);
        return copy;
    }
}
