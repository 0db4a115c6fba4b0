using Engine;

namespace Quor_Common.Quor_Level_729;

/// <summary>A torn poster of nine squares. Two that are touched change places.</summary>
public sealed class SmoothButtonSwapper : LevelPuzzle
{
    private const int PressSound = 0, LandingSound = 1;
    private const float LandingSeconds = 0.2f;

    /// <summary>The squares.</summary>
    public List<Button> buttons = [];

    /// <summary>The same in another order, which is as right.</summary>
    public List<Button> buttons1 = [];

    /// <summary>Those among them that may change places with each other.</summary>
    public List<Button> AnyOrder = [];

    public float swapDuration = 0.5f;

    /// <summary>The place where each square begins; one of <see cref="WinPos"/>.</summary>
    public Node[] Points = [];

    /// <summary>The place where each square belongs.</summary>
    public Node[] WinPos = [];

    public SolvingManager SolvingManager = null!;
    public new AudioManager? AudioManager;

    /// <summary>Lies over the chosen square.</summary>
    public Node? Mark;

    private int[] _places = [];

    /// <summary>-1 if none is chosen.</summary>
    public int firstSelectedIndex { get; private set; } = -1;

    protected internal override PuzzleHost? Host => SolvingManager;
    protected override string SolvedFlag => "SOLVINGCOMPLETE";
    protected override int SolvedHint => Hint.Squares;

    /// <summary>A second touch on the same square lets go of it.</summary>
    public void OnButtonClick(int index)
    {
        if (!IsTouchable)
            return;
        int first = firstSelectedIndex;
        if (first != index)
            AudioManager?.StartPlayingAudio(PressSound);
        Select(first < 0 ? index : -1);
        if (first >= 0 && first != index)
            Swap(first, index);
    }

    protected override void Prepare()
    {
        for (int i = 0; i < buttons.Count; i++)
        {
            int index = i;
            buttons[i].OnClick.Add(() => OnButtonClick(index));
        }

        SetInitialState();
    }

    protected override void SetInitialState() => PutTo(Points);

    protected override void SetSolvedState() => PutTo(WinPos);

    protected override float AnimateSkip()
    {
        base.AnimateSkip();
        return GlideSeconds + CompletionDelaySeconds;
    }

    private void PutTo(Node[] places)
    {
        Select(-1);
        _places = [.. places.Select(place => Array.IndexOf(WinPos, place))];
        for (int i = 0; i < buttons.Count; i++)
            buttons[i].Node.Position = places[i].Position;
    }

    private void Swap(int a, int b)
    {
        (_places[a], _places[b]) = (_places[b], _places[a]);
        foreach (Node? top in (ReadOnlySpan<Node?>)[buttons[a].Node, buttons[b].Node, Mark])
            top?.Index = int.MaxValue; // The two slide over the others, and the mark will lie on any.
        TrackMove(buttons[a].Node.MoveTo(WinPos[_places[a]].Position, swapDuration, Ease.Linear));
        TrackMove(buttons[b].Node.MoveTo(WinPos[_places[b]].Position, swapDuration, Ease.Linear)).Then(Arrive);
    }

    private void Arrive()
    {
        Later(LandingSeconds, () => AudioManager?.StartPlayingAudio(LandingSound));
        if (IsRight(buttons) || IsRight(buttons1))
            Solve();
    }

    private bool IsRight(List<Button> order)
    {
        for (int i = 0; i < order.Count; i++)
        {
            Button there = buttons[Array.IndexOf(_places, i)];
            if (there != order[i] && !(AnyOrder.Contains(there) && AnyOrder.Contains(order[i])))
                return false;
        }

        return true;
    }

    private void Select(int index)
    {
        firstSelectedIndex = index;
        if (Mark == null)
            return;
        Mark.IsOn = index >= 0;
        if (index >= 0)
            Mark.Position = buttons[index].Node.Position;
    }
}
