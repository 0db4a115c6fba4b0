using Engine;
using Game.Services;
using Platform;

namespace Korb_Mirel;

/// <summary>
/// The player as the harbour knows them. It recognises whoever played there before, and keeps name and counts up to date. Without a server
/// the name lives on this machine only.
/// </summary>
public sealed partial class QuorUserProfileManager : Component
{
    public string PlayerID = "";
    public string PlayerUserName = "";
    public string PlayerUserID = "";
    public int PlayerUserImageIndex;
    public int PlayerStarCount;
    public int PlayerLevelCount;
    public bool IsFetchingPlayerInfo;

    // Asks a new player for a name, where a scene has it.
    public Node? CreateUserPage;
    public InputField? CreateUserNameInputField;

    private Action? _whenCreated;

    private static DataManager Hub => DataManager.Instance;

    private static UserData Data => Hub.userData;

    /// <summary>Pages for friends call this first: from then on the player has a name and an account.</summary>
    /// <param name="callback">Not called if there is no way to one now.</param>
    public async void CheckOnPlayerNotCreated(Action? callback = null)
    {
        if (HomeServer.Harbour == null || await Meet(isWished: CreateUserPage == null || Data.HasChosenName))
        {
            UpdateUI();
            callback?.Invoke();
        }
        else if (this.Exists() && CreateUserPage != null && Hub.Harbour.State != HarbourState.Away)
        {
            ShowCreateUserPage(callback);
        }
    }

    /// <summary>Before the player meets anybody, once. Until then nobody reads the name.</summary>
    public void AskForName(Action callback)
    {
        if (Data.HasChosenName || CreateUserPage == null)
            callback();
        else
            ShowCreateUserPage(callback);
    }

    /// <summary>Not now.</summary>
    public void HideCreateUserPage()
    {
        CreateUserPage?.Hide();
        _whenCreated = null;
    }

    /// <summary>The player has chosen a name.</summary>
    public async void CreateNewUser()
    {
        if (CreateUserNameInputField?.Text.Trim() is { Length: > 0 } name)
            Data.PlayerUserName = PlayerText.Name(name);
        Data.HasChosenName = true;
        Hub.SaveUserData();
        Action? then = _whenCreated;
        HideCreateUserPage();
        if (await Meet(isWished: true))
            then?.Invoke();
        else if (this.Exists())
            Hub.NoInternetPopUp?.Invoke();
    }

    /// <summary>Brings the name and the counts up to date.</summary>
    public void UpdateUI()
    {
        int stars = Hub.gameData.TotalStarCount, levels = Hub.GetTotalLevelsCompleted();
        bool hasNoName = Data.PlayerUserName == "";
        if (hasNoName)
            Data.PlayerUserName = Hub.NewPlayerName();
        bool hasChanged = hasNoName || Data.PlayerStarCount != stars || Data.PlayerLevelCount != levels;
        (Data.PlayerStarCount, Data.PlayerLevelCount) = (stars, levels);
        if (hasChanged)
        {
            Hub.SaveUserData();
            TellPlayer();
        }

        (PlayerID, PlayerUserName, PlayerUserID) = (Data.PlayerID, Data.PlayerUserName, Data.PlayerUserID);
        (PlayerUserImageIndex, PlayerStarCount, PlayerLevelCount) = (Data.PlayerUserImage, stars, levels);
        AddFriendRequestListener();
    }

    protected override void Created() => PlayerID = Data.PlayerID; // A notice opens its page while the menu is still starting.

    protected override void Started()
    {
        UserAddFriendIDInputField?.Spelling = SpellNumber;
        UpdateUI();
        Hub.OnUIUpdate += UpdateUI;
        Hub.OnUIUpdate += TellGold;
        Every(LookAround, LookAround, LookForCompany);
        if (HomeServer.Harbour != null)
            _ = Meet(isWished: false);
    }

    protected override void Destroyed()
    {
        _listener?.Dispose();
        if (!Hub.Exists())
            return;
        Hub.OnUIUpdate -= UpdateUI;
        Hub.OnUIUpdate -= TellGold;
    }

    private void ShowCreateUserPage(Action? callback)
    {
        _whenCreated = callback;
        CreateUserNameInputField?.Text = Data.PlayerUserName;
        CreateUserPage?.Show();
        App.Keyboard.Focus = CreateUserNameInputField; // All of it is selected: typing replaces it.
    }
}
