// What follows a push until the board is still: pieces fall, equal crates that touch disappear, and cranes lift.
namespace Quor_Common.EyesBlade;

public sealed partial class Manager
{
    /// <summary>How many pieces are moving now. Until it is 0, the player can't push any.</summary>
    internal int movingObjects;

    public int destroyableObjectsCount, destroyedObjects; // Crates at the start of the level, and how many of them have disappeared other than in tar.

    internal readonly List<Box> MatchedBoxes = []; // Pieces that DestroyMatchedBoxes is going to remove.
    private readonly List<Box> _cranes = [];

    /// <summary>Events that will happen on the board of Held at Customs, such as the end of a movement or a lamp's flash.</summary>
    internal EventSchedule Schedule { get; } = new();

    /// <summary>Seconds in which a piece moves from one cell to the next. Simulations keep the default.</summary>
    internal float SecondsPerCell { get; set; } = 1f / 12;

    /// <summary>
    /// Lets all pieces of Held at Customs fall that can. Once nothing moves any more, removes equal crates that touch, and so on until the board is still. It
    /// returns while pieces are on their way; the last one to arrive calls it again.
    /// </summary>
    public void ApplyGravity()
    {
        do
        {
            bool isFalling = false;
            for (int row = GameData.rows - 2; row >= 0; row--)
            {
                for (int col = 0; col < GameData.cols; col++)
                {
                    if (presentObjects[row, col] is { isBlock: false, IsMoving: false } box)
                        isFalling |= box.movePlace();
                }
            }

            if (isFalling)
                boxDropSound?.StartPlayingAudio(0);
            if (movingObjects > 0)
                return; // The last piece to arrive calls this again.
        }
        while (findMatch() > 0);
    }

    /// <summary>Removes all crates of Held at Customs that have an equal one above, below or beside them. If none is left then, the level is won.</summary>
    /// <returns>How many were removed.</returns>
    public int findMatch()
    {
        foreach (Box? box in presentObjects)
        {
            if (box is { isDestroyable: true } && (IsTwin(box, -1, 0) || IsTwin(box, 1, 0) || IsTwin(box, 0, -1) || IsTwin(box, 0, 1)))
                addMatchedBox(box);
        }

        return DestroyMatchedBoxes();
    }

    /// <summary>Marks a piece that <see cref="DestroyMatchedBoxes"/> then removes. Null is ignored.</summary>
    public void addMatchedBox(Box? box)
    {
        if (box != null && !MatchedBoxes.Contains(box))
            MatchedBoxes.Add(box);
    }

    /// <summary>
    /// Removes the pieces that <see cref="addMatchedBox"/> has marked. The level of Held at Customs is lost if the piece called the inspector's tea is among
    /// them; otherwise it is won if no crate is left, unless it was lost before.
    /// </summary>
    /// <returns>How many pieces were removed; 0 if the level is lost by it.</returns>
    public int DestroyMatchedBoxes()
    {
        int count = MatchedBoxes.Count;
        bool isTeaSpilt = MatchedBoxes.Exists(box => box.isSkull);
        foreach (Box box in MatchedBoxes)
            box.selfDestroy(true);
        MatchedBoxes.Clear();
        if (isTeaSpilt)
        {
            Fail(1.5);
            return 0;
        }

        if (destroyedObjects >= destroyableObjectsCount && !HasFailed)
            winCheck();
        return count;
    }

    /// <summary>Goes on with <see cref="ApplyGravity"/> if no piece moves any more. Called whenever one has arrived.</summary>
    internal void Settle()
    {
        if (movingObjects == 0)
            ApplyGravity();
    }

    /// <summary>Moves the clock of <see cref="Schedule"/> on, and carries out all events that are due by then, such as the end of a piece's movement.</summary>
    internal void Advance(double seconds)
    {
        double end = Schedule.Now + seconds;
        do
            UpdateCranes();
        while (Schedule.RunNext(end));
        Schedule.SetTime(end);
    }

    /// <summary>Carries out the next event of <see cref="Schedule"/>, and sets its clock to that time. For simulations, which don't wait.</summary>
    /// <returns>False if no event is left.</returns>
    internal bool AdvanceToNext()
    {
        UpdateCranes();
        return Schedule.RunNext(double.MaxValue);
    }

    /// <summary>Clears the board for another position of a simulation.</summary>
    /// <param name="constant">Pieces that never change, by row and column. Only these are on the board afterwards.</param>
    internal void PrepareTrial(Box?[,] constant)
    {
        Schedule.Clear();
        Array.Copy(constant, presentObjects, constant.Length);
        movingObjects = 0;
        isWin = HasFailed = false;
        foreach (Box crane in _cranes)
            crane.Restore(crane.i, crane.j, false, false, 0, crane.IsRemoved);
    }

    /// <summary>
    /// Lets the cranes of Held at Customs lift and release crates, unless a piece moves. Called in each frame, and after each event on the board.
    /// </summary>
    private void UpdateCranes()
    {
        while (movingObjects == 0 && _cranes.Exists(crane => crane.UpdateCrane()))
        {
        }
    }

    private bool IsTwin(Box box, int down, int right) => getBox(box.i + down, box.j + right) is { } other && other.code == box.code;
}
