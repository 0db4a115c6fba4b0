namespace Engine;

/// <summary>Marks a record that may be written to a saved game: its public fields are the keys, in the order of the source.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class SavableAttribute : Attribute;

/// <summary>
/// For an array of records whose fields stand among the keys of the record that owns it, each behind a name and its number:
/// <c>Room1Lamps, Room1Doors, Room2Lamps …</c> The owner's constructor fills the array.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NumberedKeysAttribute(string name, int count) : Attribute
{
    public string Name { get; } = name;
    public int Count { get; } = count;
}
