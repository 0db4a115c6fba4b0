// What happens when a level is won: the rest of the board falls down, the reward is shown, and the next level is built.
using System.Numerics;
using Engine;

namespace Quor_Common.EyesBlade;

public sealed partial class Manager
{
    private const float SecondsToFallApart = 1.1f;

    /// <summary>How many stars a win in Held at Customs pays: 3, and one less for each reset, but at least 1.</summary>
    private int Reward => Math.Max(1, 3 - resetCount);

    /// <summary>
    /// Ends the level of Held at Customs as won. The win panel opens a moment later, but not in simulations and levels that the player has built. Called when
    /// no crate is left. Does nothing the second time.
    /// </summary>
    public void winCheck()
    {
        if (isWin)
            return;
        isWin = true;
        earnedCoinsPuzzleManager?.AnnounceWin(OpenWinPanel);
        if (HasScene)
            Run(win());
    }

    private IEnumerator<Wait?> win()
    {
        yield return Wait.Seconds(0.35f); // The last crates are still disappearing.
        yield return Wait.For(ApplyRealGravity());
        OpenWinPanel();
        OnEmpty.Raise();
        levelIndex++;
        Later(1, LoadLevel);
    }

    private void OpenWinPanel() => earnedCoinsPuzzleManager?.ShowCoinCollectEffect(Reward, 2);

    /// <summary>
    /// Saves that the player goes on with the next level of Held at Customs. Called when the player has taken the reward; if they leave before, they find the
    /// level that they have won again. Also called when the game opens, if it was killed just after the reward was paid. Then this opens the next level, too.
    /// </summary>
    public void SaveNextLevel()
    {
        if (levelIndex == getLevel())
        {
            levelIndex++;
            LoadLevel();
        }

        setLevel(levelIndex % boxMatrixDatas.Length);
    }

    /// <summary>After a win, lets the pieces that are left drop out of the screen, one cell after the other from the lowest row up.</summary>
    private IEnumerator<Wait?> ApplyRealGravity()
    {
        boxfallSound?.StartPlayingAudio(0);
        const int Cells = GameData.rows * GameData.cols;
        float time = 0;
        for (int cell = 0; cell < Cells; cell++)
        {
            while (time < cell * SecondsToFallApart / Cells)
            {
                yield return null;
                time += Time.Delta;
            }

            int row = GameData.rows - 1 - (cell / GameData.cols), column = cell % GameData.cols;
            Drop(presentObjects[row, column]);
            Drop(props[row, column]);
        }

        yield return Wait.Seconds(0.4f);
    }

    private void Drop(Box? box)
    {
        if (box == null)
            return;
        box.Node.Order = 1;
        box.Node.Add(new Collider { Circle = 0.1f, IsTrigger = true });
        box.Node.Add(new Body { Gravity = 3, Spin = App.Random.Next(-120, 120), Velocity = new Vector2((App.Random.NextSingle() * 2) - 1, 2) });
    }
}
