using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.EyesBlade;

/// <summary>What a newcomer, a film and the check of all levels ask.</summary>
public sealed partial class Manager : ISolvableGame
{
    private const double MaxPushSeconds = 1;
    private const float LeafletOpeningSeconds = 0.4f;
    private const float LeafletDelaySeconds = 0.6f; // At the new yard, before a leaflet lies over it.

    /// <summary>A leaflet for each new thing, and what they all lie in.</summary>
    public List<Node> HowToPlayObjects = [];
    public Node? HintCanvas;
    public Node? HintClose;

    private static readonly int[] _leafletLevels = [0, 4, 8, 9, 11, 13, 16, 20, 32]; // The level that needs each leaflet.

    private bool _isLeafletOpen;

    public int Level => levelIndex + 1;

    public int LevelCount => boxMatrixDatas.Length;

    public bool IsReady => HasLeaflet || (canPlay && !isWin && movingObjects == 0 && TotalBoxes.Count > 0 && Schedule.IsIdle && Schedule.SecondsToRepeating > MaxPushSeconds);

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
        string solution = Levels.ElementAtOrDefault(levelIndex)?.Solution ?? ""; // Nobody knows how a player's own yard is won.
        foreach (YardPush push in YardPush.Read(solution))
        {
            if (getBox(push.Row, push.Column) is not { Node: var thing })
                yield break; // Something went another way.
            yield return SolutionTouch.Drag(thing, thing.WorldPosition + (new Vector2(push.Right, -push.Down) * (thresholdDistance + 0.1f)));
        }
    }

    private void ShowNewLeaflet()
    {
        int leaflet = Array.IndexOf(_leafletLevels, levelIndex);
        if ((uint)leaflet >= (uint)HowToPlayObjects.Count)
            return;
        canPlay = _isLeafletOpen = false;
        Run(ShowNewLeaflet(HowToPlayObjects[leaflet]));
    }

    private IEnumerator<Wait?> ShowNewLeaflet(Node leaflet)
    {
        yield return Wait.Until(() => Scenes.Find<EarnCoinManager>() is not { HasWon: true }); // First the stars.
        yield return Wait.Seconds(LeafletDelaySeconds);
        foreach (Node other in HowToPlayObjects)
            other.IsOn = other == leaflet;
        HintCanvas?.Show();
        yield return Wait.RealSeconds(LeafletOpeningSeconds);
        _isLeafletOpen = true;
    }
}
