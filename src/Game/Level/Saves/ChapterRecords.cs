using Engine;

namespace Quor_Common;

// What is kept for all levels of a chapter in one file each. An entry's key is the level's name.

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

/// <summary>Hints that were paid for and may be seen again.</summary>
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

/// <summary>Levels whose spot-the-difference page is done.</summary>
[Savable]
public sealed class LevelSpotDifference
{
    public List<string> JSONSpotDifference = [];
}

[Savable]
public sealed class LevelHiddenGameHintData
{
    public List<JSONHiddenGameHintData> JSONShownHint = [];
}

[Savable]
public sealed class JSONHiddenGameHintData
{
    public string key = "";
    public List<JSONIntKeyListValue> listValues = []; // Hidden-object scene, and the hints shown there.
}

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

/// <summary>The state of one mini-game; it has a file of its own.</summary>
[Savable]
public sealed class EarnedCoinsPuzzleManagerData
{
    public string currentPuzzleName = "";
    public int currentPuzzleState;
    public List<string> customSave = [];
}
