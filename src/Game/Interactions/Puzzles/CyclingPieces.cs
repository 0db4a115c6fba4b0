using Engine;

namespace Quor_Common;

/// <summary>Pieces that show their next look whenever they are touched. Solved when each shows the right one.</summary>
public abstract class CyclingPieces : LevelPuzzle
{
    public List<ObjList> ObjectList = [];

    /// <summary>Its frame.</summary>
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

    /// <summary>The player is back in the level. A room may show the pieces too, before anybody looks closely.</summary>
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

/// <summary>A piece and its looks.</summary>
public sealed class ObjList
{
    public Button? ChangeButton;
    public Node[] ObjectToChange = [];

    /// <summary>The right look.</summary>
    public int WinIndex;

    /// <summary>The one that is shown.</summary>
    public int CurrentIndex;

    internal void Show(int look)
    {
        for (int i = 0; i < ObjectToChange.Length; i++)
            ObjectToChange[i].IsOn = i == look;
        CurrentIndex = look;
    }
}
