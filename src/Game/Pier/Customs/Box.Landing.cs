namespace Quor_Common.EyesBlade;

/// <summary>What happens to a thing that has come to rest on another.</summary>
public sealed partial class Box
{
    private const double SecondsToBreak = 1;

    public Box? getDownBox() => manager.getBox(i + 1, j);

    /// <summary>The first that has something to say about it decides.</summary>
    public void checkDownProperties()
    {
        if (getDownBox() != null)
            _ = checkLawas() || checktempBox() || checkBomb() || checkDestroyer() || checkisTrap() || checkMagnetSwitch();
    }

    /// <summary>Tar: whoever sinks in it never comes home.</summary>
    public bool checkLawas()
    {
        if (getDownBox() is not { isLawa: true })
            return false;
        if (isDestroyable)
            manager.Fail(0.5);
        selfDestroy(!isDestroyable);
        return true;
    }

    /// <summary>A rotten plank bears things for a second.</summary>
    public bool checktempBox()
    {
        if (getDownBox() is not { isTempBlock: true, isAnimating: false } plank)
            return false;
        plank.Delay();
        return true;
    }

    public bool checkBomb()
    {
        if (getDownBox() is not { isBomb: true } barrel)
            return false;
        barrel.isHaveBomb();
        return true;
    }

    /// <summary>A pelican swallows crates until it is full.</summary>
    public bool checkDestroyer()
    {
        if (getDownBox() is not { isDestroyer: true, DestroyableCount: > 0 } pelican)
            return false;
        if (--pelican.DestroyableCount == 0)
            pelican.spwanBoxTomyPlace(manager.getLevelObjects(Manager.FullPelican));
        selfDestroy(true);
        return true;
    }

    /// <summary>Glue.</summary>
    public bool checkisTrap()
    {
        if (getDownBox() is not { isTrap: true })
            return false;
        canClick = false;
        return true;
    }

    public bool checkMagnetSwitch()
    {
        if (getDownBox() is not { isMagnetSwitch: true, MagnetBox: { } crane } plate)
            return false;
        if (iHaveMagnetSwitch != plate)
            manager.MagnetSwitchSound?.StartPlayingAudio(0);
        iHaveMagnetSwitch = plate;
        manager.ShowSwitch(plate, isOn: true);
        crane.onMagnetSelf();
        return true;
    }

    /// <summary>It is on its switch no more.</summary>
    public void checkMagnetSwitchNull()
    {
        if (iHaveMagnetSwitch is not { } plate)
            return;
        manager.ShowSwitch(plate, isOn: false);
        plate.MagnetBox?.offMagnetSelf();
        iHaveMagnetSwitch = null;
    }

    /// <summary>Takes all nine cells round a barrel along.</summary>
    public void isHaveBomb()
    {
        for (int row = i - 1; row <= i + 1; row++)
        {
            for (int column = j - 1; column <= j + 1; column++)
                manager.addMatchedBox(manager.getBox(row, column));
        }

        manager.DestroyMatchedBoxes();
        manager.ApplyGravity();
    }

    /// <summary>Another thing takes its place until the level begins anew.</summary>
    public void spwanBoxTomyPlace(Box template)
    {
        Box other = manager.Spawn(template, i, j);
        selfDestroy(true);
        manager.setValuesDataOnMatrix(other, i, j);
    }

    /// <summary>A push against a chute goes down it, if there is room below its other end.</summary>
    public bool checkTeleBox(int row, int col)
    {
        if (ChuteEndFrom(row, col) is not { } end)
            return false;
        TelePort(end.i, end.j);
        return true;
    }

    /// <summary>The end of the chute that begins in a cell, or null if none begins there or something lies below its end.</summary>
    private Box? ChuteEndFrom(int row, int col) =>
        manager.getBox(row, col) is { isFrom: true, toBox: { IsRemoved: false } end } && GameData.IsOnBoard(end.i + 1, end.j) && !manager.isAnyObjectInCell(end.i + 1, end.j) ? end : null;

    /// <param name="row">Of the chute's end; it comes out below.</param>
    public void TelePort(int row, int col)
    {
        manager.boxDropSound?.StartPlayingAudio(0);
        checkMagnetSwitchNull();
        isMagnified = false;
        manager.removeValuesFromMatrix(this);
        (i, j) = (row, col);
        MoveTo(row + 1, col, Land);
    }

    private void Delay()
    {
        isAnimating = true;
        BlastAnimation?.Trigger("play");
        BlastSound?.StartPlayingAudio(0);
        manager.Schedule.After(SecondsToBreak, this, () =>
        {
            manager.removeValuesFromMatrix(this);
            isAnimating = false;
            if (manager.isAnyObjectInCell(i - 1, j))
                manager.ApplyGravity();
        });
    }
}
