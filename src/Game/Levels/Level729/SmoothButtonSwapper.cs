using Engine;

namespace Quor_Common.Quor_Level_729;

/// <summary>
/// The puzzle of the torn poster: its nine squares are in the wrong order. The player taps two squares, or drags one onto another, and they change places.
/// Solved when the picture is right.
/// </summary>
public sealed class SmoothButtonSwapper : LevelPuzzle, ISwapPuzzle
{
    private const int PressSound = 0, LandingSound = 1;
    private const float LandingSeconds = 0.2f;

    /// <summary>The squares of the torn poster in their right order, row by row.</summary>
    public List<Button> buttons = [];

    /// <summary>The squares of the torn poster in another order that also solves the puzzle, row by row.</summary>
    public List<Button> buttons1 = [];

    /// <summary>Squares that look alike, so that their order among each other doesn't matter.</summary>
    public List<Button> AnyOrder = [];

    public float swapDuration = 0.5f;

    /// <summary>For each of <see cref="buttons"/>, the place where it begins: one of <see cref="WinPos"/>.</summary>
    public Node[] Points = [];

    /// <summary>For each of <see cref="buttons"/>, the place where it belongs.</summary>
    public Node[] WinPos = [];

    public SolvingManager SolvingManager = null!;

    /// <summary>A frame that is shown over the chosen square.</summary>
    public Node? Mark;

    private int[] _places = []; // For each of buttons, the index in WinPos of the place where it is now.

    /// <summary>The chosen square, as an index in <see cref="buttons"/>; -1 if none is chosen.</summary>
    public int firstSelectedIndex { get; private set; } = -1;

    protected internal override PuzzleHost? Host => SolvingManager;
    protected override string SolvedFlag => "SOLVINGCOMPLETE";
    protected override int SolvedHint => Hint.Squares;

    /// <summary>Chooses a square. If another one is chosen already, the two change places; a second tap on the same square undoes the choice.</summary>
    /// <param name="index">The tapped square, as an index in <see cref="buttons"/>.</param>
    public void OnButtonClick(int index)
    {
        int first = firstSelectedIndex;
        if (ReadTap(buttons.ElementAtOrDefault(first), buttons[index], () => OnButtonClick(index)) is not { } tap)
            return;
        if (tap != SwapTap.Undo)
            AudioManager?.StartPlayingAudio(PressSound);
        Select(tap == SwapTap.Choose ? index : -1);
        if (tap == SwapTap.Swap)
            Swap(first, index);
    }

    /// <summary>
    /// Lets two squares change places, or does so later if others are changing places now. Called when the player has dragged one onto the other. If a square was
    /// chosen by a tap, it is no longer chosen.
    /// </summary>
    public void SwapPieces(Node dragged, Node other)
    {
        if (!AcceptsTouch(() => SwapPieces(dragged, other)))
            return;
        AudioManager?.StartPlayingAudio(PressSound);
        Select(-1);
        Swap(buttons.FindIndex(square => square.Node == dragged), buttons.FindIndex(square => square.Node == other));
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

    /// <summary>Puts all squares of the torn poster to these places, at once.</summary>
    /// <param name="places">A place for each of <see cref="buttons"/>, all from <see cref="WinPos"/>.</param>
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
            top?.Index = int.MaxValue; // The two squares move in front of the others, and the mark stays in front of all.
        TrackMove(buttons[a].Node.MoveTo(WinPos[_places[a]].Position, swapDuration, Ease.Linear));
        TrackMove(buttons[b].Node.MoveTo(WinPos[_places[b]].Position, swapDuration, Ease.Linear)).Then(Arrive);
    }

    private void Arrive()
    {
        Later(LandingSeconds, () => AudioManager?.StartPlayingAudio(LandingSound));
        if (IsRight(buttons) || IsRight(buttons1))
            Solve();
    }

    /// <summary>Whether the squares lie in this order now. Those in <see cref="AnyOrder"/> may be exchanged.</summary>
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
