using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The way from a chapter's card to its map.</summary>
public sealed class MainMenuLevels : Component
{
    public MainMenuUpdated? mainMenuUpdated;

    /// <summary>The chapter map.</summary>
    public Node? LevelSelectionPage;

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>A card was pressed. A chapter that is still to come can be looked at, but the player stays in theirs.</summary>
    public void NewOpenQuorLevelSelectionPage(EnumLevelCategory category)
    {
        Data.TempCurrentLevelCategory = category;
        if (ChapterLook.IsHere(category))
        {
            Data.MiniGameIndex = -1;
            Data.CurrentLevelCategory = category;
            mainMenuUpdated!.SetCategory();
        }

        mainMenuUpdated!.OpenStoryTelling();
    }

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

    /// <summary>From a level back to its place on the map.</summary>
    private void CheckOpenLevelSelection()
    {
        if (UtilityData.mainMenuId == 1)
        {
            OpenQuorLevelSelectionPage(Data.CurrentLevelCategory);
            LevelSelectionPage!.Get<Animator>()?.PlayFrom("open", 1);
        }
    }
}
