using Engine;
using Game.Services;
using Platform;

namespace Korb_Mirel;

/// <summary>
/// The player's account on the server that players share, and the pages about players: friends, ranks, the player's own profile and those of others. Sends the
/// player's name and progress to the server whenever they change.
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

    // The page that asks a new player for a name. Null in scenes that have none.
    public Node? CreateUserPage;
    public InputField? CreateUserNameInputField;
    public Node? CreateUserTitle;
    public Label? CreateUserConfirmText; // On the button that confirms the name.

    /// <summary>
    /// Shown in place of the title if another player on the friend's server has the same name. Tells how to go on as that player if it is the same person on
    /// another computer.
    /// </summary>
    public Label? NameTaken;

    /// <summary>
    /// Covers the menu while the player's account is being created or deleted. After that was deleted, stays until the game's first scene is loaded.
    /// </summary>
    public Node? WaitingForServer;

    private Action? _whenCreated;
    private string _takenName = ""; // The name for which the last sign-in has made no account, because another player has it; otherwise empty.

    private static DataManager Hub => DataManager.Instance;

    private static UserData Data => Hub.userData;

    /// <summary>
    /// Signs the player in, so that a social page can open. If they have no account on this server yet, and no name or one that another player there has,
    /// asks for one first; also if their account there was deleted. If the server doesn't answer, shows a message.
    /// </summary>
    /// <param name="callback">
    /// Called when the player is signed in, and at once in games without a server. Never called if the server doesn't answer, or if the player closes the
    /// question for the name.
    /// </param>
    /// <param name="isWanted">
    /// Called when the server has answered, or hasn't in time. If it returns false, because the player has gone on meanwhile, nothing opens, and
    /// <paramref name="callback"/> isn't called. Null: always true.
    /// </param>
    public async Task CheckOnPlayerNotCreated(Action? callback = null, Func<bool>? isWanted = null)
    {
        bool isNew = Data.PlayerID == ""; // If not, the player has deleted their account on another computer, and may not want to be here any more.
        bool isSignedIn = HomeServer.Harbour == null || await SignIn(mayCreateAccount: CreateUserPage == null || (Data.HasChosenName && isNew));
        if (isSignedIn)
            UpdateUI();
        if (isWanted?.Invoke() == false)
            return;
        if (isSignedIn)
            callback?.Invoke();
        else if (this.Exists() && Hub.Harbour.State == HarbourState.Away)
            Hub.NoInternetPopUp?.Invoke();
        else if (this.Exists() && CreateUserPage != null)
            ShowCreateUserPage(callback);
    }

    /// <summary>Asks the player for a name, unless they have chosen one before. Called before other players can see the name.</summary>
    /// <param name="callback">Called when the player has a name. Never called if they close the question, or if the server doesn't answer then.</param>
    public void AskForName(Action callback)
    {
        if (Data.HasChosenName || CreateUserPage == null)
            callback();
        else
            ShowCreateUserPage(callback);
    }

    /// <summary>Closes the question for a name. The action that was waiting for the name isn't done.</summary>
    public void HideCreateUserPage()
    {
        CreateUserPage?.Hide();
        _whenCreated = null;
    }

    /// <summary>
    /// Closes the question for a name because the player doesn't answer it. On a friend's server, opens the page from which they can return to their own: without
    /// a name, no other page between players opens there.
    /// </summary>
    public void RefuseName()
    {
        HideCreateUserPage();
        InvitationLink.Forget();
        if (Hub.Harbour.State == HarbourState.Joined)
            Scenes.Find<MainMenuUpdated>(Node)?.OpenHarbourPage();
    }

    /// <summary>
    /// Saves the typed name, signs the player in, and then does what the name was needed for. If the server doesn't answer, only shows a message. Called by the
    /// button and by Enter.
    /// </summary>
    public async void CreateNewUser()
    {
        if (CreateUserNameInputField?.Text.Trim() is { Length: > 0 } typed && PlayerText.Name(typed) is var name && name != Data.PlayerUserName)
            Data.Rename(name);
        Data.HasChosenName = true;
        Hub.SaveUserData();
        Action? then = _whenCreated;
        HideCreateUserPage();
        WaitingForServer?.Show();
        bool isSignedIn = await SignIn(mayCreateAccount: true, mayShareName: Data.PlayerUserName == _takenName); // The player has read then that it is taken.
        WaitingForServer.Alive()?.Hide();
        if (isSignedIn && Scenes.Find<HarbourArrival>(Node)?.TryOffer() == true)
            return;
        if (isSignedIn)
            then?.Invoke();
        else if (this.Exists() && _takenName != "")
            ShowCreateUserPage(then);
        else if (this.Exists())
            Hub.NoInternetPopUp?.Invoke();
    }

    /// <summary>
    /// Copies the player's present profile and progress into this component's fields, and sends them to the server if they have changed. Called at each
    /// <see cref="BaseDataManager.OnUIUpdate"/>.
    /// </summary>
    public void UpdateUI()
    {
        int stars = Hub.gameData.TotalStarCount, levels = Hub.GetTotalLevelsCompleted();
        bool hasNoName = Data.PlayerUserName == "";
        if (hasNoName)
            Data.PlayerUserName = Hub.NewPlayerName();
        bool hasChanged = hasNoName || Data.PlayerStarCount != stars || Data.PlayerLevelCount != levels
            || PlayerUserName != Data.NameForOthers() || PlayerUserImageIndex != Data.ImageForOthers();
        (Data.PlayerStarCount, Data.PlayerLevelCount) = (stars, levels);
        if (hasChanged)
        {
            Hub.SaveUserData();
            SendProfile();
        }

        (PlayerID, PlayerUserName, PlayerUserID) = (Data.PlayerID, Data.NameForOthers(), Data.PlayerUserID);
        (PlayerUserImageIndex, PlayerStarCount, PlayerLevelCount) = (Data.ImageForOthers(), stars, levels);
        AddFriendRequestListener();
    }

    // Pages need these before Started if a notification opens them while the menu is starting.
    protected override void Created() => (PlayerID, PlayerUserName, PlayerUserImageIndex) = (Data.PlayerID, Data.NameForOthers(), Data.ImageForOthers());

    protected override void Started()
    {
        UserAddFriendIDInputField?.Spelling = SpellId;
        UpdateUI();
        Hub.OnUIUpdate += UpdateUI;
        Hub.OnUIUpdate += SendGold;
        Hub.FriendsLoaded += ShowLoadedFriends;
        Hub.FriendsLoaded += GetPlayerRank;
        Hub.Harbour.Changed += UpdateAfterReconnecting;
        Every(RefreshSeconds, RefreshSeconds, RefreshEmptyFindList);
        Every(RefreshSeconds, RefreshSeconds, RefreshAskedPlayers);
        if (HomeServer.Harbour != null)
            _ = SignIn(mayCreateAccount: false);
    }

    protected override void Destroyed()
    {
        _listener?.Dispose();
        if (!Hub.Exists())
            return;
        Hub.OnUIUpdate -= UpdateUI;
        Hub.OnUIUpdate -= SendGold;
        Hub.FriendsLoaded -= ShowLoadedFriends;
        Hub.FriendsLoaded -= GetPlayerRank;
        Hub.Harbour.Changed -= UpdateAfterReconnecting;
    }

    private void ShowCreateUserPage(Action? callback)
    {
        _whenCreated = callback;
        CreateUserNameInputField?.Text = Data.PlayerUserName;
        bool isTaken = _takenName != "";
        CreateUserTitle?.IsOn = !isTaken;
        NameTaken?.Node.IsOn = isTaken;
        NameTaken?.Text = LocalizationManager.Localize("Name_Taken", LocalizationManager.Localize("Along_Bring"));
        CreateUserConfirmText?.Key = isTaken ? "Dialog_Ok" : "Name_Me"; // "That's me" could mean that other player.
        CreateUserPage?.Show();
        App.Keyboard.Focus = CreateUserNameInputField; // This selects the whole text, so typing replaces it.
    }
}
