namespace Quor_Common.EyesBlade;

public sealed partial class Manager
{
    /// <summary>On to the next level, without stars.</summary>
    public void skipLevel()
    {
        clearDataOverNextLevel();
        levelIndex = (levelIndex + 1) % boxMatrixDatas.Length;
        Later(1, draw);
    }

    public void resetLevel() => setLevel(levelIndex);
}
