using Engine;

namespace Quor_Common;

/// <summary>Saved progress in one level, emptied when that ends or is restarted. The names of the fields are the keys in its file.</summary>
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
    public List<int> addZoomShotClick = []; // Close-ups that an event of the scene has allowed to be opened.
    public List<int> removeZoomShotClick = []; // Close-ups that an event of the scene has locked.
    public List<string> customSave = []; // Flags of the level's script, puzzles and dialogues.
    public List<int> completedHints = [];
    public List<int> graffitiCollected = [];

    public List<JSONIntKeyJSONListValue> JSONIntHintInterChangeID = []; // Nothing reads it.
    public List<JSONIntKeyListValue> JSONIntKeyIntValuesSolvingHintInterChange = []; // Key: hint to a puzzle; values: the puzzle's hints that were given.

    // Key: index of an explanation in BaseHintManager.dynamicOrderList; values: 0 if it was shown, and 1 if its object was pointed at, too.
    public List<JSONIntKeyListValue> JSONIntKeyIntValueHintInterChange = [];

    public List<JSONIntKeyListValue> JSONCompletedAnimationTypesID = []; // Key: animation; values: its steps that are done.
    public List<JSONIntKeyListValue> JSONZoomClickEnable = []; // Key: close-up whose clue was seen; values: close-ups that can be opened since then.
    public List<JSONIntKeyListValue> JSONInnerClickEnable = []; // The same for panels.
    public List<int> JSONNewHintShown = []; // Hints to close-ups that the player has opened.
    public List<JSONIntKeyListValue> JSONCollectedInventoryID = []; // Key: kind of thing; values: its pieces that were collected.
    public List<JSONIntKeyJSONListValue> JSONCollectableObjectLifeTime = []; // Key: kind of thing; values: piece, and how often it can still be used.
    public List<JSONIntKeyListValue> JSONUnfinishedAnimationTypesID = []; // Key: animation; values: its steps that were still playing.
    public List<string> finishedPuzzles = []; // Flags of solved puzzles whose consequences in the level have been shown.
    public bool isTaskNew; // Whether the phone still has to show the current task.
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
