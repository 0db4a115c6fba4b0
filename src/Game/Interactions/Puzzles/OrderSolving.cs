using Engine;

namespace Quor_Common;

/// <summary>
/// Things that want to be touched in a certain order. Each lights up, while the others wait and look it; one out of order puts them all out. Sound 0
/// is a thing that lights up, 1 the end of a wrong row.
/// </summary>
public sealed partial class OrderSolving : LevelPuzzle
{
    private const float GlowSeconds = 1;
    private const float WaitingAlpha = 0.5f;

    /// <summary>In the order in which they want it.</summary>
    public List<OrderObject> OrderObjects = [];

    /// <summary>Its frame.</summary>
    public SolvingManager solvingManager = null!;

    [Flag(FlagUse.Written)] public string SaveString = "";

    /// <summary>
    /// What a touch says while the player can't know the order yet. Things that answer by themselves, as chimes do, only say it at the first one,
    /// and again after as many as there are of them.
    /// </summary>
    [TextKey] public string ClueNotViewedTEXT = "";

    /// <summary>How far they swing when they are touched, or wrong; in degrees. What can't swing only jumps when it is wrong.</summary>
    public float Swing;

    private readonly List<int> _clicked = [];
    private int _vainTouches;

    /// <summary>The order can be known.</summary>
    public bool CanPlay => solvingManager.CanShowSolvingCanvas;

    protected internal override PuzzleHost? Host => solvingManager;
    protected override string SolvedFlag => SaveString;

    public void SelectedOrderValue(int ID)
    {
        if (!CanPlay && (_vainTouches++ % OrderObjects.Count == 0 || !HasAnswer(OrderObjects[ID].Object)))
            BaseLevelManager.ShowAlphaText(ClueNotViewedTEXT);
        if (Swing > 0)
            Shake(OrderObjects[ID]);
        if (!CanPlay || !IsTouchable || _clicked.Contains(ID))
            return;
        AudioManager?.StartPlayingAudio(0);
        _clicked.Add(ID);
        Node glow = OrderObjects[ID].GlowObject!;
        glow.Show();
        glow.Alpha = 0;
        ShowWaiting(true);
        TrackMove(glow.FadeTo(1, GlowSeconds, Ease.Linear)).Then(WinCheckGame);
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
        ShowWaiting(false);
        OrderObjects.ForEach(static thing => thing.GlowObject?.Hide());
    }

    protected override void SetSolvedState()
    {
        _clicked.Clear();
        ShowWaiting(false);
        foreach (OrderObject thing in OrderObjects)
        {
            thing.GlowObject?.Show();
            thing.GlowObject?.Alpha = 1;
        }
    }

    private static bool HasAnswer(Node thing) => thing.Get<Button>() is { } button && ((ISceneEvent)button.OnClick).Authored.Count > 0;

    private void Shake(OrderObject thing)
    {
        if (Swing == 0)
            thing.Object.PunchScale();
        else if (thing.Object.Turn == 0)
            thing.Object.ShakeTurn(0.6f, Swing, 6);
    }

    private void ShowWaiting(bool isWaiting)
    {
        for (int i = 0; i < OrderObjects.Count; i++)
            OrderObjects[i].Object.Alpha = isWaiting && !_clicked.Contains(i) ? WaitingAlpha : 1;
    }

    private void WinCheckGame()
    {
        ShowWaiting(false);
        if (_clicked.Where(static (id, place) => id != place).Any())
        {
            SetInitialState();
            AudioManager?.StartPlayingAudio(1);
            OrderObjects.ForEach(Shake);
        }
        else if (_clicked.Count == OrderObjects.Count)
        {
            Solve();
        }
    }
}

public sealed class OrderObject
{
    public Node Object = null!;

    /// <summary>Its first child.</summary>
    public Node? GlowObject { get; set; }
}
