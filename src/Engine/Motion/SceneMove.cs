using Engine.SceneFiles;

namespace Engine;

/// <summary>A member of an object or component, and the value to which an animation moves it, such as the position of a door or the colour of a lamp.</summary>
public sealed class SceneMove
{
    internal SceneMove(object target, SceneMember member, object? to) => (Target, Member, To) = (target, member, to);

    /// <summary>The object or component that the animation changes. <see cref="Member"/> tells which of its values, such as the position.</summary>
    public object Target { get; }

    internal SceneMember Member { get; }
    internal object? To { get; }

    internal SceneMotion Prepare() => SceneMotion.For(this);

    internal bool MovesSameAs(SceneMove other) => Target == other.Target && Member == other.Member;

    internal SceneMove With(Func<object?, object?> copyOf) => new(copyOf(Target)!, Member, copyOf(To));
}
