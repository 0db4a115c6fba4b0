namespace Quor_Common.EyesBlade;

public sealed partial class Manager
{
    /// <summary>Opens the next level without a reward. After the last level comes the first.</summary>
    public void skipLevel()
    {
        clearDataOverNextLevel();
        levelIndex = (levelIndex + 1) % boxMatrixDatas.Length;
        Later(1, draw);
    }

    /// <summary>Saves the present level as the one with which the player goes on. Doesn't reset it.</summary>
    public void resetLevel() => setLevel(levelIndex);
}
