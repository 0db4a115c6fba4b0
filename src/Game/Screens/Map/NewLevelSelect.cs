using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The button of a level on the chapter's map.</summary>
public sealed class NewLevelSelect : Component
{
    /// <summary>The level's state, as a number of <see cref="LevelState"/>. Levels that were ever completed have COMPLETED_STATE.</summary>
    public int currentlevelState;

    /// <summary>The level's number, counted from 1 through all chapters.</summary>
    public int level;
    public int star; // The most stars that the player has won in the level, from 0 to 3.

    public Picture? slotImg;
    public Node? LockImg, StarObject;
    public List<Node> Stars = [];

    /// <summary>Mark on the level with which the player continues the chapter.</summary>
    public Node? CurrentLevelAnim;
    public Label? LevelNumberText;

    /// <summary>Shows how much of the level is downloaded while it is being downloaded.</summary>
    public AddressableDownloadProgress? Download;

    /// <summary>Buttons that download or delete this level.</summary>
    public Node? DownloadButtons;

    private NewLevelSelectionManager? _path;

    /// <summary>Enters the level. If it is locked, opens the dialog to unlock it instead. Called when the button is clicked.</summary>
    public void LevelSelection()
    {
        if (PopUpPage.isPopuP || _path == null)
            return;
        if (currentlevelState == UtilityData.LOCK_STATE && LevelContent.IsAvailable(level))
        {
            DataManager.Instance.gameData.currentLevelForPurchase = level;
            _path.LevelSelectionManager!.showPopUp(POPUPID.NEXTLEVELUNLOCKPURCHASEPOPUP);
        }
        else
        {
            _path.Choose(this);
        }
    }

    /// <summary>Shows the level's state on the button.</summary>
    /// <param name="path">The component that places the levels. It has the pictures for each state.</param>
    /// <param name="isCurrent">Whether the player continues the chapter with this level.</param>
    internal void NewUpdateLevels(NewLevelSelectionManager path, bool isCurrent)
    {
        _path = path;
        bool isHere = LevelContent.IsAvailable(level), isLocked = currentlevelState == UtilityData.LOCK_STATE;
        slotImg?.Art = !isHere ? path.comingSprite
            : isLocked ? path.defaultSprite
            : isCurrent || currentlevelState == UtilityData.RESUME_STATE ? path.resumeStateSprite
            : currentlevelState == UtilityData.COMPLETED_STATE ? path.completedLevelSprite
            : currentlevelState == UtilityData.CURRENTLY_PLAYING_STATE ? path.currentlyPlayingSprite
            : path.unlockStateSprite;
        LockImg?.IsOn = isHere && isLocked;
        LevelNumberText?.Node.IsOn = !(isHere && isLocked);
        LevelNumberText?.Colour = isHere ? new SkiaSharp.SKColor(0xff, 0xf4, 0xd6) : new SkiaSharp.SKColor(0x8a, 0x56, 0x38);
        CurrentLevelAnim?.IsOn = isCurrent && !isLocked;
        Download?.SetCurrentLevelNumber(level);
        DownloadButtons?.IsOn = path.ShowsDownloads;
        StarObject?.IsOn = isHere && star > 0 && !path.ShowsDownloads;
        for (int i = 0; i < Stars.Count; i++)
            Stars[i].IsOn = i < star;
    }
}
