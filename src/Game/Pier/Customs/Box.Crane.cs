namespace Quor_Common.EyesBlade;

/// <summary>A crane that is on lifts the nearest crate below it and holds it, as long as somebody stands on its switch.</summary>
public sealed partial class Box
{
    public void onMagnetSelf() => SetMagnet(true);

    public void offMagnetSelf() => SetMagnet(false);

    /// <summary>Asked whenever nothing moves.</summary>
    /// <returns>Whether it did anything.</returns>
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

    /// <summary>Trembles before it is lifted.</summary>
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
            Temp = null; // It was pushed away, or went home meanwhile.
        }
    }

    private void Magnify(int targetRow, int targetCol)
    {
        isMagnified = true;
        manager.removeValuesFromMatrix(this);
        manager.setValuesDataOnMatrix(this, targetRow, targetCol);
        manager.ApplyGravity();
    }

    private bool Release()
    {
        if (Temp == null)
            return false;
        Box? held = bottomBox;
        if (held == null)
            return false; // It is still trembling, and will be asked afterwards.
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
