using Engine;

namespace Quor_Common;

/// <summary>How far the player has come in one level. The fields are the keys of its file.</summary>
[Savable]
public sealed class LevelData
{
    public string currentLevelName = "";
    public int currentBGIndex;
    public int currentObjectCount; // Steps counted by the progress bar.
    public int currentTaskIndex;
    public float currentLevelProgress; // Percent.
    public bool isStartTextShown;
    public bool isEndTextShown;
    public List<int> completedAnimationsID = [];
    public List<int> completedTaskIndex = [];
    public List<int> addZoomShotClick = [];
    public List<int> removeZoomShotClick = [];
    public List<string> customSave = []; // What the level's own script remembers.
    public List<int> completedHints = [];
    public List<int> graffitiCollected = [];

    // Hints that take each other's place.
    public List<JSONIntKeyJSONListValue> JSONIntHintInterChangeID = [];
    public List<JSONIntKeyListValue> JSONIntKeyIntValuesSolvingHintInterChange = [];
    public List<JSONIntKeyListValue> JSONIntKeyIntValueHintInterChange = [];

    public List<JSONIntKeyListValue> JSONCompletedAnimationTypesID = []; // Animation, and its steps that are done.
    public List<JSONIntKeyListValue> JSONZoomClickEnable = []; // Close-up, and those that it opened up.
    public List<JSONIntKeyListValue> JSONInnerClickEnable = []; // The same for panels.
    public List<int> JSONNewHintShown = [];
    public List<JSONIntKeyListValue> JSONCollectedInventoryID = []; // Kind of thing, and the pieces collected.
    public List<JSONIntKeyJSONListValue> JSONCollectableObjectLifeTime = []; // Kind, piece, and how often it can still be used.
    public List<JSONIntKeyListValue> JSONUnfinishedAnimationTypesID = []; // Animation, and its steps that were still playing.
    public List<string> finishedPuzzles = []; // Flags of those whose consequences have come.
}

[Savable]
public sealed class JSONIntKeyListValue
{
    public int key;
    public List<int> values = [];
}

[Savable]
public sealed class JSONIntKeyIntValue
{
    public int key;
    public int value;
}

[Savable]
public sealed class JSONIntKeyJSONListValue
{
    public int key;
    public List<JSONIntKeyIntValue> listValues = [];
}
