using Engine;

namespace Quor_Common;

/// <summary>A puzzle whose pieces show their next picture whenever they are touched. Solved when each shows the right one.</summary>
public abstract class CyclingPieces : LevelPuzzle
{
    public List<ObjList> ObjectList = [];

    /// <summary>The frame round the puzzle, with its buttons for help.</summary>
    public SolvingManager solvingManager = null!;

    protected internal override PuzzleHost? Host => solvingManager;

    protected virtual bool AcceptsInput => IsTouchable;

    public void ChangeSelectedObject(int index)
    {
        if (!AcceptsInput)
            return;
        PlayChangeSound();
        if (ObjectList.ElementAtOrDefault(index) is not { ObjectToChange.Length: > 0 } piece)
            return;
        piece.Show((piece.CurrentIndex + 1) % piece.ObjectToChange.Length);
        if (ObjectList.TrueForAll(static other => other.CurrentIndex == other.WinIndex))
            Solve();
    }

    /// <summary>
    /// Shows the right pictures if the puzzle was solved at an earlier visit. Called when the level starts, because the pieces may be seen in a room before the
    /// player opens the puzzle.
    /// </summary>
    internal void RestoreSolved()
    {
        if (IsSolved)
            SetSolvedState();
    }

    protected abstract void PlayChangeSound();

    protected override void Prepare()
    {
        for (int i = 0; i < ObjectList.Count; i++)
        {
            int index = i;
            ObjectList[i].ChangeButton?.AddUse(() => AcceptsInput, () => ChangeSelectedObject(index));
        }
    }

    protected override void SetInitialState() => ObjectList.ForEach(static piece => piece.Show(0));

    protected override void SetSolvedState() => ObjectList.ForEach(static piece => piece.Show(piece.WinIndex));
}

/// <summary>A piece of <see cref="CyclingPieces"/>, with the pictures that it can show.</summary>
public sealed class ObjList
{
    public Button? ChangeButton;
    public Node[] ObjectToChange = [];

    /// <summary>The picture that the piece must show to solve the puzzle, as an index in <see cref="ObjectToChange"/>.</summary>
    public int WinIndex;

    /// <summary>Index in <see cref="ObjectToChange"/> of the picture that is shown. Only <see cref="Show"/> changes the picture.</summary>
    public int CurrentIndex;

    internal void Show(int look)
    {
        for (int i = 0; i < ObjectToChange.Length; i++)
            ObjectToChange[i].IsOn = i == look;
        CurrentIndex = look;
    }
}
