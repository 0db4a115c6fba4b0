namespace Engine;

// Attributes for members and parameters. They tell the checker of scene files what the values mean.

/// <summary>Marks the id of a record: the number or text by which others refer to it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class IdAttribute : Attribute;

/// <summary>Marks the name of a record, which scene files can write in place of its id.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class IdNameAttribute : Attribute;

/// <summary>
/// Marks a value as the id of a record or component of one of these types. In place of a number, scene files can write the record's name. Unknown ids are
/// mistakes.
/// </summary>
[AttributeUsage(Targets)]
public sealed class IdOfAttribute(params Type[] types) : Attribute
{
    internal const AttributeTargets Targets = AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter;

    public Type[] Types { get; } = types;
}

/// <summary>Marks a value as the key of a translated text.</summary>
[AttributeUsage(IdOfAttribute.Targets)]
public sealed class TextKeyAttribute : Attribute;

/// <summary>Marks a text as the name of a picture, so that unknown names are reported. Members of type <see cref="Art"/> don't need that.</summary>
[AttributeUsage(IdOfAttribute.Targets)]
public sealed class PictureNameAttribute : Attribute;

/// <summary>Marks a text as the name of a sound, so that unknown names are reported. Members of type <see cref="SoundClip"/> don't need that.</summary>
[AttributeUsage(IdOfAttribute.Targets)]
public sealed class SoundNameAttribute : Attribute;

/// <summary>Marks a text as the name of a clip or a trigger. The animator is on the same object; for a parameter, on the object that is called.</summary>
[AttributeUsage(IdOfAttribute.Targets)]
public sealed class ClipNameAttribute : Attribute;

/// <summary>Marks a text as the name of a flag, which is kept in the player's record. A flag that is tested but never written is a mistake.</summary>
/// <param name="use">Whether the game writes the flag or tests it.</param>
[AttributeUsage(IdOfAttribute.Targets)]
public sealed class FlagAttribute(FlagUse use) : Attribute
{
    public FlagUse Use { get; } = use;
}

public enum FlagUse
{
    Written,
    Tested,
}

/// <summary>
/// Tells which <see cref="SceneFiles.ILongTextReader"/> turns a long text in this member into values. Dialogues, for example, are written like plays.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ReadByAttribute(Type reader) : Attribute
{
    public Type Reader { get; } = reader;
}
