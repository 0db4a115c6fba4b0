namespace Quor_Common;

/// <summary>
/// A level's script calls records by the constants of such a class, its scene by their names: <c>Thing.WinchHandle</c> is the thing called winch-handle.
/// The numbers are what players' records hold. The checker compares them with the scene.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class IdsOfAttribute(Type type) : Attribute
{
    public Type Type { get; } = type;

    /// <summary>The constant for a name in a scene.</summary>
    public static string ConstantFor(string name) =>
        string.Concat(name.Split([' ', '-', '_', '\''], StringSplitOptions.RemoveEmptyEntries).Select(word => char.ToUpperInvariant(word[0]) + word[1..]));
}
