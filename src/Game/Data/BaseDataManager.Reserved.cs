// Members whose names are fixed, and that nothing uses yet. Whoever uses one moves it to the main file.
using System.Runtime.CompilerServices;

namespace Korb_Mirel;

public abstract partial class BaseDataManager
{
    public Action? OnLevelReset;
    public Action? OnHome;

    /// <summary>Pays for a help in a level, if the player has enough.</summary>
    /// <returns>Whether it was paid. If not, nothing has changed.</returns>
    public abstract bool DeductGoldCoinCount(DeductGoldCoinCountID goldCoinCountID);
    public abstract bool DeductHintCount(DeductHintCountID hintCountID);
    public abstract bool DeductVideoCount(DeductVideoCountID videoCountID);
    public abstract bool DeductSkipCount(DeductSkipCountID skipCountID);

    public abstract void RemoveSilverCoinCount(int removeSilverCoin, int delayTime, [CallerMemberName] string reason = "");

    public abstract void RemoveSilverKeyCount(int removeSilverKey, int delayTime, [CallerMemberName] string reason = "");
    public abstract void AddHintCount(int addHint, int delayTime, [CallerMemberName] string reason = "");

    public abstract void AddVideoCount(int addVideo, int delayTime, [CallerMemberName] string reason = "");

    public abstract void AddSkipCount(int addSkip, int delayTime, [CallerMemberName] string reason = "");

    public abstract int GetCurrentLevel();
    public abstract void SetCurrentLevel(int currentLevel);
}
