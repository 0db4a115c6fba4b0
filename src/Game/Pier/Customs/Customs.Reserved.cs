namespace Quor_Common.EyesBlade;

public sealed partial class Manager
{
    /// <summary>Opens the next level after a second, without a reward. Doesn't save it. After the last level comes the first.</summary>
    public void skipLevel()
    {
        clearDataOverNextLevel();
        levelIndex = (levelIndex + 1) % boxMatrixDatas.Length;
        Later(1, draw);
    }

    /// <summary>Calls <see cref="setLevel"/> with the present level. Doesn't reset it, despite the name.</summary>
    public void resetLevel() => setLevel(levelIndex);
}
