using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// A way over a board, drawn without lifting the finger, that crosses so many fields of each of four signs, and ends on the last field.
/// It lies on the field where the way begins. The kind of a field is its tag: see <see cref="Count"/>. A wrong step begins the way anew, and leaves a
/// trace of the old one.
/// </summary>
public sealed class Level19Manager : LevelPuzzle, IPointerPress, IPointerDrag, IPointerRelease
{
    private const string Plain = "Tile", Crossed = "Untagged";
    private const float SwellSeconds = 0.2f;
    private const float Stride = 0.2f; // A quick finger mustn't skip a field between two frames.

    public bool CanPlay = true;

    // How many fields of each sign are still to be crossed.
    public int sun;
    public int moon;
    public int mask;
    public int skul;

    /// <summary>The last field.</summary>
    public Node winPoint = null!;

    /// <summary>All fields. The first child of each is shown when it is lit.</summary>
    public Node[] spriteRenderers = [];

    /// <summary>Those of the answer.</summary>
    public Node[] skipAns = [];

    // The digits of each counter, the first one first.
    public Picture[] sunCounter = [];
    public Picture[] moonCounter = [];
    public Picture[] maskCounter = [];
    public Picture[] skulCounter = [];

    /// <summary>0 to 9.</summary>
    public Art[] numbers = [];

    /// <summary>0 is a field that is crossed, 1 a way that comes to nothing.</summary>
    public AudioManager? audioss;

    /// <summary>The way so far, up to the finger: lines that lie over each other, such as a thread and its shadow.</summary>
    public Line[] PathLines = [];

    /// <summary>The last way that came to nothing, up to the field that it failed at. So the player sees why, and can follow it again.</summary>
    public Line? FailedPath;

    /// <summary>Shows how a way is drawn, until the player begins.</summary>
    public Node? Example;

    /// <summary>Remembers that it is solved.</summary>
    [Flag(FlagUse.Written)] public string SaveSting = "";

    private string[] _startTags = [];
    private int _startSun, _startMoon, _startMask, _startSkul;
    private readonly List<Node> _way = [];
    private Vector2 _finger;
    private bool _isDrawing;

    public Node? previousClick { get; private set; }

    /// <summary>This press has come to nothing, or to the end.</summary>
    public bool reDrag { get; private set; } = true;

    protected override string SolvedFlag => SaveSting;
    protected internal override IEnumerable<Node> MustStayVisible => [Node];

    private Node Board => PathLines[0].Node.Parent!;

    private bool IsCounted => sun + moon + mask + skul == 0;

    public void SetCanPlay(bool state) => CanPlay = state;

    public void OnPointerPress(Finger finger)
    {
        if (!CanPlay || !IsTouchable)
            return;
        Example?.Hide();
        reDrag = false;
        _isDrawing = true;
        _finger = finger.Position;
        if (_way.Count == 0)
            _way.Add(Node);
    }

    /// <summary>Follows the finger, also where it went since the last frame.</summary>
    public void OnPointerDrag(Finger finger)
    {
        int strides = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(_finger, finger.Position) / Stride));
        for (int i = 1; i <= strides && !reDrag && CanPlay && IsTouchable; i++)
            Reach(FieldAt(Vector2.Lerp(_finger, finger.Position, i / (float)strides)));
        _finger = finger.Position;
        DrawWay(reDrag ? null : _finger);
    }

    /// <summary>On the last field the way stays, so that the player sees what was still missing.</summary>
    public void OnPointerRelease(Finger finger)
    {
        if (!_isDrawing || IsSolved)
            return;
        _isDrawing = false;
        DrawWay(null);
        if (IsCounted || FieldAt(finger.Position) != winPoint)
            Lose(null);
    }

    /// <summary>Tells how it is done, and shows where the way begins, to whoever taps instead of drawing.</summary>
    internal void ShowHowToDraw()
    {
        if (!CanPlay || !IsTouchable)
            return;
        ExplainDrawing();
        Example?.Hide();
        Example?.Show(); // Again.
        audioss?.StartPlayingAudio(0);
        Node.ScaleTo(new Vector2(1.15f), SwellSeconds).Then(() => Node.ScaleTo(Vector2.One, SwellSeconds));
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
            return; // Its window was never open.
        for (int i = 0; i < spriteRenderers.Length; i++)
        {
            spriteRenderers[i].Tag = _startTags[i];
            Light(spriteRenderers[i], false);
        }

        (sun, moon, mask, skul) = (_startSun, _startMoon, _startMask, _startSkul);
        CounterUpdate();
        previousClick = null;
        reDrag = true;
        Light(Node, true);
        _way.Clear();
        DrawWay(null);
        FailedPath?.Points = [];
    }

    protected override void SetSolvedState()
    {
        foreach (Node field in spriteRenderers)
            Light(field, skipAns.Contains(field));
        sun = moon = mask = skul = 0;
        CounterUpdate();
        _way.Clear();
        _way.AddRange(skipAns);
        DrawWay(null);
        FailedPath?.Points = [];
    }

    private static void Light(Node field, bool isLit) => field.Children[0].IsOn = isLit;

    /// <summary>The board is alone on its layer.</summary>
    private Node? FieldAt(Vector2 place) => App.Physics.At(place, Physics.Layers(Node.Layer))?.Node;

    private void Reach(Node? field)
    {
        if (field == null || field == previousClick)
            return;
        if (IsCounted)
        {
            if (field == winPoint)
                Win();
        }
        else if (Count(field.Tag))
        {
            Light(field, true);
            audioss?.StartPlayingAudio(0);
            CounterUpdate();
            field.Tag = Crossed;
            previousClick = field;
            _way.Add(field);
        }
        else if (field.Tag != Plain)
        {
            Lose(field);
        }
    }

    /// <summary>The way begins anew.</summary>
    /// <param name="failedAt">None if the finger let go.</param>
    private void Lose(Node? failedAt)
    {
        IList<Vector2> trace = FailedPath?.Points ?? [];
        if (_way.Count > 1 || failedAt != null)
        {
            trace = [.. PlacesOf(_way.Append(failedAt).OfType<Node>())];
            audioss?.StartPlayingAudio(1);
        }

        Restart();
        FailedPath?.Points = trace; // The finger may still let go of what it lost before.
    }

    /// <summary>On the board, where the lines lie.</summary>
    private IEnumerable<Vector2> PlacesOf(IEnumerable<Node> fields) => fields.Select(field => Board.FromWorld(field.WorldPosition));

    private void DrawWay(Vector2? finger)
    {
        foreach (Line line in PathLines)
        {
            line.Points = [.. PlacesOf(_way)];
            if (finger is { } end)
                line.Points.Add(Board.FromWorld(end));
        }
    }

    private bool Count(string tag) => tag switch
    {
        "Player" => Take(ref sun),
        "GameController" => Take(ref moon),
        "Finish" => Take(ref mask),
        "Respawn" => Take(ref skul),
        _ => false,
    };

    private static bool Take(ref int left)
    {
        if (left == 0)
            return false;
        left--;
        return true;
    }

    private void Win()
    {
        reDrag = true;
        Light(winPoint, true);
        _way.Add(winPoint);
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
