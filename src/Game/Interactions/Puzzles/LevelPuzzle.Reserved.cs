// Other names of Restart, SkipToEnd and IsPaused, by which scenes can call them.
namespace Quor_Common;

public abstract partial class LevelPuzzle
{
    public void GameRestart() => Restart();

    public void Reset() => Restart();

    public void Reset_puzzle() => Restart();

    public void Reset_solving() => Restart();

    public void ResetA() => Restart();

    public void ResetAll() => Restart();

    public void ResetFunc() => Restart();

    public void ResetGame() => Restart();

    public void ResetPositions() => Restart();

    public void ResetSolving() => Restart();

    public void RestartGame() => Restart();

    public void RestartsPuzzle() => Restart();

    public void GameSkip() => SkipToEnd();

    public void Skip() => SkipToEnd();

    public void Skip_Puzzle() => SkipToEnd();

    public void SkipAll() => SkipToEnd();

    public void SkipFun() => SkipToEnd();

    public void SkipGame() => SkipToEnd();

    public void SkipPuzzle() => SkipToEnd();

    public void SkipTheGame() => SkipToEnd();

    public void Canclick(bool value) => IsPaused = !value;

    public void CanSwipe(bool value) => IsPaused = !value;

    public void stoapandcontinue(bool value) => IsPaused = !value;

    public void Stopandcontinue(bool value) => IsPaused = !value;
}
