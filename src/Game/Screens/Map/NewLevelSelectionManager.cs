using System.Numerics;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Lays the current chapter's levels out along the way on the map.</summary>
public sealed class NewLevelSelectionManager : Component
{
    /// <summary>As many as the longest chapter has levels.</summary>
    public List<NewLevelSelect> LevelSelctionButtons = [];

    /// <summary>The way. A chapter with another number of levels has them at equal parts of it.</summary>
    public List<Vector2> Route = [];

    public LevelSelectionManager? LevelSelectionManager;
    /// <summary>Asks before the player skips a part of the story.</summary>
    public Node? AheadQuestion;
    public Label? AheadText;

    /// <summary>There while levels can be fetched one by one.</summary>
    public Node? RoomDoor;

    /// <summary>For who has finished the chapter: what else there is to play.</summary>
    public List<Button> BestGamesLinkButtons = [];

    /// <summary>As <see cref="GameLink"/> reads them; the first that the player doesn't know yet are shown.</summary>
    public List<string> BestGamesLinks = [];

    /// <summary>Lies where they are offered, and makes room for them.</summary>
    public Node? Pencil;

    public Art? completedLevelSprite, unlockStateSprite, defaultSprite, currentlyPlayingSprite, resumeStateSprite, comingSprite;

    private int _levelAhead; // That the question is about.

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Each level has buttons of its own, to be fetched or removed.</summary>
    public bool ShowsRoom { get; private set; }

    public void UpdateUIChanges()
    {
        EnumLevelCategory category = Hub.gameData.CurrentLevelCategory;
        int first = UtilityClass.GetFirstLevelNumberFromCategory(category);
        int count = UtilityClass.GetTotalNoOfLevels(category, Hub.levelData);
        RoomDoor?.IsOn = AddressableDownloadManager.LevelsOf((int)category + 1).Length > 0;
        ChapterProgress? progress = Hub.levelData[category];
        int current = UtilityClass.GetLevelToGoOnWith(category, Hub.levelData);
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

    /// <summary>The player has just paid for a locked level: it opens at once.</summary>
    public void OpenNextLevelOnUnlock() => Open(Hub.gameData.currentLevelForPurchase);

    /// <summary>A level was chosen. Whoever has been in it before knows what they do.</summary>
    public void Choose(NewLevelSelect place)
    {
        EnumLevelCategory category = Hub.gameData.CurrentLevelCategory;
        int next = UtilityClass.GetLevelToGoOnWith(category, Hub.levelData);
        if (place.level <= next || place.currentlevelState != UtilityData.UNLOCK_STATE || !LevelContent.IsHere(place.level))
        {
            Open(place.level);
            return;
        }

        _levelAhead = place.level;
        AheadText?.Text = LocalizationManager.Localize("Ahead_Text", UtilityClass.GetCurrentLevelNumber(category, next));
        AheadQuestion?.Show();
    }

    public void ShowRoom()
    {
        ShowsRoom = !ShowsRoom;
        UpdateUIChanges();
    }

    public void OpenAhead()
    {
        AheadQuestion?.Hide();
        Open(_levelAhead);
    }

    public void Open(int level)
    {
        if (LevelContent.IsHere(level))
            LevelSelectionManager!.loadingPage!.EnterLevel(level);
        else
            LevelSelectionManager!.showPopUp(POPUPID.COMING_SOON_PANEL);
    }

    protected override void Enabled()
    {
        ShowsRoom = false;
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
