// What happens when a piece comes to rest on tar, a rotten plank, a barrel, a pelican, glue or a switch, or is pushed into a chute.
namespace Quor_Common.EyesBlade;

public sealed partial class Box
{
    private const double SecondsToBreak = 1;

    /// <summary>The piece in the cell right below this one; null if there is none.</summary>
    public Box? getDownBox() => manager.getBox(i + 1, j);

    /// <summary>
    /// Called for each piece of Held at Customs that can't fall, again after every push. If it lies on tar, a rotten plank, a barrel, a hungry pelican, glue or
    /// a crane's switch, carries out what that does.
    /// </summary>
    public void checkDownProperties()
    {
        if (getDownBox() != null)
            _ = checkLawas() || checktempBox() || checkBomb() || checkDestroyer() || checkisTrap() || checkMagnetSwitch();
    }

    /// <summary>If this piece lies on tar, it sinks and disappears. If a crate sinks, the level is lost.</summary>
    /// <returns>Whether it lies on tar.</returns>
    public bool checkLawas()
    {
        if (getDownBox() is not { isLawa: true })
            return false;
        if (isDestroyable)
            manager.Fail(0.5);
        selfDestroy(!isDestroyable);
        return true;
    }

    /// <summary>If this piece lies on a rotten plank, the plank begins to break.</summary>
    /// <returns>Whether it does. False also if the plank is breaking already.</returns>
    public bool checktempBox()
    {
        if (getDownBox() is not { isTempBlock: true, isAnimating: false } plank)
            return false;
        plank.Delay();
        return true;
    }

    /// <summary>If this piece lies on a barrel, the barrel explodes.</summary>
    /// <returns>Whether it lies on one.</returns>
    public bool checkBomb()
    {
        if (getDownBox() is not { isBomb: true } barrel)
            return false;
        barrel.isHaveBomb();
        return true;
    }

    /// <summary>
    /// If this piece lies on a hungry pelican, the pelican swallows it; for a crate, that counts as freed. A full pelican is replaced by a sleeping one, on
    /// which pieces can lie.
    /// </summary>
    /// <returns>Whether it was swallowed.</returns>
    public bool checkDestroyer()
    {
        if (getDownBox() is not { isDestroyer: true, DestroyableCount: > 0 } pelican)
            return false;
        if (--pelican.DestroyableCount == 0)
            pelican.spwanBoxTomyPlace(manager.getLevelObjects(Manager.FullPelican));
        else
            manager.ShowUses(pelican);
        selfDestroy(true);
        return true;
    }

    /// <summary>Makes this piece stick if it lies on glue: it can't be pushed until it falls, for example because a barrel has removed the glue.</summary>
    /// <returns>Whether it lies on glue.</returns>
    public bool checkisTrap()
    {
        if (getDownBox() is not { isTrap: true })
            return false;
        canClick = false;
        return true;
    }

    /// <summary>If this piece lies on the switch of a crane, turns the crane on.</summary>
    /// <returns>Whether it lies on such a switch.</returns>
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

    /// <summary>If this piece stood on the switch of a crane, turns the crane off. Called when the piece is pushed away, disappears or is reset.</summary>
    public void checkMagnetSwitchNull()
    {
        if (iHaveMagnetSwitch is not { } plate)
            return;
        manager.ShowSwitch(plate, isOn: false);
        plate.MagnetBox?.offMagnetSelf();
        iHaveMagnetSwitch = null;
    }

    /// <summary>
    /// Lets this barrel explode: it disappears with all pieces in the eight cells round it, even walls, but not brushes. If the inspector's tea is among them,
    /// the level is lost.
    /// </summary>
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

    /// <summary>Replaces this piece by another one until the level is reset.</summary>
    public void spwanBoxTomyPlace(Box template)
    {
        Box other = manager.Spawn(template, i, j);
        selfDestroy(true);
        manager.setValuesDataOnMatrix(other, i, j);
    }

    /// <summary>
    /// Moves this piece through the chute that begins in its cell, if there is one with room below its other end. Called when the piece was pushed there.
    /// </summary>
    /// <param name="row">Row of the cell into which the piece is pushed, from 0 at the top.</param>
    /// <returns>Whether the piece has moved.</returns>
    public bool checkTeleBox(int row, int col)
    {
        if (ChuteEndFrom(row, col) is not { } end)
            return false;
        TelePort(end.i, end.j);
        return true;
    }

    /// <summary>The other end of the chute that begins in the given cell; null if none begins there, or if a piece lies below its other end.</summary>
    private Box? ChuteEndFrom(int row, int col) =>
        manager.getBox(row, col) is { isFrom: true, toBox: { IsRemoved: false } end }
        && GameData.IsOnBoard(end.i + 1, end.j) && !manager.isAnyObjectInCell(end.i + 1, end.j) ? end : null;

    /// <summary>Moves this piece to the end of a chute, from where it drops into the cell below.</summary>
    /// <param name="row">Row of the chute's end, not of the cell below. Rows count from 0 at the top.</param>
    public void TelePort(int row, int col)
    {
        manager.boxDropSound?.StartPlayingAudio(0);
        checkMagnetSwitchNull();
        isMagnified = false;
        manager.removeValuesFromMatrix(this);
        (i, j) = (row, col);
        MoveTo(row + 1, col, Land);
    }

    /// <summary>Lets this rotten plank break after a second.</summary>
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
