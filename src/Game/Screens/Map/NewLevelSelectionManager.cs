using System.Numerics;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Places the current chapter's levels along the route on the map.</summary>
public sealed class NewLevelSelectionManager : Component
{
    /// <summary>One button for each level of the longest chapter. Shorter chapters hide the rest.</summary>
    public List<NewLevelSelect> LevelSelctionButtons = [];

    /// <summary>Points along the route. A chapter's levels are spread evenly between the first and the last.</summary>
    public List<Vector2> Route = [];

    public LevelSelectionManager? LevelSelectionManager;
    /// <summary>Asks before the player skips levels, and with them a part of the story.</summary>
    public Node? AheadQuestion;
    public Label? AheadText;

    /// <summary>Shows and hides the download buttons of single levels. Hidden itself if the chapter has no levels to download.</summary>
    public Node? DownloadsSwitch;

    /// <summary>Suggestions of other games, shown when the chapter is finished.</summary>
    public List<Button> BestGamesLinkButtons = [];

    /// <summary>Links for these buttons, as <see cref="GameLink"/> reads them. The first that the player doesn't know yet are shown.</summary>
    public List<string> BestGamesLinks = [];

    /// <summary>A drawing in the place of these suggestions, hidden while they are shown.</summary>
    public Node? Pencil;

    public Art? completedLevelSprite, unlockStateSprite, defaultSprite, currentlyPlayingSprite, resumeStateSprite, comingSprite;

    private int _levelAhead; // The level that AheadQuestion asks about.

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Whether each level shows its buttons for download and deletion.</summary>
    public bool ShowsDownloads { get; private set; }

    /// <summary>Redraws the buttons of all levels.</summary>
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

    /// <summary>Enters a locked level as soon as the player has paid for it.</summary>
    public void OpenNextLevelOnUnlock() => Open(Hub.gameData.currentLevelForPurchase);

    /// <summary>Enters the level that was pressed. Asks first if that skips levels, unless the player has been in it before.</summary>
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
        AheadText?.Text = LocalizationManager.Localize("Ahead_Text", UtilityClass.GetCurrentLevelNumber(category, next));
        AheadQuestion?.Show();
    }

    public void ToggleDownloads()
    {
        ShowsDownloads = !ShowsDownloads;
        UpdateUIChanges();
    }

    /// <summary>Enters the level that was chosen, after the player has agreed to skip others.</summary>
    public void OpenAhead()
    {
        AheadQuestion?.Hide();
        Open(_levelAhead);
    }

    /// <summary>Enters a level, or says that it isn't released yet.</summary>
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

    private Vector2 PlaceOnRoute(int index, int count)
    {
        float at = count > 1 ? index * (Route.Count - 1f) / (count - 1) : 0;
        int before = Math.Min((int)at, Route.Count - 2);
        return Vector2.Lerp(Route[before], Route[before + 1], at - before);
    }
}
