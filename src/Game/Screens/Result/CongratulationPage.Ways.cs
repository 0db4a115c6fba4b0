using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Where the player goes from here.</summary>
public sealed partial class CongratulationPage
{
    /// <summary>Said when nobody answers.</summary>
    public Node? NoInternetPopDownObj;

    public void OpenNoInternetPopUp() => NoInternetPopDownObj?.Show();

    public void LoadHomePage() => Leave();

    /// <summary>To the level's place on the map.</summary>
    public void OpenNextLevelSelection()
    {
        UtilityData.mainMenuId = 1;
        Leave();
    }

    public void ResetLevel() => Enter(Data.CurrentLevel);

    public void NextLevel()
    {
        int next = Data.CurrentLevel + 1;
        if (Hub.CheckIsLevelAdded(next) || !LevelContent.IsHere(next))
        {
            popUpPage?.ShowPopup(POPUPID.COMING_SOON_PANEL);
        }
        else if (Hub.levelData[Data.CurrentLevelCategory]?.LevelState.ElementAtOrDefault(NumberInChapter) == UtilityData.LOCK_STATE)
        {
            Data.currentLevelForPurchase = next;
            popUpPage?.ShowPopup(POPUPID.PURCHASENEXTLEVEL);
        }
        else
        {
            Enter(next);
        }
    }

    /// <summary>It was paid for: no need to press again.</summary>
    public void OpenNextLevelOnUnlock() => NextLevel();

    /// <summary>Who comes here first of all, because the game ended before, may be faster than the news whether there is a next level.</summary>
    private void ShowWays()
    {
        bool hasNext = !_isChapterDone && LevelContent.IsHere(Data.CurrentLevel + 1);
        bool isLast = !hasNext && (_isChapterDone || LevelContent.Known.IsCompleted);
        NextInternet?.IsOn = hasNext;
        Map?.IsOn = hasNext;
        MorePlay?.IsOn = hasNext;
        LastInternet?.IsOn = isLast;
        Neighbours?.IsOn = isLast;
    }

    private IEnumerator<Wait?> ShowWaysWhenKnown()
    {
        yield return Wait.For(LevelContent.Known);
        ShowWays();
    }

    private void Enter(int level)
    {
        if (level != Data.CurrentLevel)
            AsyncDeleteCurrentLevel();
        loadingPage?.EnterLevel(level);
    }

    /// <summary>A finished level gives its room back. Should the player want it again, it comes again.</summary>
    private static void AsyncDeleteCurrentLevel() =>
        AddressableDownloadManager.Instance.Alive()?.DeleteQuorLevel((int)Data.CurrentLevelCategory + 1, Data.CurrentLevel);

    private void Leave()
    {
        ClickBlock?.Show(); // The menu takes a moment to come.
        AsyncDeleteCurrentLevel();
        Hub.LeaveLevel();
    }
}
