// Lamps: every few seconds, a lamp flashes along its row or column. If a crate lies in its beam, the level is reset.
using System.Numerics;

namespace Quor_Common.EyesBlade;

public sealed partial class Box
{
    private const double SecondsBetweenFlashes = 3, FlashSeconds = 0.2, SecondsToReset = 0.3;

    internal bool IsLamp => isRightLaser || isLeftLaser || isUpLaser || isDownLaser;

    /// <summary>Starts the countdown to a lamp's next flash. Does nothing for other pieces, in the editor and in simulations.</summary>
    public void startTriggers()
    {
        if (!IsLamp || isForLevelArrange || !manager.HasScene)
            return;
        BlastAnimation?.Trigger("play"); // The lamp's glow grows until the flash.
        manager.Schedule.After(SecondsBetweenFlashes, this, Flash, isRepeating: true);
    }

    /// <summary>Returns the crates that the light of this lamp falls on. It goes through crates, and ends at any other piece.</summary>
    /// <param name="end">Column and row of the last cell that is lit: that of the piece that stops the light, or one at the edge of the board.</param>
    internal List<Box> FindCratesInBeam(out Vector2 end)
    {
        (int down, int right) = isRightLaser ? (0, 1) : isLeftLaser ? (0, -1) : isUpLaser ? (-1, 0) : (1, 0);
        var seen = new List<Box>();
        end = new Vector2(j, i);
        for (int row = i + down, column = j + right; GameData.IsOnBoard(row, column); row += down, column += right)
        {
            end = new Vector2(column, row);
            if (manager.getBox(row, column) is not { } box)
                continue;
            if (!box.isDestroyable)
                break;
            seen.Add(box);
        }

        return seen;
    }

    private void Flash()
    {
        List<Box> seen = FindCratesInBeam(out Vector2 end);
        if (isRightLaser)
            seen.ForEach(box => box.canClick = false);
        LaserSound?.StartPlayingAudio(0);
        if (manager.CreateLaserLine(this, end) is { } beam)
        {
            temp.Add(beam);
            manager.Schedule.After(FlashSeconds / 2, this, beam.Show, isRepeating: true);
        }

        manager.Schedule.After(FlashSeconds, this, () => RemoveCaught(seen), isRepeating: true);
    }

    private void RemoveCaught(List<Box> seen)
    {
        foreach (Box box in seen.Where(box => !box.IsRemoved))
            box.selfDestroy(true);
        DestroyTemps();
        if (seen.Count > 0)
            manager.Fail(SecondsToReset); // The reset starts the lamp again.
        else
            manager.Schedule.After(SecondsToReset, this, startTriggers, isRepeating: true);
    }
}
