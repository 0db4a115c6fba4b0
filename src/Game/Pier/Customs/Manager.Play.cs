// What ISolvableGame asks for, and the leaflets that explain new pieces.
using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.EyesBlade;

public sealed partial class Manager : ISolvableGame
{
    private const double MaxPushSeconds = 1;
    private const float LeafletOpeningSeconds = 0.4f;
    private const float LeafletDelaySeconds = 0.6f; // The player sees the level first.

    /// <summary>Leaflets that each explain a kind of piece in Held at Customs, in the order in which the levels introduce them.</summary>
    public List<Node> HowToPlayObjects = [];
    public Node? HintCanvas; // The page on which all leaflets lie.
    public Node? HintClose; // The button that closes that page.

    private static readonly int[] _leafletLevels = [0, 4, 8, 9, 11, 13, 16, 20, 32]; // Index of the level at whose start each leaflet opens.

    private bool _isLeafletOpen;

    public int Level => levelIndex + 1;

    public int LevelCount => boxMatrixDatas.Length;

    public bool IsReady =>
        HasLeaflet || (canPlay && !isWin && movingObjects == 0 && TotalBoxes.Count > 0 && Schedule.IsIdle && Schedule.SecondsToRepeating > MaxPushSeconds);

    /// <summary>Whether a leaflet that explains a piece is open, and has been for long enough that a touch can close it.</summary>
    private bool HasLeaflet => _isLeafletOpen && HintCanvas is { IsOn: true };

    public void OpenLevel(int level)
    {
        StopRoutines();
        CancelCalls();
        HintCanvas?.Hide();
        levelIndex = level - 1;
        LoadLevel();
    }

    public IEnumerable<SolutionTouch> Solve()
    {
        if (HasLeaflet)
            yield return SolutionTouch.Tap(HintClose!);
        string solution = Levels.ElementAtOrDefault(levelIndex)?.Solution ?? ""; // For levels that players have built, no solution is known.
        foreach (YardPush push in YardPush.Read(solution))
        {
            if (getBox(push.Row, push.Column) is not { Node: var thing })
                yield break; // The board isn't as the solution expects it.
            yield return SolutionTouch.Drag(thing, thing.WorldPosition + (new Vector2(push.Right, -push.Down) * (thresholdDistance + 0.1f)));
        }
    }

    /// <summary>
    /// If the level introduces a new kind of piece, opens the leaflet that explains it. Until that is closed, the player can't push anything.
    /// </summary>
    private void ShowNewLeaflet()
    {
        int leaflet = Array.IndexOf(_leafletLevels, levelIndex);
        if (leaflet < 0 || leaflet >= HowToPlayObjects.Count)
            return;
        canPlay = _isLeafletOpen = false;
        Run(ShowNewLeaflet(HowToPlayObjects[leaflet]));
    }

    private IEnumerator<Wait?> ShowNewLeaflet(Node leaflet)
    {
        yield return Wait.Until(() => Scenes.Find<EarnCoinManager>() is not { HasWon: true }); // The win panel of the last level is still open.
        yield return Wait.Seconds(LeafletDelaySeconds);
        foreach (Node other in HowToPlayObjects)
            other.IsOn = other == leaflet;
        HintCanvas?.Show();
        yield return Wait.RealSeconds(LeafletOpeningSeconds);
        _isLeafletOpen = true;
    }
}
