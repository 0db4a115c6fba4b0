using System.Reflection;

namespace Engine.SceneFiles;

/// <summary>What events and clips of a scene can call: a public method that needs at most one argument, or the setter of a member.</summary>
public sealed class SceneMethod
{
    private readonly MethodInfo? _method;
    private MethodInvoker? _invoker;
    private readonly SceneMember? _member;
    private readonly object?[] _defaults = [];

    internal SceneMethod(MethodInfo method)
    {
        Name = method.Name;
        Parameters = method.GetParameters();
        _defaults = [.. Parameters.Select(parameter => parameter.HasDefaultValue ? parameter.DefaultValue : null)];
        _method = method;
        Takes = Parameters.Length > 0 ? Parameters[0].ParameterType : null;
        NeedsValue = Parameters.Length > 0 && !Parameters[0].IsOptional;
    }

    internal SceneMethod(SceneMember member) => (Name, _member, Takes, NeedsValue) = (member.Name, member, member.Type, true);

    public string Name { get; }

    /// <summary>Type of the argument; null if there is none.</summary>
    public Type? Takes { get; }

    /// <summary>Whether a call must have an argument.</summary>
    public bool NeedsValue { get; }

    /// <summary>Tells overloads of a method apart in packed scenes: the full name of the argument's type; empty without an argument.</summary>
    public string Signature => Takes?.FullName ?? "";

    internal ParameterInfo[] Parameters { get; } = [];

    public override string ToString() => $"{Name}({(Takes == null ? "" : ValueNames.Of(Takes))})";

    /// <summary>The parameter or member that gets the argument. Its attributes tell which values are allowed. Null if there is no argument.</summary>
    internal ICustomAttributeProvider? ValueAttributes => _member?.Info ?? (ICustomAttributeProvider?)Parameters.FirstOrDefault();

    /// <summary>Calls the method, or sets the member.</summary>
    /// <param name="hasValue">Whether to pass <paramref name="value"/>. Otherwise the method's own default is used. Always true for a member.</param>
    internal void Call(object target, bool hasValue, object? value)
    {
        if (_member != null)
        {
            _member.Set(target, value);
            return;
        }

        _invoker ??= MethodInvoker.Create(_method!);
        if (_defaults.Length == 0)
        {
            _invoker.Invoke(target);
            return;
        }

        object?[] values = [.. _defaults];
        if (hasValue)
            values[0] = value;
        _invoker.Invoke(target, values.AsSpan());
    }
}
