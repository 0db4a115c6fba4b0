namespace Engine;

// Notes on members and parameters, by which the checker of scene files knows what their values mean.

/// <summary>The number or text by which other records know this one.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class IdAttribute : Attribute;

/// <summary>The name by which scenes may call a record in place of its number.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class IdNameAttribute : Attribute;

/// <summary>Holds ids of one of these kinds of records or components. Scenes may write names instead. One that nothing has is a mistake.</summary>
[AttributeUsage(Targets)]
public sealed class IdOfAttribute(params Type[] types) : Attribute
{
    internal const AttributeTargets Targets = AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter;

    public Type[] Types { get; } = types;
}

/// <summary>Holds the key of a translated text.</summary>
[AttributeUsage(IdOfAttribute.Targets)]
public sealed class TextKeyAttribute : Attribute;

/// <summary>A text that names a picture; a field of type <see cref="Art"/> needs no note.</summary>
[AttributeUsage(IdOfAttribute.Targets)]
public sealed class PictureNameAttribute : Attribute;

/// <summary>A text that names a sound; a field of type <see cref="SoundClip"/> needs no note.</summary>
[AttributeUsage(IdOfAttribute.Targets)]
public sealed class SoundNameAttribute : Attribute;

/// <summary>A text that names a clip, or a trigger, of the animator on the same object; in a call, on the object that is called.</summary>
[AttributeUsage(IdOfAttribute.Targets)]
public sealed class ClipNameAttribute : Attribute;

/// <summary>A text that is remembered in the player's record. A flag that is only ever asked for is a mistake.</summary>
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

/// <summary>A long text in this member is taken apart by a reader of the game: dialogues are written as a play, boards are drawn in letters.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ReadByAttribute(Type reader) : Attribute
{
    public Type Reader { get; } = reader;
}
