using System.Reflection;

namespace Engine;

/// <summary>Which per-frame methods a component's type overrides, and its creation order. Only overridden methods are called each frame.</summary>
internal sealed class ComponentKind
{
    private static readonly Dictionary<Type, ComponentKind> _known = [];

    public readonly int Order;
    public readonly bool HasFrame, HasLateFrame, HasStep;

    private ComponentKind(Type type)
    {
        Order = type.GetCustomAttribute<CreationOrderAttribute>(true)?.Order ?? 0;
        HasFrame = Overrides(type, nameof(Component.EachFrame));
        HasLateFrame = Overrides(type, nameof(Component.EachFrameLate));
        HasStep = Overrides(type, nameof(Component.EachStep));
    }

    public static ComponentKind Of(Component component)
    {
        Type type = component.GetType();
        lock (_known)
        {
            if (!_known.TryGetValue(type, out ComponentKind? kind))
                _known[type] = kind = new ComponentKind(type);
            return kind;
        }
    }

    private static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component);
}
