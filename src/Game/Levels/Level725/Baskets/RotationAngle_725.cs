using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>Six baskets on crossing wires. Each wants to hang where its own sign is painted on the wall.</summary>
public sealed class RotationAngle_725 : LevelPuzzle
{
    private const float TravelSeconds = 0.5f, RestSeconds = 0.4f;
    private const float ButtonSeconds = 0.2f, ButtonScale = 1.2f;

    public List<Changingpath> ChangingpathList = [];

    /// <summary>The places. A basket lies in the place where it hangs.</summary>
    public Node[] Movableobjects = [];

    /// <summary>For each place the basket that belongs there.</summary>
    public Node[] ChildObjects = [];

    /// <summary>Units in a second.</summary>
    public float SmoothSpeed = 5;

    public SolvingManager SolvingManager = null!;

    /// <summary>A pulley is pulled.</summary>
    public AudioManager? AudioManagerA;

    /// <summary>Baskets travel.</summary>
    public AudioManager? audioManagerB;

    /// <summary>For each place the basket that hung there in the beginning.</summary>
    public Node[] ChildAdd { get; private set; } = [];

    protected internal override PuzzleHost? Host => SolvingManager;
    protected override string SolvedFlag => "BG3_SolvingHasCompleted";
    protected override int SolvedHint => Hint.Sort;
    protected override float CompletionDelaySeconds => 0.5f;

    public void OnClicktoMove(Changingpath pulley)
    {
        if (!IsTouchable || !SolvingManager.CanShowSolvingCanvas)
            return;
        AudioManagerA?.StartPlayingAudio(0);
        audioManagerB?.StartPlayingAudio(0);
        BaseLevelManager.SetFullScreenCanvasState(true);
        Node button = pulley.ChangingpathButton.Node;
        button.ScaleTo(ButtonScale, ButtonSeconds).Then(() => button.ScaleTo(1, ButtonSeconds));

        Node from = Movableobjects[pulley.Placetomove[0]], to = Movableobjects[pulley.Placetomove[1]];
        Node first = from.Children[0], second = to.Children[0];
        Vector2[] above = [first.WorldPosition, .. pulley.Path1.Select(static point => point.WorldPosition)];
        Vector2[] below = [second.WorldPosition, .. pulley.path2.Select(static point => point.WorldPosition)];
        TrackMove(Node.Change(0, TravelSeconds * SmoothSpeed, TravelSeconds, way =>
        {
            first.WorldPosition = Along(above, way);
            second.WorldPosition = Along(below, way);
        })).Then(() =>
        {
            Hang(first, to);
            Hang(second, from);
            TrackMove(Node.Change(0, 1, RestSeconds, static _ => { })).Then(checkWin);
        });
    }

    public void checkWin()
    {
        if (Isallinthechild())
            Solve();
        BaseLevelManager.SetFullScreenCanvasState(false);
    }

    public bool Isallinthechild() => ChildObjects.Zip(Movableobjects).All(static pair => pair.First.Parent == pair.Second);

    protected override void SetInitialState()
    {
        BaseLevelManager.SetFullScreenCanvasState(false);
        for (int i = 0; i < ChildAdd.Length; i++)
            Hang(ChildAdd[i], Movableobjects[i]);
    }

    protected override void SetSolvedState()
    {
        BaseLevelManager.SetFullScreenCanvasState(false);
        for (int i = 0; i < ChildObjects.Length; i++)
            Hang(ChildObjects[i], Movableobjects[i]);
    }

    protected override void Prepare()
    {
        ChildAdd = [.. Movableobjects.Select(static place => place.Children[0])];
        foreach (Changingpath pulley in ChangingpathList)
            pulley.ChangingpathButton.OnClick.Add(() => OnClicktoMove(pulley));
    }

    /// <summary>Who looks away finds the baskets as they were.</summary>
    protected override void Disabled() => Leave();

    private static void Hang(Node basket, Node place)
    {
        basket.SetParent(place);
        basket.Position = Vector2.Zero;
    }

    /// <summary>The point of a path that lies so far from its beginning.</summary>
    private static Vector2 Along(Vector2[] path, float way)
    {
        for (int i = 1; i < path.Length; i++)
        {
            float part = Vector2.Distance(path[i - 1], path[i]);
            if (way < part)
                return Vector2.Lerp(path[i - 1], path[i], way / part);
            way -= part;
        }

        return path[^1];
    }
}
