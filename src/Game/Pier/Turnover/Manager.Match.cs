using Engine;

namespace Quor.ExtraPuzzle_2;

/// <summary>Everything falls; what then touches two of its kind is sold; and so on, until the tray is still.</summary>
public sealed partial class Manager
{
    internal const int SwingSound = 0, LandSound = 1, SoldSound = 2;

    private const int BellSound = 3; // For a second sale in one move.

    public Speaker? audioManager;
    public Node? MainParent; // Of the crumbs.
    public Node? Slot, Bun;
    public Node? Baker; // Glad of every sale.
    public List<Node> Tarts = []; // One of each filling.
    public float duration = 0.45f; // Of a turn.
    public float fallSpeed = 14;
    public float fadeOutDuration = 0.3f;
    public int PointMask = Physics.Layers(1), colorMask = Physics.Layers(2);

    public List<Colors> allcolors = [], blocks = [], matchedColors = [];
    public List<rayPoint> allRayPoints = [];

    private int _sales; // In this move.

    public bool isMoving => isMovingg || allcolors.Exists(tart => tart.isMoving) || blocks.Exists(bun => bun.isMoving);

    /// <summary>One or two of a filling are left over: they will never be sold.</summary>
    private bool IsHopeless => allcolors.Where(tart => tart.Node.IsOn).GroupBy(tart => tart.ColorCode).Any(alike => alike.Count() < 3);

    public void setColors(Colors tart)
    {
        if (!allcolors.Contains(tart))
            allcolors.Add(tart);
    }

    public void setBlocks(Colors bun)
    {
        if (!blocks.Contains(bun))
            blocks.Add(bun);
    }

    public void triggerFall()
    {
        if (allRayPoints.Sum(probe => probe.getData()) > 0 || !canPlay)
            return;
        canPlay = false;
        Run(delayCall());
    }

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

        if (++_sales == 2)
            Play(BellSound);
        Baker?.PunchScale(0.08f, 0.35f);
        foreach (Colors tart in matchedColors)
            tart.fadeOutEffect();
    }

    internal void Play(int sound) => audioManager?.PlayOnce(sound);

    private void Match(Colors tart, Colors? first, Colors? second)
    {
        if (first?.ColorCode == tart.ColorCode && second?.ColorCode == tart.ColorCode)
            matchedColors.AddRange(new[] { tart, first, second }.Except(matchedColors));
    }
}
