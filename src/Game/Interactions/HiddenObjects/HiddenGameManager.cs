using System.Numerics;
using Engine;
using SkiaSharp;

namespace Quor_Common;

/// <summary>A picture full of things, some of which are to be found. What is found flies into its slot. Its window is in HiddenGameManager.Window.cs.</summary>
public sealed partial class HiddenGameManager : LevelPart
{
    private const float FlightSeconds = 0.5f;
    private const float CheckSeconds = 1.1f; // When both flights are over.
    private static readonly Vector2 _showPlace = new(0, 1);

    /// <summary>Counted from 1 in each level.</summary>
    [Id] public int HiddenGameUniqueID = -1;

    public List<HiddenGameObjects> HiddenGameObjects = [];

    /// <summary>How many are found, and how many there are to find.</summary>
    public int CurrentCount;
    public int MaxCount = 12;

    /// <summary>Remembers that all are found.</summary>
    [Flag(FlagUse.Written)] public string HiddenGameCompletedSaveString = "";

    /// <summary>Things are looked for in groups, one after the other.</summary>
    public bool HasSplits;
    public int CurrentSplit;
    public List<HiddenGameSplits> HiddenGameSplits = [];

    internal bool IsAllFound => CurrentCount >= MaxCount
        || (HiddenGameCompletedSaveString != "" && SaveManager.LevelData.customSave.Contains(HiddenGameCompletedSaveString));

    /// <param name="index">Its place in the group that is looked for now.</param>
    public void OnHiddenObjectSplitCollected(int index)
    {
        if (HiddenGameSplits.ElementAtOrDefault(CurrentSplit) is not { } split || Find(split, index) is not { } found || !Collect(found))
            return;
        split.collectCount++;
        if (split.IsDone)
            Later(CheckSeconds, OnCurrentSplitCompleted);
    }

    public void OnCurrentSplitCompleted()
    {
        if (HiddenGameSplits.ElementAtOrDefault(CurrentSplit) is not { IsDone: true } done)
            return;
        foreach (HiddenGameObjects found in ThingsOf(done))
            found.AlphaSlotObject?.Hide();
        CurrentSplit++;
        LookForSplit();
    }

    public void CheckAllHiddenGameObjectCollected()
    {
        if (!IsAllFound)
            return;
        if (!string.IsNullOrEmpty(HiddenGameCompletedSaveString))
            BaseLevelManager.AddCustomStringToSaveData(HiddenGameCompletedSaveString);
        OnAllObjectCollected();
    }

    /// <summary>The same for groups: those of the first come first.</summary>
    public void LoadOnSplitObjectCollected(int index, int splitIndex)
    {
        if (HiddenGameSplits.ElementAtOrDefault(splitIndex) is not { } split || Find(split, index) is not { } found)
            return;
        found.PutIntoSlot();
        CurrentCount++;
        split.collectCount++;
        if (split.IsDone)
            OnCurrentSplitCompleted();
    }

    /// <summary>Before the level's script brings back what was found.</summary>
    protected override void Created()
    {
        if (!HasSplits)
            return;
        HiddenGameObjects.ForEach(static thing => thing.LookFor(false));
        LookForSplit();
    }

    /// <returns>False if it was found before.</returns>
    private bool Collect(HiddenGameObjects found)
    {
        if (found.HiddenGameObject is not { } thing || thing.Get<Button>() is { Interactable: false })
            return false;
        found.LetTouch(false);
        thing.Get<Area>()?.Touch = false; // It flies over others that are touched meanwhile.
        thing.Index = int.MaxValue; // In front of everything else.
        thing.ScaleTo(thing.Scale.X * 1.5f, FlightSeconds);
        thing.MoveToWorld(_showPlace, FlightSeconds, Ease.InQuad).Then(() =>
            thing.MoveToWorld(found.SlotGameObject?.WorldPosition ?? _showPlace, FlightSeconds, Ease.InQuad).Then(found.PutIntoSlot));

        CurrentCount++;
        AudioManager?.StartPlayingAudio(1);
        HideHintGameObject();
        Later(CheckSeconds, CheckAllHiddenGameObjectCollected);
        return true;
    }

    private void LookForSplit()
    {
        if (!HasSplits || HiddenGameSplits.ElementAtOrDefault(CurrentSplit) is not { } split)
            return;
        foreach (HiddenGameObjects thing in ThingsOf(split))
            thing.LookFor(true);
    }

    private IEnumerable<HiddenGameObjects> ThingsOf(HiddenGameSplits split) =>
        split.HiddenGameObjectIndex.Select(index => HiddenGameObjects.ElementAtOrDefault(index)).OfType<HiddenGameObjects>();

    private HiddenGameObjects? Find(HiddenGameSplits split, int place) =>
        (uint)place < (uint)split.HiddenGameObjectIndex.Count ? HiddenGameObjects.ElementAtOrDefault(split.HiddenGameObjectIndex[place]) : null;
}

/// <summary>One thing to find.</summary>
public sealed class HiddenGameObjects
{
    /// <summary>Where it lies; a button.</summary>
    public Node? HiddenGameObject;

    /// <summary>Its picture in the slot, and its shadow there while it is missing.</summary>
    public Node? SlotGameObject;
    public Node? AlphaSlotObject;

    internal void LookFor(bool isWanted)
    {
        LetTouch(isWanted);
        AlphaSlotObject?.IsOn = isWanted;
    }

    /// <summary>It looks the same either way, or everybody would see which things are wanted.</summary>
    internal void LetTouch(bool canTouch)
    {
        if (HiddenGameObject?.Get<Button>() is not { } button)
            return;
        button.DisabledColour = SKColors.White;
        button.Interactable = canTouch;
    }

    internal void PutIntoSlot()
    {
        HiddenGameObject?.Hide();
        SlotGameObject?.Show();
    }
}

/// <summary>Things that are looked for together.</summary>
public sealed class HiddenGameSplits
{
    public List<int> HiddenGameObjectIndex = [];
    public int collectCount;

    internal bool IsDone => collectCount >= HiddenGameObjectIndex.Count;
}
