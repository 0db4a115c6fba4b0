namespace Quor_Common;

/// <summary>
/// Marks a class of constants that hold the ids of a scene's records, so that the level's script can write <c>Thing.WinchHandle</c> for the thing that
/// the scene calls winch-handle. <c>workbench check</c> compares them with the scene. The ids must never change, because saved games contain them.
/// </summary>
/// <param name="type">Type of these records, such as <see cref="InventoryObjects"/>.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class IdsOfAttribute(Type type) : Attribute
{
    public Type Type { get; } = type;

    /// <summary>Returns the constant's name for a record's name in the scene: WinchHandle for winch-handle.</summary>
    public static string ConstantFor(string name) =>
        string.Concat(name.Split([' ', '-', '_', '\''], StringSplitOptions.RemoveEmptyEntries).Select(word => char.ToUpperInvariant(word[0]) + word[1..]));
}
