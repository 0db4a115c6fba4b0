using Engine;

namespace Quor_Common;

/// <summary>
/// The puzzle in which things have to be touched in a certain order. Each thing that is touched lights up; if it was out of order, all go out again. Sounds:
/// 0: a thing lights up; 1: the order was wrong.
/// </summary>
public sealed partial class OrderSolving : LevelPuzzle
{
    private const float GlowSeconds = 1;

    /// <summary>The things, in the order in which they have to be touched.</summary>
    public List<OrderObject> OrderObjects = [];

    /// <summary>The frame round the puzzle, with its buttons for help.</summary>
    public SolvingManager solvingManager = null!;

    [Flag(FlagUse.Written)]
    public string SaveString = "";

    /// <summary>
    /// Remark for touches before the player has seen the clue. Things that also react by themselves, such as chimes, don't show it each time: only at the first
    /// touch, and again after as many touches as there are things.
    /// </summary>
    [TextKey]
    public string ClueNotViewedTEXT = "";

    /// <summary>
    /// How far a thing swings when it is touched, and all of them after a wrong order; in degrees. If 0, things only grow for a moment after a wrong order.
    /// </summary>
    public float Swing;

    private readonly List<int> _clicked = [];
    private int _touchesBeforeClue;

    /// <summary>Whether the player has seen the clue, and so can know the order.</summary>
    public bool CanPlay => solvingManager.CanShowSolvingCanvas;

    protected internal override PuzzleHost? Host => solvingManager;
    protected override string SolvedFlag => SaveString;

    /// <summary>
    /// Lights up a thing that was touched, if it is its turn. Before the player has seen the clue, the thing only swings, and mostly a remark is shown.
    /// </summary>
    /// <param name="ID">Index of the thing in <see cref="OrderObjects"/>.</param>
    public void SelectedOrderValue(int ID)
    {
        if (!CanPlay && (_touchesBeforeClue++ % OrderObjects.Count == 0 || !HasOwnReaction(OrderObjects[ID].Object)))
            BaseLevelManager.ShowAlphaText(ClueNotViewedTEXT);
        if (Swing > 0)
            Shake(OrderObjects[ID]);
        if (CanPlay)
            Light(ID);
    }

    private void Light(int ID)
    {
        if (IsPaused || IsSolved || _clicked.Contains(ID))
            return;
        bool isRight = ID == _clicked.Count;
        AudioManager?.StartPlayingAudio(isRight ? 0 : 1);
        _clicked.Add(ID);
        if (!isRight)
        {
            GoOut();
            return;
        }

        Node glow = OrderObjects[ID].GlowObject!;
        glow.StopTweens(); // The light may still be going out after a mistake.
        glow.Show();
        glow.Alpha = 0;
        TrackMove(glow.FadeTo(1, GlowSeconds)).Then(() =>
        {
            if (ID == OrderObjects.Count - 1)
                Solve();
        });
    }

    /// <summary>Lets all things that were touched flash and go out, the wrong one included. The player can begin again at once.</summary>
    private void GoOut()
    {
        foreach (Node glow in _clicked.Select(id => OrderObjects[id].GlowObject!))
        {
            glow.StopTweens();
            glow.Show();
            glow.Alpha = 1;
            TrackMove(glow.FadeTo(0, GlowSeconds)).Then(glow.Hide);
        }

        _clicked.Clear();
        OrderObjects.ForEach(Shake);
    }

    protected override void Prepare()
    {
        for (int i = 0; i < OrderObjects.Count; i++)
        {
            int id = i;
            OrderObject thing = OrderObjects[i];
            (thing.Object.Get<Button>() ?? thing.Object.Add<Button>()).AddUse(() => !IsSolved, () => SelectedOrderValue(id));
            thing.GlowObject = thing.Object.Children[0];
        }

        SetInitialState();
    }

    protected override void SetInitialState()
    {
        _clicked.Clear();
        OrderObjects.ForEach(static thing => thing.GlowObject?.Hide());
    }

    protected override void SetSolvedState()
    {
        _clicked.Clear();
        foreach (OrderObject thing in OrderObjects)
        {
            thing.GlowObject?.Show();
            thing.GlowObject?.Alpha = 1;
        }
    }

    private static bool HasOwnReaction(Node thing) => thing.Get<Button>() is { } button && ((ISceneEvent)button.OnClick).Authored.Count > 0;

    private void Shake(OrderObject thing)
    {
        if (Swing == 0)
            thing.Object.PunchScale();
        else if (thing.Object.Turn == 0)
            thing.Object.ShakeTurn(0.6f, Swing, 6);
    }
}

/// <summary>One of the things that have to be touched in the right order in an <see cref="OrderSolving"/>.</summary>
public sealed class OrderObject
{
    public Node Object = null!;

    /// <summary>The light that shows that the thing was touched. Set by the puzzle to the thing's first child.</summary>
    public Node? GlowObject { get; set; }
}
