using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>The hints of a hidden-object scene: the first that is open is given, and marks its thing.</summary>
public sealed partial class BaseHiddenGameHintManager : LevelPart
{
    private const float EdgeOfView = 0.2f;

    /// <summary>The one on the same object, unless the scene names another.</summary>
    public HiddenGameManager? HiddenGameManager;

    /// <summary>In the order in which they are given.</summary>
    public List<HintClueObjects> HintClueObjects = [];
    public Button? HintButton;

    /// <summary>The marker.</summary>
    public Node? HintGameObject;
    public Node? HandGameObject;

    /// <summary>Where the hand may lead to.</summary>
    public Node[] FinalPos = [];

    public float HandGlideDuration { get; set; } = 1;
    public bool IsShowingHint { get; set; }

    /// <summary>The hint that is asked for, or shown.</summary>
    public int HintIndex { get; set; }

    private Routine? _glide;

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

    /// <summary>Nobody pays to be shown what was found already, or isn't looked for yet.</summary>
    public HintClueObjects? GetCurrentHintInOrder() =>
        HintClueObjects.Find(hint => !hint.IsCompleted && hint.Button is { Interactable: true, Node.IsOn: true });

    /// <summary>Gives the hint if it is free, or has it paid for first.</summary>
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

    /// <summary>Shows the hint that was granted.</summary>
    public void OnHint()
    {
        if (GetHintClueObject(HintIndex) is not { } hint)
            return;
        IsShowingHint = true;
        if (!hint.IsShown)
        {
            hint.IsShown = true; // Until it is done, it can be seen again for nothing.
            AddShownHints(hint.UniqueID);
            BaseLevelManager.MainContainerLevelManager?.OnUIUpdate();
        }

        if (hint.HintType == HintType.Custom || (hint.Button != null && !CheckIfInsideViewport(ViewOf(hint.Button.Node.WorldPosition))))
            HiddenGameManager?.RevertQuorScrollRectScale();
        if (hint.HintType == HintType.DirectCollect)
            OnShowHintTypeDirectCollect(hint);
        else if (hint.HintType == HintType.Custom)
            OnShowHintTypeCustom(hint);
    }

    public HintClueObjects? GetHintClueObject(int index) => HintClueObjects.Find(hint => hint.UniqueID == index);

    /// <param name="point">0 to 1 across the screen.</param>
    public bool CheckIfInsideViewport(Vector2 point) =>
        point.X > EdgeOfView && point.X < 1 - EdgeOfView && point.Y > EdgeOfView && point.Y < 1 - EdgeOfView;

    public void OnShowHintTypeDirectCollect(HintClueObjects currentHint)
    {
        if (currentHint.Button != null)
            DisplayHintAt(currentHint.Button.Node.WorldPosition);
    }

    public void OnShowHintTypeCustom(HintClueObjects currentHint) => DisplayHandHint(currentHint);

    public void DisplayHintAt(Vector2 place)
    {
        ShowHintGameObject();
        HintGameObject?.WorldPosition = place;
    }

    public void DisplayHandHint(HintClueObjects currentHint)
    {
        if (currentHint.Button == null || FinalPos.ElementAtOrDefault(currentHint.DirectCollectID) is not { } end)
            return;
        _glide?.Stop();
        _glide = Run(MoveCursorObject(currentHint.Button.Node.WorldPosition, end.WorldPosition));
    }

    /// <summary>The hand shows the way twice.</summary>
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

    /// <summary>The thing was tapped, whether a hint had marked it or not.</summary>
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

    public void HideHintGameObject() => HintGameObject?.Hide();

    public void ShowHandGameObject() => HandGameObject?.Show();

    public void HideHandGameObject() => HandGameObject?.Hide();

    /// <summary>Keeps that a hint was shown.</summary>
    public void AddShownHints(int hintID)
    {
        List<JSONHiddenGameHintData> shown = SaveManager.LevelHiddenGameHintData.JSONShownHint;
        JSONHiddenGameHintData? level = shown.Find(entry => entry.key == BaseLevelManager.CurrentLevelName);
        if (level == null)
            shown.Add(level = new JSONHiddenGameHintData { key = BaseLevelManager.CurrentLevelName });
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

    /// <summary>A hidden hand must not stay where its way was cut off.</summary>
    protected override void Disabled() => HideHandGameObject();

    private Vector2 ViewOf(Vector2 place)
    {
        Vector2 canvas = App.Screen.ToCanvas((place - Node.Scene!.ViewCentre) * Node.Scene.ViewZoom) / App.Screen.Size;
        return canvas with { Y = 1 - canvas.Y };
    }
}
