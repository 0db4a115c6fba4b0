using Engine.SceneFiles;

namespace Engine;

/// <summary>A method call that a scene file binds to an event, such as <c>OnClick=Door.Open</c>, perhaps with one constant as its argument.</summary>
public sealed class SceneCall
{
    private readonly SceneMethod _method;
    private readonly object? _constant;
    private readonly CallValue _argument;

    internal SceneCall(object target, SceneMethod method, CallValue argument, object? constant = null) =>
        (Target, _method, _argument, _constant) = (target, method, argument, constant);

    /// <summary>The object or component whose method is called.</summary>
    public object Target { get; }

    public string MethodName => _method.Name;

    /// <summary>The value that the scene file has written for the method's parameter; null if it has written none.</summary>
    public object? Constant => _argument == CallValue.Constant ? _constant : null;

    /// <summary>Calls the method, unless its target is destroyed.</summary>
    /// <param name="value">The event's value. It is passed on only if <see cref="CallValue.Event"/> was chosen.</param>
    public void Invoke(object? value = null)
    {
        if (Target is Component { IsDestroyed: true } or Node { IsDestroyed: true })
            return;
        _method.Call(Target, _argument != CallValue.None, _argument == CallValue.Constant ? _constant : value);
    }

    /// <summary>The same call for a copied object: target and constant are replaced by their copies, if there are any.</summary>
    /// <param name="copyOf">Returns the copy of a value, or the value itself if it has none.</param>
    internal SceneCall With(Func<object?, object?> copyOf) => new(copyOf(Target)!, _method, _argument, copyOf(_constant));
}

/// <summary>What a <see cref="SceneCall"/> passes to its method.</summary>
internal enum CallValue
{
    None,
    Constant,

    /// <summary>The value with which the event was raised.</summary>
    Event,
}
