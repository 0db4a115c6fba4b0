using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// The puzzle in which the player draws a path over a board of fields without lifting the finger. Solved when the path has crossed the required number of
/// fields with each of four signs and then ends on the last field. After a wrong field it has to be drawn anew. This component lies on the field where the path
/// begins.
/// </summary>
public sealed class Level19Manager : LevelPuzzle, IPointerPress, IPointerDrag, IPointerRelease
{
    private const string NeutralTag = "Tile", CrossedTag = "Untagged";
    private const float PulseSeconds = 0.2f;
    private const float StepLength = 0.2f; // Distance of the points that are tested along a drag, so that a quick finger skips no field.

    public bool CanPlay = true;

    // How many fields with each sign still have to be crossed. The signs look different in each level, whatever these names say.
    public int sun;
    public int moon;
    public int mask;
    public int skul;

    /// <summary>The field on which the path has to end.</summary>
    public Node winPoint = null!;

    /// <summary>
    /// All fields. The first child of each is the light that is shown when the path has crossed it. The tags stand for the signs: Player is counted by
    /// <see cref="sun"/>, GameController by <see cref="moon"/>, Finish by <see cref="mask"/>, Respawn by <see cref="skul"/>. The first field has the tag Tile;
    /// fields without a sign, such as the last one, have the tag Untagged.
    /// </summary>
    public Node[] spriteRenderers = [];

    /// <summary>The fields of the solution in the order of the path, with the first and the last one.</summary>
    public Node[] skipAns = [];

    // Show how many fields of each sign are left: a picture for each digit, from left to right.
    public Picture[] sunCounter = [];
    public Picture[] moonCounter = [];
    public Picture[] maskCounter = [];
    public Picture[] skulCounter = [];

    /// <summary>Pictures of the digits 0 to 9. The counters show with them how many fields with each sign still have to be crossed.</summary>
    public Art[] numbers = [];

    /// <summary>Plays sounds by their index. 0: the path crosses a field; 1: the path was wrong.</summary>
    public AudioManager? audioss;

    /// <summary>The lines that show the path up to the finger. All show the same path, one over the other, such as a thread and its shadow.</summary>
    public Line[] PathLines = [];

    /// <summary>Shows the last wrong path up to the field where it failed, so that the player can see why.</summary>
    public Line? FailedPath;

    /// <summary>Shows how a path is drawn. Hidden as soon as the player begins.</summary>
    public Node? Example;

    /// <summary>Flag that is saved when the puzzle is solved; empty to save none.</summary>
    [Flag(FlagUse.Written)]
    public string SaveSting = "";

    private string[] _startTags = [];
    private int _startSun, _startMoon, _startMask, _startSkul;
    private readonly List<Node> _path = [];
    private Vector2 _finger;
    private bool _isDrawing;

    /// <summary>The field that was crossed last; null if there is none.</summary>
    public Node? previousClick { get; private set; }

    /// <summary>Whether drags are ignored until the next press, because the path has failed or reached its end.</summary>
    public bool reDrag { get; private set; } = true;

    protected override string SolvedFlag => SaveSting;

    protected internal override IEnumerable<Node> MustStayVisible =>
        [.. spriteRenderers, .. ((Picture[])[.. sunCounter, .. moonCounter, .. maskCounter, .. skulCounter]).Select(static digit => digit.Node)];

    private Node Board => PathLines[0].Node.Parent!;

    private bool IsAllCrossed => sun + moon + mask + skul == 0;

    public void SetCanPlay(bool state) => CanPlay = state;

    public void OnPointerPress(Finger finger)
    {
        if (!CanPlay || !IsTouchable)
            return;
        Example?.Hide();
        reDrag = false;
        _isDrawing = true;
        _finger = finger.Position;
        if (_path.Count == 0)
            _path.Add(Node);
    }

    /// <summary>Lets the path cross all fields between the finger's last position and the present one.</summary>
    public void OnPointerDrag(Finger finger)
    {
        int steps = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(_finger, finger.Position) / StepLength));
        for (int i = 1; i <= steps && !reDrag && CanPlay && IsTouchable; i++)
            EnterField(FieldAt(Vector2.Lerp(_finger, finger.Position, i / (float)steps)));
        _finger = finger.Position;
        DrawPath(reDrag ? null : _finger);
    }

    /// <summary>Resets the puzzle if the finger is lifted before the path has reached its end.</summary>
    public void OnPointerRelease(Finger finger)
    {
        if (!_isDrawing || IsSolved)
            return;
        _isDrawing = false;
        DrawPath(null);
        if (IsAllCrossed || FieldAt(finger.Position) != winPoint)
            Fail(null);
    }

    /// <summary>Tells how to draw the path, and shows where it begins. Called when the player taps a field.</summary>
    internal void ShowHowToDraw()
    {
        if (!CanPlay || !IsTouchable)
            return;
        ExplainDrawing();
        Example?.Hide();
        Example?.Show(); // The example's animation starts again.
        audioss?.StartPlayingAudio(0);
        Node.ScaleTo(new Vector2(1.15f), PulseSeconds).Then(() => Node.ScaleTo(Vector2.One, PulseSeconds));
    }

    protected override void Prepare()
    {
        (_startSun, _startMoon, _startMask, _startSkul) = (sun, moon, mask, skul);
        _startTags = [.. spriteRenderers.Select(field => field.Tag)];
        SetInitialState();
    }

    protected override void SetInitialState()
    {
        if (_startTags.Length == 0)
            return; // The window was never open, so there is nothing to reset.
        for (int i = 0; i < spriteRenderers.Length; i++)
        {
            spriteRenderers[i].Tag = _startTags[i];
            SetLit(spriteRenderers[i], false);
        }

        (sun, moon, mask, skul) = (_startSun, _startMoon, _startMask, _startSkul);
        CounterUpdate();
        previousClick = null;
        reDrag = true;
        SetLit(Node, true);
        _path.Clear();
        DrawPath(null);
        FailedPath?.Points = [];
    }

    protected override void SetSolvedState()
    {
        foreach (Node field in spriteRenderers)
            SetLit(field, skipAns.Contains(field));
        sun = moon = mask = skul = 0;
        CounterUpdate();
        _path.Clear();
        _path.AddRange(skipAns);
        DrawPath(null);
        FailedPath?.Points = [];
    }

    /// <summary>Resets the puzzle when its window closes while the player is drawing, unless it is solved.</summary>
    protected override void Disabled() => Leave();

    private static void SetLit(Node field, bool isLit) => field.Children[0].IsOn = isLit;

    /// <summary>The field at a point of the world, or null. Nothing but fields may have a collider on this object's layer.</summary>
    private Node? FieldAt(Vector2 place) => App.Physics.At(place, Physics.Layers(Node.Layer))?.Node;

    private void EnterField(Node? field)
    {
        if (field == null || field == previousClick)
            return;
        if (IsAllCrossed)
        {
            if (field == winPoint)
                Win();
        }
        else if (TryCount(field.Tag))
        {
            SetLit(field, true);
            audioss?.StartPlayingAudio(0);
            CounterUpdate();
            field.Tag = CrossedTag;
            previousClick = field;
            _path.Add(field);
        }
        else if (field.Tag != NeutralTag)
        {
            Fail(field);
        }
    }

    /// <summary>Resets the puzzle, and shows the path that has failed.</summary>
    /// <param name="failedAt">The wrong field. Null if the player lifted the finger too early.</param>
    private void Fail(Node? failedAt)
    {
        IList<Vector2> trace = FailedPath?.Points ?? [];
        if (_path.Count > 1 || failedAt != null)
        {
            trace = [.. PositionsOf(_path.Append(failedAt).OfType<Node>())];
            audioss?.StartPlayingAudio(1);
        }

        Restart();
        FailedPath?.Points = trace; // If no new path was drawn, the old one stays: lifting the finger after a wrong field calls this again.
    }

    /// <summary>Returns the positions of fields within the board, for the points of <see cref="PathLines"/> and <see cref="FailedPath"/>.</summary>
    private IEnumerable<Vector2> PositionsOf(IEnumerable<Node> fields) => fields.Select(field => Board.FromWorld(field.WorldPosition));

    private void DrawPath(Vector2? finger)
    {
        foreach (Line line in PathLines)
        {
            line.Points = [.. PositionsOf(_path)];
            if (finger is { } end)
                line.Points.Add(Board.FromWorld(end));
        }
    }

    /// <summary>Counts a field that the path crosses.</summary>
    /// <param name="tag">The field's tag in the scene, which stands for the sign on it.</param>
    /// <returns>False if it has no sign, or no more fields with it may be crossed.</returns>
    private bool TryCount(string tag) => tag switch
    {
        "Player" => TryDecrement(ref sun),
        "GameController" => TryDecrement(ref moon),
        "Finish" => TryDecrement(ref mask),
        "Respawn" => TryDecrement(ref skul),
        _ => false,
    };

    private static bool TryDecrement(ref int left)
    {
        if (left == 0)
            return false;
        left--;
        return true;
    }

    private void Win()
    {
        reDrag = true;
        SetLit(winPoint, true);
        _path.Add(winPoint);
        FailedPath?.Points = [];
        Solve();
    }

    private void CounterUpdate()
    {
        SetDigits(moon, moonCounter);
        SetDigits(sun, sunCounter);
        SetDigits(mask, maskCounter);
        SetDigits(skul, skulCounter);
    }

    private void SetDigits(int number, Picture[] displays)
    {
        for (int i = displays.Length - 1; i >= 0; i--, number /= 10)
            displays[i].Art = numbers[number % 10];
    }
}
