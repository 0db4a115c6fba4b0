using System.Numerics;
using Engine;
using SkiaSharp;

namespace Quor_Common;

/// <summary>A hidden-object game: a picture full of things, some of which the player has to find. A thing that is found flies into its slot.</summary>
public sealed partial class HiddenGameManager : LevelPart
{
    private const float FlightSeconds = 0.5f;
    private const float CheckSeconds = 1.1f; // A found thing flies twice: to the middle, and from there to its slot. By then it has arrived.
    private static readonly Vector2 _showPosition = new(0, 1);

    /// <summary>Id of the hidden-object game, counted from 1 in each level.</summary>
    [Id]
    public int HiddenGameUniqueID = -1;

    public List<HiddenGameObjects> HiddenGameObjects = [];

    // How many things were found, and how many there are to find.
    public int CurrentCount;
    public int MaxCount = 12;

    /// <summary>Flag that is saved when all things are found; empty to save none.</summary>
    [Flag(FlagUse.Written)]
    public string HiddenGameCompletedSaveString = "";

    /// <summary>Whether the things are looked for in groups, one group after the other.</summary>
    public bool HasSplits;

    /// <summary>Index in <see cref="HiddenGameSplits"/> of the group of things that the player has to find now.</summary>
    public int CurrentSplit;

    /// <summary>The groups of things, in the order in which they are looked for. Only used if <see cref="HasSplits"/> is set.</summary>
    public List<HiddenGameSplits> HiddenGameSplits = [];

    internal bool IsAllFound => CurrentCount >= MaxCount
        || (HiddenGameCompletedSaveString != "" && SaveManager.LevelData.customSave.Contains(HiddenGameCompletedSaveString));

    /// <summary>
    /// Counts a thing as found, and lets it fly into its slot. Called when the player taps a thing of the group that is looked for now. The scene has to save a
    /// flag for it.
    /// </summary>
    /// <param name="index">Which thing of that group, from 0.</param>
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
        StartCurrentGroup();
    }

    public void CheckAllHiddenGameObjectCollected()
    {
        if (!IsAllFound)
            return;
        if (!string.IsNullOrEmpty(HiddenGameCompletedSaveString))
            BaseLevelManager.AddCustomStringToSaveData(HiddenGameCompletedSaveString);
        OnAllObjectCollected();
    }

    /// <summary>Restores a thing that was found at an earlier visit. Groups have to be restored in their order.</summary>
    /// <param name="index">Which thing of its group, from 0.</param>
    /// <param name="splitIndex">Which group, from 0.</param>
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

    // Runs before the level's script restores what was found.
    protected override void Created()
    {
        foreach (HiddenGameObjects thing in HiddenGameObjects)
        {
            Button? button = thing.HiddenGameObject?.Get<Button>();
            button?.Sound = null; // A found thing has a sound of its own.
            button?.MustBeFound = true;
        }

        if (!HasSplits)
            return;
        HiddenGameObjects.ForEach(static thing => thing.SetWanted(false));
        StartCurrentGroup();
    }

    /// <summary>Lets a thing fly into its slot, and counts it as found.</summary>
    /// <returns>False if it was found before, or isn't looked for yet.</returns>
    private bool Collect(HiddenGameObjects found)
    {
        if (found.HiddenGameObject is not { } thing || thing.Get<Button>() is { Interactable: false })
            return false;
        found.SetTouchable(false);
        foreach (Area area in thing.FindAll<Area>()) // A found thing that flies to its slot mustn't take touches on the things below it.
            area.Touch = false;
        thing.SetParent(HiddenGameCanvas ?? thing.Parent); // Otherwise, the thing would fly behind the row of slots.
        thing.Index = int.MaxValue; // In front of everything else.
        thing.ScaleTo(thing.Scale.X * 1.5f, FlightSeconds);
        thing.MoveToWorld(_showPosition, FlightSeconds, Ease.InQuad).Then(() =>
            thing.MoveToWorld(found.SlotGameObject?.WorldPosition ?? _showPosition, FlightSeconds, Ease.InQuad).Then(found.PutIntoSlot));

        CurrentCount++;
        AudioManager?.StartPlayingAudio(1);
        HideHintGameObject();
        CancelCalls(CheckAllHiddenGameObjectCollected); // The check for the thing found before would end the game while this one still flies.
        Later(CheckSeconds, CheckAllHiddenGameObjectCollected);
        return true;
    }

    private void StartCurrentGroup()
    {
        if (!HasSplits || HiddenGameSplits.ElementAtOrDefault(CurrentSplit) is not { } split)
            return;
        foreach (HiddenGameObjects thing in ThingsOf(split))
            thing.SetWanted(true);
    }

    private IEnumerable<HiddenGameObjects> ThingsOf(HiddenGameSplits split) =>
        split.HiddenGameObjectIndex.Select(index => HiddenGameObjects.ElementAtOrDefault(index)).OfType<HiddenGameObjects>();

    private HiddenGameObjects? Find(HiddenGameSplits split, int place) =>
        place >= 0 && place < split.HiddenGameObjectIndex.Count ? HiddenGameObjects.ElementAtOrDefault(split.HiddenGameObjectIndex[place]) : null;
}

/// <summary>A thing that the player has to find in a hidden-object game.</summary>
public sealed class HiddenGameObjects
{
    /// <summary>The thing in the picture, which is a button.</summary>
    public Node? HiddenGameObject;

    // In the slot: the picture of the found thing, and the shadow that shows what to look for.
    public Node? SlotGameObject;
    public Node? AlphaSlotObject;

    internal void SetWanted(bool isWanted)
    {
        SetTouchable(isWanted);
        AlphaSlotObject?.IsOn = isWanted;
    }

    /// <summary>Sets whether the thing can be tapped. It looks the same either way, or everybody would see which things are to be found.</summary>
    internal void SetTouchable(bool canTouch)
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

/// <summary>A group of things that the player has to find at the same time, in a hidden-object game with several groups.</summary>
public sealed class HiddenGameSplits
{
    /// <summary>The things of the group, as indices in <see cref="HiddenGameManager.HiddenGameObjects"/>.</summary>
    public List<int> HiddenGameObjectIndex = [];

    /// <summary>How many things of the group were found.</summary>
    public int collectCount;

    internal bool IsDone => collectCount >= HiddenGameObjectIndex.Count;
}
