using Engine;

namespace Quor_Common.Quor_Level_728;

/// <summary>The switchboard. Plugs slide along its grooves; the call goes through when the red one and the white one are where they belong.</summary>
public sealed class SavePoints : SlidingBoard
{
    private const int BirdSocket = 8;

    public Movable[] Playebles = [];

    // Where each of the two plugs belongs, in the same order.
    public Node[] SaveParent1 = [];
    public Movable[] SaveChild1 = [];

    [Flag(FlagUse.Written)] public string SaveString = "";

    // The bird, asleep on a socket or awake beside it.
    public Node sleeper = null!;
    public Node watcher = null!;

    protected override string SolvedFlag => SaveString;
    protected override IReadOnlyList<SlidingPiece> Pieces => Playebles;

    /// <summary>The bird wakes and leaves its socket. The board begins anew.</summary>
    public void Easy() => Begin(true);

    /// <summary>It comes back.</summary>
    public void Hard() => Begin(false);

    protected override void SetInitialState()
    {
        base.SetInitialState();
        LetSleep(true);
    }

    protected override void SetSolvedState()
    {
        foreach (Movable plug in Playebles)
            SetPlace(plug, plug.curPos); // One may still be on its way.
        for (int i = 0; i < SaveChild1.Length; i++)
        {
            int place = Array.IndexOf(points, SaveParent1[i]);
            if (Array.Find(Playebles, plug => plug.curPos == place) is { } other && other != SaveChild1[i])
                SetPlace(other, SaveChild1[i].curPos); // Two plugs in one socket would look odd.
            SetPlace(SaveChild1[i], place);
        }

        ShowBird(false);
    }

    protected override void OnMoveFinished(SlidingPiece piece)
    {
        if (!SaveChild1.Zip(SaveParent1).All(pair => points[pair.First.curPos] == pair.Second))
            return;
        ShowBird(false); // The call wakes it.
        Solve();
    }

    private void Begin(bool isEasy)
    {
        if (!AcceptsInput)
            return;
        Restart();
        LetSleep(!isEasy);
    }

    private void LetSleep(bool isAsleep)
    {
        grids[BirdSocket].isFree = !isAsleep;
        ShowBird(isAsleep);
    }

    private void ShowBird(bool isAsleep)
    {
        sleeper.IsOn = isAsleep;
        watcher.IsOn = !isAsleep;
    }
}
