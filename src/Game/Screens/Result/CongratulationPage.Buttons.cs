using Engine;
using Zeph;

namespace Korb_Mirel;

// The buttons that lead on: to the next level, the map, the home screen, or into the same level again.
public sealed partial class CongratulationPage
{
    /// <summary>Message that there is no connection.</summary>
    public Node? NoInternetPopDownObj;

    public void OpenNoInternetPopUp() => NoInternetPopDownObj?.Show();

    public void LoadHomePage() => ReturnToMenu();

    /// <summary>Opens the chapter's map.</summary>
    public void OpenNextLevelSelection()
    {
        UtilityData.mainMenuId = 1;
        ReturnToMenu();
    }

    /// <summary>Enters the same level again.</summary>
    public void ResetLevel() => Enter(Data.CurrentLevel);

    /// <summary>Enters the next level. If that is locked or isn't released yet, a dialog says so.</summary>
    public void NextLevel()
    {
        int next = Data.CurrentLevel + 1;
        if (Hub.CheckIsLevelAdded(next) || !LevelContent.IsAvailable(next))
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

    /// <summary>Enters the next level as soon as the player has paid for it.</summary>
    public void OpenNextLevelOnUnlock() => NextLevel();

    /// <summary>
    /// Shows the buttons that lead on. Those for the last level wait until the list of levels is loaded: if the game has started with this page, that takes a
    /// moment.
    /// </summary>
    private void ShowButtons()
    {
        bool hasNext = !_isChapterDone && LevelContent.IsAvailable(Data.CurrentLevel + 1);
        bool isLast = !hasNext && (_isChapterDone || LevelContent.CatalogueLoaded.IsCompleted);
        NextInternet?.IsOn = hasNext;
        Map?.IsOn = hasNext;
        MorePlay?.IsOn = hasNext;
        LastInternet?.IsOn = isLast;
        Neighbours?.IsOn = isLast;
    }

    private IEnumerator<Wait?> ShowButtonsWhenKnown()
    {
        yield return Wait.For(LevelContent.CatalogueLoaded);
        ShowButtons();
    }

    private void Enter(int level)
    {
        if (level != Data.CurrentLevel)
            AsyncDeleteCurrentLevel();
        loadingPage?.EnterLevel(level);
    }

    /// <summary>Deletes the level's downloaded files. They are downloaded again if the player comes back to it.</summary>
    private static void AsyncDeleteCurrentLevel() =>
        AddressableDownloadManager.Instance.Alive()?.DeleteQuorLevel((int)Data.CurrentLevelCategory + 1, Data.CurrentLevel);

    private void ReturnToMenu()
    {
        ClickBlock?.Show(); // Loading the menu takes a moment, in which nothing else may be pressed.
        AsyncDeleteCurrentLevel();
        Hub.LeaveLevel();
    }
}
