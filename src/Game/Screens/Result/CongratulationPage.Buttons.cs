using Engine;
using Zeph;

namespace Korb_Mirel;

// The buttons with which the player leaves the page: to the next level, to the map or the home screen, or into the same level again.
public sealed partial class CongratulationPage
{
    /// <summary>Message that the server can't be reached.</summary>
    public Node? NoInternetPopDownObj;

    public void OpenNoInternetPopUp() => NoInternetPopDownObj?.Show();

    /// <summary>Opens the home screen.</summary>
    public void LoadHomePage() => ReturnToMenu();

    /// <summary>Opens the menu with the map of the current chapter.</summary>
    public void OpenNextLevelSelection()
    {
        UtilityData.mainMenuId = UtilityData.MenuOnMap;
        ReturnToMenu();
    }

    /// <summary>Starts the same level again.</summary>
    public void ResetLevel() => Enter(Data.CurrentLevel);

    /// <summary>Enters the next level. If it is locked, opens the dialog to unlock it; if it isn't released yet, a dialog that says so.</summary>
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

    /// <summary>Enters the next level, which the player has just unlocked.</summary>
    public void OpenNextLevelOnUnlock() => NextLevel();

    /// <summary>
    /// Shows the buttons with which the player goes on: other ones if there is no next level. Whether there is one may not be known yet if the game was started
    /// with this page; then both kinds stay hidden until <see cref="ShowButtonsWhenKnown"/> calls this again.
    /// </summary>
    private void ShowButtons()
    {
        bool hasNext = !_isLastLevel && LevelContent.IsAvailable(Data.CurrentLevel + 1);
        bool isLast = !hasNext && (_isLastLevel || LevelContent.CatalogueLoaded.IsCompleted);
        NextInternet?.IsOn = hasNext;
        Map?.IsOn = hasNext;
        MorePlay?.IsOn = hasNext;
        LastInternet?.IsOn = isLast;
        Neighbours?.IsOn = isLast;
    }

    /// <summary>
    /// Waits until the list of downloadable levels is loaded, and then shows the buttons with which the player goes on (<see cref="ShowButtons"/>).
    /// </summary>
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

    /// <summary>
    /// Deletes the downloaded files of the level that the player has just completed, to save space. If the player enters it again, it is downloaded again. Keeps
    /// them if the player has downloaded the whole chapter.
    /// </summary>
    private static void AsyncDeleteCurrentLevel()
    {
        int chapter = (int)Data.CurrentLevelCategory + 1;
        if (!Data.DownloadedQuorChapters.Contains(chapter))
            AddressableDownloadManager.Instance.Alive()?.DeleteQuorLevel(chapter, Data.CurrentLevel);
    }

    private void ReturnToMenu()
    {
        ClickBlock?.Show(); // Loading the menu takes a moment, in which nothing else may be pressed.
        AsyncDeleteCurrentLevel();
        Hub.LeaveLevel();
    }
}
