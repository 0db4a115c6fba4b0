// Cranes: while a piece stands on its switch, a crane is on. It then lifts the crate below it, and holds that until it is off or the
// crate is pushed aside.
namespace Quor_Common.EyesBlade;

public sealed partial class Box
{
    /// <summary>Turns this crane on: it lifts the first piece below it, if that is a crate, and holds it.</summary>
    public void onMagnetSelf() => SetMagnet(true);

    /// <summary>Turns this crane off. It then releases the crate that it holds.</summary>
    public void offMagnetSelf() => SetMagnet(false);

    /// <summary>
    /// Lets a crane in Held at Customs act; called when nothing moves. If it is on and the first piece below it is a crate, it begins to lift that. If it
    /// is off, or the crate that it held has gone, it releases the crate.
    /// </summary>
    /// <returns>Whether it has begun to lift a crate, or released one.</returns>
    internal bool UpdateCrane()
    {
        if (IsRemoved || !isMagnetOn || (bottomBox != null && manager.FindLowestEmptyRow(i, j) != bottomBox))
            return Release();
        if (Temp != null || manager.FindLowestEmptyRow(i, j) is not { isDestroyable: true } nearest)
            return false;
        Temp = nearest;
        manager.magnetSound?.StartPlayingAudio(0);
        nearest.IsShaking = true;
        manager.Schedule.After(duration, this, () => Pull(nearest));
        return true;
    }

    /// <summary>Whether this crate shakes, as it does for a moment before a crane lifts it.</summary>
    internal bool IsShaking { get; private set; }

    private void SetMagnet(bool isOn)
    {
        if (isMagnetOn == isOn)
            return;
        isMagnetOn = isOn;
        MagnetAnimation?.Trigger(isOn ? "play" : "reset");
    }

    private void Pull(Box box)
    {
        box.IsShaking = false;
        if (isMagnetOn && manager.movingObjects == 0 && manager.FindLowestEmptyRow(i, j) == box)
        {
            bottomBox = box;
            box.Magnify(i + 1, j);
        }
        else
        {
            Temp = null; // The crate was pushed away or has disappeared meanwhile.
        }
    }

    /// <summary>Lifts this crate into the given cell, right below a crane, which then holds it there.</summary>
    private void Magnify(int row, int column)
    {
        isMagnified = true;
        manager.removeValuesFromMatrix(this);
        manager.setValuesDataOnMatrix(this, row, column);
        manager.ApplyGravity();
    }

    private bool Release()
    {
        if (Temp == null)
            return false;
        Box? held = bottomBox;
        if (held == null)
            return false; // The chosen crate still shakes: Pull decides about it.
        bottomBox = Temp = null;
        if (held.isMagnified)
        {
            held.isMagnified = false;
            if (!held.IsRemoved)
                held.movePlace();
        }

        return true;
    }
}
