using Engine;

namespace Korb_Mirel;

/// <summary>Who the player is to others. Without a server the name lives on this machine only.</summary>
public sealed class QuorUserProfileManager : Component
{
    private const int LowestNumber = 100_000, NumbersEnd = 999_999;

    public string PlayerID = "";
    public string PlayerUserName = "";
    public string PlayerUserID = "";
    public int PlayerUserImageIndex;
    public int PlayerStarCount;
    public int PlayerLevelCount;

    private static UserData Data => DataManager.Instance.userData;

    /// <summary>Pages for friends call this first: from then on the player has a name.</summary>
    public void CheckOnPlayerNotCreated(Action? callback = null)
    {
        UpdateUI();
        callback?.Invoke();
    }

    /// <summary>Brings the name and the counts up to date.</summary>
    public void UpdateUI()
    {
        DataManager hub = DataManager.Instance;
        int stars = hub.gameData.TotalStarCount, levels = hub.GetTotalLevelsCompleted();
        bool hasNoName = Data.PlayerUserName == "";
        if (hasNoName)
            Data.PlayerUserName = $"Player {App.Random.Next(LowestNumber, NumbersEnd)}";
        bool hasChanged = hasNoName || Data.PlayerStarCount != stars || Data.PlayerLevelCount != levels;
        (Data.PlayerStarCount, Data.PlayerLevelCount) = (stars, levels);
        if (hasChanged)
            hub.SaveUserData();

        (PlayerID, PlayerUserName, PlayerUserID) = (Data.PlayerID, Data.PlayerUserName, Data.PlayerUserID);
        (PlayerUserImageIndex, PlayerStarCount, PlayerLevelCount) = (Data.PlayerUserImage, stars, levels);
    }

    protected override void Started()
    {
        UpdateUI();
        DataManager.Instance.OnUIUpdate += UpdateUI;
    }

    protected override void Destroyed()
    {
        if (DataManager.Instance.Exists())
            DataManager.Instance.OnUIUpdate -= UpdateUI;
    }
}
