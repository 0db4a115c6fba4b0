using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>A level's button on the map.</summary>
public sealed class NewLevelSelect : Component
{
    /// <summary>See <see cref="LevelState"/>.</summary>
    public int currentlevelState;

    /// <summary>The level's number, counted through all chapters.</summary>
    public int level;
    public int star;

    public Picture? slotImg;
    public Node? LockImg, StarObject;
    public List<Node> Stars = [];

    /// <summary>Marks the level with which the player goes on.</summary>
    public Node? CurrentLevelAnim;
    public Label? LevelNumberText;

    /// <summary>Shows the level's download while it runs.</summary>
    public AddressableDownloadProgress? Download;

    /// <summary>Buttons that download or delete this level alone.</summary>
    public Node? DownloadButtons;

    private NewLevelSelectionManager? _path;

    /// <summary>Enters the level, or offers to unlock it if it is locked. Called when the button is pressed.</summary>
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
