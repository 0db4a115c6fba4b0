using System.Numerics;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Places the buttons of the current chapter's levels along a route on the map, and enters the level that the player clicks.</summary>
public sealed class NewLevelSelectionManager : Component
{
    /// <summary>
    /// Buttons for the levels, in their order. There are enough for the longest chapter; those that the current chapter doesn't need are hidden.
    /// </summary>
    public List<NewLevelSelect> LevelSelctionButtons = [];

    /// <summary>
    /// Points of the route on the map, as positions of the levels' buttons within their parent. The chapter's levels are distributed evenly between the first
    /// and the last point.
    /// </summary>
    public List<Vector2> Route = [];

    public LevelSelectionManager? LevelSelectionManager;
    /// <summary>Dialog that appears when the player wants to enter a level before those that come first in the story.</summary>
    public Node? AheadQuestion;
    public Label? AheadTitle, AheadText;

    /// <summary>Button that shows or hides the download buttons of all levels. Hidden if the chapter has no levels to download.</summary>
    public Node? DownloadsSwitch;

    /// <summary>Buttons that recommend other chapters and small games, once the chapter is completed.</summary>
    public List<Button> BestGamesLinkButtons = [];

    /// <summary>
    /// Links for <see cref="BestGamesLinkButtons"/>, such as "game:chapter/37" or "game:minigame/5". The first ones that the player hasn't played yet are
    /// shown.
    /// </summary>
    public List<string> BestGamesLinks = [];

    /// <summary>Drawing of a pencil on the map. Hidden while <see cref="BestGamesLinkButtons"/> are shown, which take its place.</summary>
    public Node? Pencil;

    // Pictures of a level's button, one for each state of the level. comingSprite: the level isn't released yet.
    public Art? completedLevelSprite, unlockStateSprite, defaultSprite, currentlyPlayingSprite, resumeStateSprite, comingSprite;

    private int _levelAhead; // The level that the player wants to enter while AheadQuestion is shown.

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Whether the buttons for downloading and deleting are shown at each level now. <see cref="DownloadsSwitch"/> changes this.</summary>
    public bool ShowsDownloads { get; private set; }

    /// <summary>Shows the present state of all levels of the current chapter on the map's buttons.</summary>
    public void UpdateUIChanges()
    {
        EnumLevelCategory category = Hub.gameData.CurrentLevelCategory;
        int first = UtilityClass.GetFirstLevelNumberFromCategory(category);
        int count = UtilityClass.GetTotalNoOfLevels(category, Hub.levelData);
        DownloadsSwitch?.IsOn = AddressableDownloadManager.LevelsOf((int)category + 1).Length > 0;
        ChapterProgress? progress = Hub.levelData[category];
        int current = UtilityClass.GetLevelToContinue(category, Hub.levelData);
        for (int i = 0; i < LevelSelctionButtons.Count; i++)
        {
            NewLevelSelect button = LevelSelctionButtons[i];
            button.Node.IsOn = progress != null && i < count;
            if (!button.Node.IsOn)
                continue;
            button.Node.Position = PlaceOnRoute(i, count);
            button.level = first + i;
            button.star = progress!.LevelStars[i];
            button.currentlevelState = progress.LevelCompleted[i] == UtilityData.COMPLETED_STATE ? UtilityData.COMPLETED_STATE : progress.LevelState[i];
            button.LevelNumberText?.Text = $"{UtilityClass.GetCurrentLevelNumber(category, first + i)}";
            button.NewUpdateLevels(this, isCurrent: current == first + i);
        }
    }

    /// <summary>Enters the level that the player has just unlocked.</summary>
    public void OpenNextLevelOnUnlock() => Open(Hub.gameData.currentLevelForPurchase);

    /// <summary>
    /// Enters the level that the player has clicked. If they would miss earlier levels, asks first; but not for a level that they have entered before.
    /// </summary>
    public void Choose(NewLevelSelect place)
    {
        EnumLevelCategory category = Hub.gameData.CurrentLevelCategory;
        int next = UtilityClass.GetLevelToContinue(category, Hub.levelData);
        if (place.level <= next || place.currentlevelState != UtilityData.UNLOCK_STATE || !LevelContent.IsAvailable(place.level))
        {
            Open(place.level);
            return;
        }

        _levelAhead = place.level;
        AheadTitle?.Text = LocalizationManager.Localize("Ahead_Title", UtilityClass.GetCurrentLevelNumber(category, place.level));
        AheadText?.Text = LocalizationManager.Localize("Ahead_Text", UtilityClass.GetCurrentLevelNumber(category, next));
        AheadQuestion?.Show();
    }

    public void ToggleDownloads()
    {
        ShowsDownloads = !ShowsDownloads;
        UpdateUIChanges();
    }

    /// <summary>Enters the level that the player has clicked, after they have agreed to miss earlier ones.</summary>
    public void OpenAhead()
    {
        AheadQuestion?.Hide();
        Open(_levelAhead);
    }

    /// <summary>Enters a level. If it isn't released yet, opens a dialog that says so.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public void Open(int level)
    {
        if (LevelContent.IsAvailable(level))
            LevelSelectionManager!.loadingPage!.EnterLevel(level);
        else
            LevelSelectionManager!.showPopUp(POPUPID.COMING_SOON_PANEL);
    }

    protected override void Enabled()
    {
        ShowsDownloads = false;
        Hub.OnLevelUnlocked += OpenNextLevelOnUnlock;
        Hub.OnUIUpdate += UpdateUIChanges;
        UpdateUIChanges();
        EnumLevelCategory category = Hub.gameData.CurrentLevelCategory;
        bool isDone = UtilityClass.GetTotalNoOfLevelCompleted(category, Hub.levelData) == UtilityClass.GetTotalNoOfLevels(category, Hub.levelData);
        Recommendation.Offer(BestGamesLinkButtons, isDone ? BestGamesLinks : []);
        Pencil?.IsOn = !BestGamesLinkButtons.Exists(static button => button.Node.IsOn);
    }

    protected override void Disabled()
    {
        if (!Hub.Exists())
            return;
        Hub.OnLevelUnlocked -= OpenNextLevelOnUnlock;
        Hub.OnUIUpdate -= UpdateUIChanges;
    }

    /// <summary>Returns the position of a level's button on the map, within its parent.</summary>
    /// <param name="index">The level's index within the chapter, counted from 0.</param>
    /// <param name="count">How many levels the chapter has.</param>
    private Vector2 PlaceOnRoute(int index, int count)
    {
        float at = count > 1 ? index * (Route.Count - 1f) / (count - 1) : 0;
        int before = Math.Min((int)at, Route.Count - 2);
        return Vector2.Lerp(Route[before], Route[before + 1], at - before);
    }
}
