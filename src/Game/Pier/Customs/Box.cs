using System.Numerics;
using Engine;

namespace Quor_Common.EyesBlade;

/// <summary>
/// A thing in the customs yard: what kind it is, and how it is at the moment. The rules are told in the other files of this class. They need no scene,
/// so the maker of levels tries its boards with them too.
/// </summary>
public sealed partial class Box : Component
{
    /// <summary>Equal ones go home together. Chutes and cranes have the number of their pair.</summary>
    public int code;

    // What kind of thing it is.
    public bool isBlock; // Never falls, and can't be pushed.
    public bool isProps; // Lies in a cell without filling it.
    public bool isDestroyable; // A crate with somebody in it.
    public bool isTempBlock, isLawa, isDestroyer, isBomb, isTrap, isSkull;
    public bool isFrom, isTo; // The two ends of a chute.
    public bool isLeftBlock, isRightBlock; // Nothing is pushed to the left, or to the right, into its cell.
    public bool isMagnet, isMagnetSwitch;
    public bool isRightLaser, isLeftLaser, isUpLaser, isDownLaser;
    public int DestroyableCount; // How many crates it can still swallow.

    public Manager manager = null!;
    public ScreenGrid? screenGrid;
    public int i, j; // Row and column.
    public bool canClick = true;
    public bool isMagnetOn, isMagnified, isAnimating;
    public Box? iHaveMagnetSwitch; // It stands on this one.
    public Box? MagnetBox; // A switch's crane.
    public Box? toBox; // Where a chute ends.
    public Box? bottomBox, Temp; // What a crane holds, and what it has chosen.

    /// <summary>In the editor's drawers, and wherever else no rule should touch it.</summary>
    public bool isForLevelArrange;

    public Node? BlastEffect, SinkEffect;
    public Animator? BlastAnimation, MagnetAnimation;
    public AudioManager? BlastSound, LaserSound;
    public float duration = 0.5f, magnitude = 0.1f; // Of the shaking before a crane lifts.

    /// <summary>What belongs to it for the time being, such as a lamp's beam.</summary>
    internal readonly List<Node> temp = [];

    internal int startRow, startCol, startDestroyableCount;
    internal bool startisBlock;
    private Vector2 _moveFrom; // Column and row where it sets out; it arrives at its own cell.
    private double _moveStart, _moveEnd;

    /// <summary>Gone home, or broken, until the level begins anew.</summary>
    public bool IsRemoved { get; private set; }

    public bool IsMoving { get; private set; }

    /// <summary>Column and row, with parts while it moves.</summary>
    internal Vector2 GridPosition
    {
        get
        {
            var to = new Vector2(j, i);
            return IsMoving ? Vector2.Lerp(_moveFrom, to, (float)Math.Clamp((manager.Schedule.Now - _moveStart) / (_moveEnd - _moveStart), 0, 1)) : to;
        }
    }

    /// <summary>The level's beginning, for <see cref="resetBox"/>.</summary>
    internal void SaveStart()
    {
        startRow = i;
        startCol = j;
        startisBlock = isBlock;
        startDestroyableCount = DestroyableCount;
    }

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

    /// <summary>As it was at another moment of a trial.</summary>
    internal void Restore(int row, int column, bool isStuck, bool isHeld, int uses, bool isOut)
    {
        (i, j) = (row, column);
        canClick = !isStuck;
        isMagnified = isHeld;
        DestroyableCount = uses;
        IsRemoved = isOut;
        IsMoving = isAnimating = isMagnetOn = false;
        iHaveMagnetSwitch = Temp = bottomBox = null;
    }

    /// <param name="canCount">Whether a crate has gone home by this.</param>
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

    /// <summary>Another one of its kind that is in no scene.</summary>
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

    public void DestroyTemps()
    {
        temp.ForEach(thing => thing.Destroy());
        temp.Clear();
    }
}
