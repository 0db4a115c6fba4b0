namespace Engine;

/// <summary>Marks a type of record that can be kept in a saved game. <see cref="RecordJson"/> saves its public fields under their names.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class SavableAttribute : Attribute;

/// <summary>
/// Writes an array of records not as a list, but as keys of the record that owns it. Each key is made of a name, the item's number and its field:
/// <c>Room1Lamps, Room1Doors, Room2Lamps …</c> The owner's constructor must fill the array.
/// </summary>
/// <param name="name">Beginning of all keys: <c>Room</c> in this example.</param>
/// <param name="count">How many items are saved. The first one has the number 1.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NumberedKeysAttribute(string name, int count) : Attribute
{
    public string Name { get; } = name;
    public int Count { get; } = count;
}
