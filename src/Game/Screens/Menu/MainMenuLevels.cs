using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Opens a chapter's story page and its map.</summary>
public sealed class MainMenuLevels : Component
{
    public MainMenuUpdated? mainMenuUpdated;

    /// <summary>The chapter map.</summary>
    public Node? LevelSelectionPage;

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>Opens a chapter's story page and makes it the current chapter. A chapter that can't be played yet is only shown.</summary>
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

    /// <summary>Makes a chapter the current one and opens its map.</summary>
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

    /// <summary>Opens the current chapter's map at once if the player has come from a level to see it.</summary>
    private void CheckOpenLevelSelection()
    {
        if (UtilityData.mainMenuId == 1)
        {
            OpenQuorLevelSelectionPage(Data.CurrentLevelCategory);
            LevelSelectionPage!.Get<Animator>()?.PlayFrom("open", 1);
        }
    }
}
