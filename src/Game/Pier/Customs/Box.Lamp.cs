using System.Numerics;

namespace Quor_Common.EyesBlade;

/// <summary>Customs lamps shine along their row or column every few seconds. A crate that is seen there is sent back, and all others with it.</summary>
public sealed partial class Box
{
    private const double SecondsBetweenFlashes = 3, FlashSeconds = 0.2, SecondsToReset = 0.3;

    internal bool IsLamp => isRightLaser || isLeftLaser || isUpLaser || isDownLaser;

    /// <summary>Begins to shine, if it can.</summary>
    public void startTriggers()
    {
        if (!IsLamp || isForLevelArrange || !manager.HasScene)
            return;
        BlastAnimation?.Trigger("play"); // It glows more and more.
        manager.Schedule.After(SecondsBetweenFlashes, this, Flash, isEndless: true);
    }

    /// <summary>Whom its light falls on; it goes through crates and ends at anything else.</summary>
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
            manager.Schedule.After(FlashSeconds / 2, this, beam.Show, isEndless: true);
        }

        manager.Schedule.After(FlashSeconds, this, () => RemoveCaught(seen), isEndless: true);
    }

    private void RemoveCaught(List<Box> seen)
    {
        foreach (Box box in seen.Where(box => !box.IsRemoved))
            box.selfDestroy(true);
        DestroyTemps();
        manager.Schedule.After(SecondsToReset, this, () =>
        {
            if (seen.Count > 0)
                manager.resetGame();
            if (seen.Count == 0 || manager.isWin)
                startTriggers(); // A reset has begun anew by itself.
        }, isEndless: true);
    }
}
