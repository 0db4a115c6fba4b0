using Engine;

namespace Quor_Common.Quor_Level_728;

/// <summary>
/// The puzzle of the switchboard in the telegraph room: plugs slide along grooves into free sockets. Solved when the red and the white plug are in the sockets
/// of their colours. On one socket sleeps a bird; when it is woken by a tap, this socket is free, too, and the puzzle is easier.
/// </summary>
public sealed class SavePoints : SlidingBoard
{
    private const int BirdSocket = 8; // Number of the socket on which the bird sleeps.

    /// <summary>All plugs of the switchboard.</summary>
    public Movable[] Playebles = [];

    // The sockets that solve the puzzle, and the plugs that belong into them, in the same order.
    public Node[] SaveParent1 = [];
    public Movable[] SaveChild1 = [];

    [Flag(FlagUse.Written)]
    public string SaveString = "";

    // Two pictures of the bird: asleep on its socket, and awake beside it.
    public Node sleeper = null!;
    public Node watcher = null!;

    protected override string SolvedFlag => SaveString;
    protected override IReadOnlyList<SlidingPiece> Pieces => Playebles;

    /// <summary>Wakes the bird on the switchboard, so that its socket is free, and resets the puzzle. Called when the player taps the sleeping bird.</summary>
    public void Easy() => Begin(true);

    /// <summary>Puts the bird to sleep on its socket again, and resets the switchboard's puzzle. Called when the player taps the awake bird.</summary>
    public void Hard() => Begin(false);

    protected override void SetInitialState()
    {
        base.SetInitialState();
        SetBirdAsleep(true);
    }

    protected override void SetSolvedState()
    {
        foreach (Movable plug in Playebles)
            SetPlace(plug, plug.StartPlace);
        for (int i = 0; i < SaveChild1.Length; i++)
        {
            int place = Array.IndexOf(points, SaveParent1[i]);
            if (Array.Find(Playebles, plug => plug.curPos == place) is { } other && other != SaveChild1[i])
                SetPlace(other, SaveChild1[i].curPos); // Another plug is in the socket: the two change places.
            SetPlace(SaveChild1[i], place);
        }

        ShowBird(false);
    }

    /// <summary>Also puts the plugs of the solved switchboard where the room's picture shows them: the player may have left them in other sockets.</summary>
    protected override void Disabled()
    {
        base.Disabled();
        if (IsSolved)
            SetSolvedState();
    }

    protected override void OnMoveFinished(SlidingPiece piece)
    {
        if (!SaveChild1.Zip(SaveParent1).All(pair => points[pair.First.curPos] == pair.Second))
            return;
        ShowBird(false); // The call for the lift wakes the bird.
        Solve();
    }

    private void Begin(bool isEasy)
    {
        if (!AcceptsInput)
            return;
        Restart();
        SetBirdAsleep(!isEasy);
    }

    /// <summary>Puts the bird on its socket, asleep, which blocks the socket; or awake beside it, which frees the socket.</summary>
    private void SetBirdAsleep(bool isAsleep)
    {
        grids[BirdSocket].isFree = !isAsleep;
        ShowBird(isAsleep);
    }

    /// <summary>Only shows the bird asleep or awake. <see cref="SetBirdAsleep"/> also blocks or frees the socket on which it sleeps.</summary>
    private void ShowBird(bool isAsleep)
    {
        sleeper.IsOn = isAsleep;
        watcher.IsOn = !isAsleep;
    }
}
