namespace Quor_Common.EyesBlade;

/// <summary>How the yard comes to rest: things fall, and those that belong together go home.</summary>
public sealed partial class Manager
{
    /// <summary>While any thing moves, nothing can be pushed.</summary>
    internal int movingObjects;

    public int destroyableObjectsCount, destroyedObjects;

    internal readonly List<Box> MatchedBoxes = [];
    private readonly List<Box> _cranes = [];

    internal EventSchedule Schedule { get; } = new();

    internal float SecondsPerCell { get; set; } = 1f / 12;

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
                return; // Whoever arrives last goes on from here.
        }
        while (findMatch() > 0);
    }

    /// <summary>Sends home whoever touches a twin.</summary>
    /// <returns>How many went.</returns>
    public int findMatch()
    {
        foreach (Box? box in presentObjects)
        {
            if (box is { isDestroyable: true } && (IsTwin(box, -1, 0) || IsTwin(box, 1, 0) || IsTwin(box, 0, -1) || IsTwin(box, 0, 1)))
                addMatchedBox(box);
        }

        return DestroyMatchedBoxes();
    }

    public void addMatchedBox(Box? box)
    {
        if (box != null && !MatchedBoxes.Contains(box))
            MatchedBoxes.Add(box);
    }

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

    /// <summary>After each arrival.</summary>
    internal void Settle()
    {
        if (movingObjects == 0)
            ApplyGravity();
    }

    /// <summary>Lets time pass.</summary>
    internal void Advance(double seconds)
    {
        double end = Schedule.Now + seconds;
        do
            UpdateCranes();
        while (Schedule.RunNext(end));
        Schedule.SetTime(end);
    }

    /// <summary>Does the next thing, however long it takes until then.</summary>
    internal bool AdvanceToNext()
    {
        UpdateCranes();
        return Schedule.RunNext(double.MaxValue);
    }

    /// <summary>Clears the yard for another moment of a trial, but for what never changes.</summary>
    internal void PrepareTrial(Box?[,] still)
    {
        Schedule.Clear();
        Array.Copy(still, presentObjects, still.Length);
        movingObjects = 0;
        isWin = HasFailed = false;
        foreach (Box crane in _cranes)
            crane.Restore(crane.i, crane.j, false, false, 0, crane.IsRemoved);
    }

    private void UpdateCranes()
    {
        while (movingObjects == 0 && _cranes.Exists(crane => crane.UpdateCrane()))
        {
        }
    }

    private bool IsTwin(Box box, int down, int right) => getBox(box.i + down, box.j + right) is { } other && other.code == box.code;
}
