using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>Gives the hints of a hidden-object game (<see cref="HiddenGameManager"/>). Each hint marks one thing that still has to be found.</summary>
public sealed partial class BaseHiddenGameHintManager : LevelPart
{
    private const float ViewMargin = 0.2f;

    /// <summary>The hidden-object game to which the hints belong. If the scene sets none, it is the one on the same object.</summary>
    public HiddenGameManager? HiddenGameManager;

    /// <summary>The hints, in the order in which they are given.</summary>
    public List<HintClueObjects> HintClueObjects = [];
    public Button? HintButton;

    /// <summary>Marks the thing that a hint points at.</summary>
    public Node? HintGameObject;

    /// <summary>Hand that glides from a thing to where the player has to drag it.</summary>
    public Node? HandGameObject;

    /// <summary>The points to which <see cref="HandGameObject"/> can glide. A hint's <see cref="HintClueObjects.DirectCollectID"/> is an index here.</summary>
    public Node[] FinalPos = [];

    public float HandGlideDuration { get; set; } = 1;
    public bool IsShowingHint { get; set; }

    /// <summary>Id of the hint that was asked for last; 0 before the first.</summary>
    public int HintIndex { get; set; }

    private Routine? _glide;
    private Node? _marked; // The marker follows it, because the player can drag the zoomed picture.

    public void OnClickHintButton()
    {
        if (IsShowingHint)
        {
            HideHintGameObject();
            IsShowingHint = false;
        }

        ShowHint();
    }

    public void ShowHint()
    {
        if (GetCurrentHintInOrder() is { } next)
            ShowPopUpHint(next);
    }

    /// <summary>
    /// The first hint whose thing can be found now; null if there is none. No hint is sold for things that were found, or aren't looked for yet.
    /// </summary>
    public HintClueObjects? GetCurrentHintInOrder() =>
        HintClueObjects.Find(hint => !hint.IsCompleted && hint.Button is { Interactable: true, Node.IsOn: true });

    /// <summary>Shows a hint if it is free or was paid for; otherwise sells it first. If its thing was found meanwhile, goes on with the next hint.</summary>
    public void ShowPopUpHint(HintClueObjects nextHintClue)
    {
        if (nextHintClue.IsCompleted)
        {
            OnClickHintButton();
            return;
        }

        HintIndex = nextHintClue.UniqueID;
        if (nextHintClue.IsFreeHint || nextHintClue.IsShown)
            OnHint();
        else
            BaseLevelManager.MainContainerLevelManager?.OnClickHiddenGameHintButton(HiddenGameManager?.HiddenGameUniqueID ?? -1);
    }

    /// <summary>Shows the hint with the id <see cref="HintIndex"/>. Called when it was paid for or costs nothing.</summary>
    public void OnHint()
    {
        if (GetHintClueObject(HintIndex) is not { } hint)
            return;
        IsShowingHint = true;
        if (!hint.IsShown)
        {
            hint.IsShown = true; // Showing it again costs nothing.
            AddShownHints(hint.UniqueID);
            BaseLevelManager.MainContainerLevelManager?.OnUIUpdate();
        }

        if (hint.HintType == HintType.Custom || (hint.Button != null && !CheckIfInsideViewport(ToViewport(hint.Button.Node.WorldPosition))))
            HiddenGameManager?.RevertQuorScrollRectScale();
        if (hint.HintType == HintType.DirectCollect)
            OnShowHintTypeDirectCollect(hint);
        else if (hint.HintType == HintType.Custom)
            OnShowHintTypeCustom(hint);
    }

    public HintClueObjects? GetHintClueObject(int index) => HintClueObjects.Find(hint => hint.UniqueID == index);

    /// <summary>Whether a point is well within the screen, not near an edge.</summary>
    /// <param name="point">Position in parts of the screen's size: 0.5,0.5 is its middle.</param>
    public bool CheckIfInsideViewport(Vector2 point) =>
        point.X > ViewMargin && point.X < 1 - ViewMargin && point.Y > ViewMargin && point.Y < 1 - ViewMargin;

    public void OnShowHintTypeDirectCollect(HintClueObjects currentHint)
    {
        if (currentHint.Button == null)
            return;
        DisplayHintAt(currentHint.Button.Node.WorldPosition);
        _marked = currentHint.Button.Node;
    }

    public void OnShowHintTypeCustom(HintClueObjects currentHint) => DisplayHandHint(currentHint);

    public void DisplayHintAt(Vector2 place)
    {
        _marked = null;
        ShowHintGameObject();
        BaseHintManager.PlacePointer(HintGameObject, place);
    }

    public void DisplayHandHint(HintClueObjects currentHint)
    {
        if (currentHint.Button == null || FinalPos.ElementAtOrDefault(currentHint.DirectCollectID) is not { } end)
            return;
        _glide?.Stop();
        _glide = Run(MoveCursorObject(currentHint.Button.Node.WorldPosition, end.WorldPosition));
    }

    /// <summary>Lets the hand glide between two points of the world, twice, and then hides it and the marker.</summary>
    /// <returns>The routine that does this. The caller has to run it.</returns>
    public IEnumerator<Wait?> MoveCursorObject(Vector2 start, Vector2 end)
    {
        ShowHandGameObject();
        for (int round = 0; round < 2; round++)
        {
            for (float time = 0; time < HandGlideDuration; time += Time.Delta)
            {
                HandGameObject?.WorldPosition = Vector2.Lerp(start, end, time / HandGlideDuration);
                yield return null;
            }

            yield return Wait.Seconds(0.01f);
        }

        HideHandGameObject();
        HideHintGameObject();
    }

    /// <summary>
    /// Called when the player taps the thing of a hint, whether the hint was shown or not. Hides the marker; if the hint is marked as
    /// <see cref="HintClueObjects.IsLast"/>, completes it.
    /// </summary>
    public void OnHintObjectClicked(HintClueObjects hintClueObject)
    {
        HideHintGameObject();
        if (!hintClueObject.IsLast)
            return;
        foreach (int id in hintClueObject.Completes)
            GetHintClueObject(id)?.IsCompleted = true;
        BaseLevelManager.MainContainerLevelManager?.OnUIUpdate();
    }

    public void ShowHintGameObject() => HintGameObject?.Show();

    public void HideHintGameObject()
    {
        _marked = null;
        HintGameObject?.Hide();
    }

    public void ShowHandGameObject() => HandGameObject?.Show();

    public void HideHandGameObject() => HandGameObject?.Hide();

    /// <summary>Saves that a hint was shown, so that it costs nothing at later visits. Forgotten when the level ends or is reset.</summary>
    public void AddShownHints(int hintID)
    {
        string name = BaseLevelManager.CurrentLevelName;
        JSONHiddenGameHintData level =
            SaveManager.LevelHiddenGameHintData.JSONShownHint.GetOrAdd(entry => entry.key == name, () => new JSONHiddenGameHintData { key = name });
        level.listValues.GetOrAddValues(HiddenGameManager?.HiddenGameUniqueID ?? -1).Add(hintID);
        SaveManager.SaveHiddenGameHintData(BaseLevelManager.GetFolderName());
    }

    protected override void Created()
    {
        HiddenGameManager ??= Node.Get<HiddenGameManager>();
        SaveManager.LoadHiddenGameHintData(BaseLevelManager.GetFolderName());
        IEnumerable<int> shown = SaveManager.LevelHiddenGameHintData.JSONShownHint
            .Where(level => level.key == BaseLevelManager.CurrentLevelName)
            .SelectMany(level => level.listValues)
            .Where(scene => scene.key == HiddenGameManager?.HiddenGameUniqueID)
            .SelectMany(scene => scene.values);
        foreach (int id in shown)
            GetHintClueObject(id)?.IsShown = true;
    }

    protected override void Started()
    {
        HintButton?.OnClick.Add(() =>
        {
            PlayClick();
            OnClickHintButton();
        });
        foreach (HintClueObjects hint in HintClueObjects)
            hint.Button?.OnClick.Add(() => OnHintObjectClicked(hint));
    }

    protected override void EachFrameLate()
    {
        if (_marked != null)
            BaseHintManager.PlacePointer(HintGameObject, _marked.WorldPosition);
    }

    /// <summary>Hides the <see cref="HandGameObject"/>, because its movement stops when this component is hidden.</summary>
    protected override void Disabled() => HideHandGameObject();

    private Vector2 ToViewport(Vector2 place)
    {
        Vector2 canvas = App.Screen.ToCanvas((place - Node.Scene!.ViewCentre) * Node.Scene.ViewZoom) / App.Screen.Size;
        return canvas with { Y = 1 - canvas.Y };
    }
}
