using Engine;

namespace Quor_Common;

// Saved records with entries for all levels of a chapter, one file each. The key of an entry is the level's name.

[Savable]
public sealed class LevelTimerData
{
    public List<JSONLevelTimer> JSONLevelTimer = [];
}

[Savable]
public sealed class JSONLevelTimer
{
    public string key = "";
    public float value; // Seconds played.
}

/// <summary>
/// Ids of the hints that were shown, whether they were paid for or not, with one entry for each level of a chapter. The player can see them again for free,
/// until the level is completed, skipped or reset.
/// </summary>
[Savable]
public sealed class LevelHintData
{
    public List<JSONHint> JSONShownHint = [];
}

[Savable]
public sealed class JSONHint
{
    public string key = "";
    public List<int> values = [];
}

/// <summary>Names of the levels, such as "Level717", whose spot-the-difference game was won. It can't be played again there.</summary>
[Savable]
public sealed class LevelSpotDifference
{
    public List<string> JSONSpotDifference = [];
}

/// <summary>
/// Ids of the hints that were shown in hidden-object games, whether they were paid for or not, with one entry for each level of a chapter. The player can see
/// them again for free, until the level is completed, skipped or reset.
/// </summary>
[Savable]
public sealed class LevelHiddenGameHintData
{
    public List<JSONHiddenGameHintData> JSONShownHint = [];
}

[Savable]
public sealed class JSONHiddenGameHintData
{
    public string key = "";
    public List<JSONIntKeyListValue> listValues = []; // Key: id of a hidden-object game; values: the hints that were shown there.
}

/// <summary>
/// Silver coins and keys that the player has taken in levels that aren't completed. A level's entries go when it is completed; then it has no silver any more.
/// </summary>
[Savable]
public sealed class LevelSilverManagerData
{
    public List<JSONSilverManagerData> JSONCoins = [];
    public List<JSONSilverManagerData> JSONKeys = [];
}

[Savable]
public sealed class JSONSilverManagerData
{
    public string key = "";
    public List<int> values = [];
}

/// <summary>Saved progress in one of the small games outside the levels. Each has a file of its own.</summary>
[Savable]
public sealed class EarnedCoinsPuzzleManagerData
{
    public string currentPuzzleName = "";
    public int currentPuzzleState;
    public List<string> customSave = [];
}
