// What happens after the tray has moved: everything falls, tarts that touch are sold, and so on until nothing moves any more.
using Engine;

namespace Quor.ExtraPuzzle_2;

public sealed partial class Manager
{
    internal const int SwingSound = 0, LandSound = 1, SoldSound = 2;

    private const int BellSound = 3; // When a move leads to a second sale.

    public Speaker? audioManager;
    public Node? MainParent; // Parent of the crumbs that sold tarts leave.
    public Node? Slot, Bun; // Templates of a place on the tray, and of a stale bun.
    public Node? Baker; // The picture of the baker, who moves at each sale.
    public List<Node> Tarts = []; // Templates, one for each filling.
    public float duration = 0.45f; // Seconds that a turn of the tray takes.
    public float fallSpeed = 14; // Units per second.
    public float fadeOutDuration = 0.3f; // Seconds in which a sold tart vanishes.
    public int PointMask = Physics.Layers(1), colorMask = Physics.Layers(2); // The layers of places on the tray, and of the pieces on it.

    public List<Colors> allcolors = [], blocks = [], matchedColors = []; // All tarts of the level, also sold ones; all buns; the tarts that are being sold.
    public List<rayPoint> allRayPoints = []; // Below the tray. There is at least one for each column.

    private int _salesInMove;

    /// <summary>Whether the tray of Turnover is turning, or any tart or bun on it falls or vanishes.</summary>
    public bool isMoving => isMovingg || allcolors.Exists(tart => tart.isMoving) || blocks.Exists(bun => bun.isMoving);

    /// <summary>Whether the level can't be won any more, since one or two tarts of a filling are left over.</summary>
    private bool IsHopeless => allcolors.Where(tart => tart.Node.IsOn).GroupBy(tart => tart.ColorCode).Any(alike => alike.Count() < 3);

    /// <summary>Adds a tart to <see cref="allcolors"/>, unless it is there already. Each tart calls this itself when it is shown.</summary>
    public void setColors(Colors tart)
    {
        if (!allcolors.Contains(tart))
            allcolors.Add(tart);
    }

    /// <summary>Adds a bun to <see cref="blocks"/>, unless it is there already. Each bun calls this itself when it is shown.</summary>
    public void setBlocks(Colors bun)
    {
        if (!blocks.Contains(bun))
            blocks.Add(bun);
    }

    /// <summary>Lets all that lies on the tray of Turnover fall to the lowest free places. If there are no tarts left, the level is won.</summary>
    public void triggerFall()
    {
        if (allRayPoints.Sum(probe => probe.getData()) > 0 || !canPlay)
            return;
        canPlay = false;
        earnedCoinsManager?.AnnounceWin(OpenWinPanel);
        Run(delayCall());
    }

    /// <summary>
    /// Sells each tart that touches two others of its filling, and these with it. If there are none and the level can't be won any more, lets the replay button
    /// pulse. Called when everything has fallen.
    /// </summary>
    public void startMatches()
    {
        matchedColors.Clear();
        foreach (Colors tart in allcolors.Where(tart => tart.Node.IsShown))
        {
            tart.getNeighbours();
            Match(tart, tart.up, tart.right);
            Match(tart, tart.down, tart.left);
            Match(tart, tart.down, tart.right);
            Match(tart, tart.up, tart.left);
            Match(tart, tart.left, tart.right);
            Match(tart, tart.up, tart.down);
        }

        if (matchedColors.Count == 0)
        {
            if (IsHopeless)
                Stall?.PointAtReplay();
            return;
        }

        if (++_salesInMove == 2)
            Play(BellSound);
        Baker?.PunchScale(0.08f, 0.35f);
        foreach (Colors tart in matchedColors)
            tart.fadeOutEffect();
    }

    internal void Play(int sound) => audioManager?.PlayOnce(sound);

    /// <summary>Marks three tarts as sold if they have the same filling.</summary>
    /// <param name="first">A neighbour of the tart; null if there is none.</param>
    /// <param name="second">Another neighbour of the tart; null if there is none.</param>
    private void Match(Colors tart, Colors? first, Colors? second)
    {
        if (first?.ColorCode == tart.ColorCode && second?.ColorCode == tart.ColorCode)
            matchedColors.AddRange(new[] { tart, first, second }.Except(matchedColors));
    }
}
