using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>
/// The puzzle with six baskets that hang on five wires. The pulley on each wire swaps the two baskets at its ends. Solved when each basket hangs where its sign
/// is painted on the wall.
/// </summary>
public sealed class RotationAngle_725 : LevelPuzzle
{
    private const float TravelSeconds = 0.5f;
    private const float RestSeconds = 0.4f; // After each swap, before the next one can begin.
    private const float ButtonSeconds = 0.2f, ButtonScale = 1.2f;

    private Vector2[] _placesInRoom = []; // Where the signs in the room are in the beginning.

    /// <summary>The pulleys that swap the baskets, in any order.</summary>
    public List<Changingpath> ChangingpathList = [];

    /// <summary>The places for the baskets. The first child of each is the basket that hangs there.</summary>
    public Node[] Movableobjects = [];

    /// <summary>The basket that belongs at each place, in the order of the places in <see cref="Movableobjects"/>.</summary>
    public Node[] ChildObjects = [];

    /// <summary>
    /// The baskets' signs in the small picture of the puzzle in the room. In the beginning, they are in the order of the places in <see cref="Movableobjects"/>.
    /// </summary>
    public Node[] SignsInRoom = [];

    /// <summary>
    /// Speed of the baskets, in units of the scene's world per second. They travel for half a second, so what is left of a longer path is jumped.
    /// </summary>
    public float SmoothSpeed = 5;

    public SolvingManager SolvingManager = null!;

    /// <summary>The sound when a pulley is touched.</summary>
    public AudioManager? AudioManagerA;

    /// <summary>The sound of moving baskets.</summary>
    public AudioManager? audioManagerB;

    /// <summary>The basket that hung at each place in the beginning, in the order of the places in <see cref="Movableobjects"/>.</summary>
    public Node[] ChildAdd { get; private set; } = [];

    protected internal override PuzzleHost? Host => SolvingManager;
    protected override string SolvedFlag => "BG3_SolvingHasCompleted";
    protected override int SolvedHint => Hint.Sort;
    protected override float CompletionDelaySeconds => 0.5f;

    /// <summary>Swaps the baskets of a pulley. While others are moving, this is put off.</summary>
    public void OnClicktoMove(Changingpath pulley)
    {
        if (!AcceptsTouch(() => OnClicktoMove(pulley)) || !SolvingManager.CanShowSolvingCanvas)
            return;
        AudioManagerA?.StartPlayingAudio(0);
        audioManagerB?.StartPlayingAudio(0);
        Node button = pulley.ChangingpathButton.Node;
        button.ScaleTo(ButtonScale, ButtonSeconds).Then(() => button.ScaleTo(1, ButtonSeconds));

        Node from = Movableobjects[pulley.Placetomove[0]], to = Movableobjects[pulley.Placetomove[1]];
        Node first = from.Children[0], second = to.Children[0];
        Vector2[] firstPath = [first.WorldPosition, .. pulley.Path1.Select(static point => point.WorldPosition)];
        Vector2[] secondPath = [second.WorldPosition, .. pulley.path2.Select(static point => point.WorldPosition)];
        TrackMove(Node.Change(0, TravelSeconds * SmoothSpeed, TravelSeconds, distance =>
        {
            first.WorldPosition = PointAt(firstPath, distance);
            second.WorldPosition = PointAt(secondPath, distance);
        })).Then(() =>
        {
            Hang(first, to);
            Hang(second, from);
            TrackMove(Node.Delay(RestSeconds)).Then(checkWin);
        });
    }

    /// <summary>Solves the puzzle if all baskets hang right. Called after each swap.</summary>
    public void checkWin()
    {
        if (Isallinthechild())
            Solve();
    }

    /// <summary>Whether each basket hangs where it belongs.</summary>
    public bool Isallinthechild() => ChildObjects.Zip(Movableobjects).All(static pair => pair.First.Parent == pair.Second);

    protected override void SetInitialState()
    {
        for (int i = 0; i < ChildAdd.Length; i++)
            Hang(ChildAdd[i], Movableobjects[i]);
    }

    protected override void SetSolvedState()
    {
        for (int i = 0; i < ChildObjects.Length; i++)
            Hang(ChildObjects[i], Movableobjects[i]);
    }

    protected override void Prepare()
    {
        ChildAdd = [.. Movableobjects.Select(static place => place.Children[0])];
        _placesInRoom = [.. SignsInRoom.Select(static sign => sign.Position)];
        foreach (Changingpath pulley in ChangingpathList)
            pulley.ChangingpathButton.OnClick.Add(() => OnClicktoMove(pulley));
    }

    private void Hang(Node basket, Node place)
    {
        basket.SetParent(place);
        basket.Position = Vector2.Zero;
        SignsInRoom[Array.IndexOf(ChildAdd, basket)].Position = _placesInRoom[Array.IndexOf(Movableobjects, place)];
    }

    /// <summary>
    /// Returns the point at a distance from the beginning of a path, measured along it, in world coordinates. If the path is shorter, returns its last point.
    /// </summary>
    private static Vector2 PointAt(Vector2[] path, float distance)
    {
        for (int i = 1; i < path.Length; i++)
        {
            float part = Vector2.Distance(path[i - 1], path[i]);
            if (distance < part)
                return Vector2.Lerp(path[i - 1], path[i], distance / part);
            distance -= part;
        }

        return path[^1];
    }
}
