using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Opens the two pages of a chapter: the one that tells its story, and the map on which the player chooses a level.</summary>
public sealed class MainMenuLevels : Component
{
    public MainMenuUpdated? mainMenuUpdated;

    /// <summary>The map on which the player chooses a level, see <see cref="LevelSelectionManager"/>.</summary>
    public Node? LevelSelectionPage;

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>Opens the page with a chapter's story. The chapter becomes the player's current one, unless none of its levels can be played yet.</summary>
    public void NewOpenQuorLevelSelectionPage(EnumLevelCategory category)
    {
        Data.TempCurrentLevelCategory = category;
        if (ChapterInfo.IsAvailable(category))
        {
            Data.MiniGameIndex = -1;
            Data.CurrentLevelCategory = category;
            mainMenuUpdated!.SetCategory();
        }

        mainMenuUpdated!.OpenStoryTelling();
    }

    /// <summary>Makes a chapter the player's current one, and opens its map.</summary>
    public void OpenQuorLevelSelectionPage(EnumLevelCategory category)
    {
        Data.CurrentLevelCategory = category;
        LevelSelectionPage!.Show();
    }

    protected override void Started()
    {
        CheckOpenLevelSelection();
        if (!Data.chapterNewPlayer)
            return;
        Data.chapterNewPlayer = false;
        DataManager.Instance.SaveGameData();
    }

    /// <summary>Opens the map of the current chapter if the player has left a level or its result by the button for the map.</summary>
    private void CheckOpenLevelSelection()
    {
        if (UtilityData.mainMenuId == UtilityData.MenuOnMap)
        {
            OpenQuorLevelSelectionPage(Data.CurrentLevelCategory);
            LevelSelectionPage!.Get<Animator>()?.PlayFrom("open", 1);
        }
    }
}
