using System.Numerics;
using Engine;

namespace Quor_Common.EyesBlade;

/// <summary>
/// A piece on the board of Held at Customs, such as a crate, a plank or a lamp: its kind, its present state, and its rules. The rules need no scene, so
/// <see cref="YardSimulation"/> tries new levels with them.
/// </summary>
public sealed partial class Box : Component
{
    /// <summary>
    /// Number of the piece's kind in Held at Customs: its index in <see cref="Manager.levelObjects"/>, but −1 for panelling. Chutes, cranes and their switches
    /// have the number from the level instead, which says what belongs together (<see cref="Manager.Build"/>). Crates with the same code disappear when they
    /// touch.
    /// </summary>
    public int code;

    // Properties of the kind.
    public bool isBlock; // Never falls, and can't be pushed.
    public bool isProps; // Lies in a cell without filling it, so that another piece can be there, too.
    public bool isDestroyable; // A crate with an animal in it. The level is won when all of them are gone.
    public bool isTempBlock, isLawa, isDestroyer, isBomb, isTrap, isSkull; // Rotten plank, tar, pelican, barrel, glue, the inspector's tea.
    public bool isFrom, isTo; // Entry and exit of a chute.
    public bool isLeftBlock, isRightBlock; // Brushes: no piece can be pushed to the left, or to the right, into their cell, and none down.
    public bool isMagnet, isMagnetSwitch; // Crane, and the switch that turns it on.
    public bool isRightLaser, isLeftLaser, isUpLaser, isDownLaser; // Lamps, by the direction of their light.
    public int DestroyableCount; // How many pieces a pelican can still swallow.

    public Manager manager = null!;
    public ScreenGrid? screenGrid;
    public int i, j; // Row and column, from 0 at the upper left.
    public bool canClick = true; // False while the piece can't be pushed, for example because it sticks in glue.
    public bool isMagnetOn, isMagnified, isAnimating; // A crane is on; a crane holds this crate; a plank is breaking.
    public Box? iHaveMagnetSwitch; // The switch on which this piece stands.
    public Box? MagnetBox; // For a switch: the crane that it turns on.
    public Box? toBox; // For the entry of a chute: its exit.
    public Box? bottomBox, Temp; // For a crane: the crate that it holds, and the one that it has chosen to lift.

    /// <summary>Whether the piece belongs to the editor, in which players build levels. There it can't be pushed, and lamps don't flash.</summary>
    public bool isForLevelArrange;

    public Node? BlastEffect, SinkEffect; // Templates of the effects that are shown when the piece disappears, and when a crate sinks in tar.
    public Animator? BlastAnimation, MagnetAnimation; // A plank that breaks or a lamp that begins to glow; a crane that works.
    public AudioManager? BlastSound, LaserSound;
    public float duration = 0.5f, magnitude = 0.1f; // Of the shaking before a crane lifts a crate: in seconds, and units to each side.

    /// <summary>The beam of this lamp while it flashes. <see cref="DestroyTemps"/> removes it.</summary>
    internal readonly List<Node> temp = [];

    internal int startRow, startCol, startDestroyableCount;
    internal bool startisBlock;
    private Vector2 _moveFrom; // Column and row where the present movement began. It ends in the piece's cell.
    private double _moveStart, _moveEnd; // Times of the schedule.

    /// <summary>Whether the piece has disappeared until the level is reset. Stays false for a rotten plank that has broken.</summary>
    public bool IsRemoved { get; private set; }

    public bool IsMoving { get; private set; }

    /// <summary>Column and row of the piece, from 0 at the upper left; with fractions while it moves.</summary>
    internal Vector2 GridPosition
    {
        get
        {
            var to = new Vector2(j, i);
            return IsMoving ? Vector2.Lerp(_moveFrom, to, (float)Math.Clamp((manager.Schedule.Now - _moveStart) / (_moveEnd - _moveStart), 0, 1)) : to;
        }
    }

    /// <summary>Keeps the present state as the one to which <see cref="resetBox"/> returns.</summary>
    internal void SaveStart()
    {
        startRow = i;
        startCol = j;
        startisBlock = isBlock;
        startDestroyableCount = DestroyableCount;
    }

    /// <summary>Puts the piece back to where and how it was at the start of the level.</summary>
    public void resetBox()
    {
        i = startRow;
        j = startCol;
        isBlock = startisBlock;
        DestroyableCount = startDestroyableCount;
        IsMoving = IsRemoved = false;
        if (!isProps)
            manager.setValuesDataOnMatrix(this, i, j);
        manager.ShowRestored(this);
        DestroyTemps();
        isMagnetOn = isMagnified = IsShaking = false;
        Temp = bottomBox = null;
        canClick = true;
        BlastAnimation?.Trigger("reset");
        MagnetAnimation?.Trigger("reset");
        isAnimating = false;
        startTriggers();
        checkMagnetSwitchNull();
    }

    /// <summary>Sets the state that the piece has in a position of a simulation. Shows nothing on the screen.</summary>
    /// <param name="row">From 0 at the top.</param>
    /// <param name="isStuck">Whether it can't be pushed.</param>
    /// <param name="isHeld">Whether a crane holds it.</param>
    /// <param name="uses">How many pieces a pelican can still swallow.</param>
    /// <param name="isRemoved">Whether it is gone from the board.</param>
    internal void Restore(int row, int column, bool isStuck, bool isHeld, int uses, bool isRemoved)
    {
        (i, j) = (row, column);
        canClick = !isStuck;
        isMagnified = isHeld;
        DestroyableCount = uses;
        IsRemoved = isRemoved;
        IsMoving = isAnimating = isMagnetOn = false;
        iHaveMagnetSwitch = Temp = bottomBox = null;
    }

    /// <summary>Removes the piece from the board of Held at Customs until the level is reset.</summary>
    /// <param name="canCount">For a crate: whether this counts towards the win. If not, the crate is shown as lost.</param>
    public void selfDestroy(bool canCount)
    {
        manager.Schedule.Cancel(this);
        if (IsMoving)
            manager.movingObjects--;
        IsMoving = false;
        Temp?.IsShaking = false;
        if (isDestroyable && canCount)
            manager.destroyedObjects++;
        DestroyTemps();
        checkMagnetSwitchNull();
        bool isLost = isDestroyable && !canCount;
        (isBomb ? manager.BombBlastSound : manager.boxDestroySound)?.StartPlayingAudio(isLost ? 1 : 0);
        manager.removeValuesFromMatrix(this);
        IsRemoved = true;
        manager.ShowRemoved(this, isLost);
    }

    /// <summary>Creates a piece of the same kind for simulations. It has no scene object, and the caller has to put it on a board.</summary>
    internal Box CopyKind() => new()
    {
        code = code,
        isBlock = isBlock,
        isProps = isProps,
        isDestroyable = isDestroyable,
        isTempBlock = isTempBlock,
        isLawa = isLawa,
        isDestroyer = isDestroyer,
        isBomb = isBomb,
        isTrap = isTrap,
        isSkull = isSkull,
        isFrom = isFrom,
        isTo = isTo,
        isLeftBlock = isLeftBlock,
        isRightBlock = isRightBlock,
        isMagnet = isMagnet,
        isMagnetSwitch = isMagnetSwitch,
        isRightLaser = isRightLaser,
        isLeftLaser = isLeftLaser,
        isUpLaser = isUpLaser,
        isDownLaser = isDownLaser,
        DestroyableCount = DestroyableCount,
    };

    /// <summary>Removes the beam of this lamp, if there is one. Called when the flash is over, and when the piece disappears or is reset.</summary>
    public void DestroyTemps()
    {
        temp.ForEach(thing => thing.Destroy());
        temp.Clear();
    }
}
