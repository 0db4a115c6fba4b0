// The tab on which the player finds others by name, and the pop-up that sends a request to a player id.
using Engine;
using Platform;

namespace Korb_Mirel;

public sealed partial class QuorUserProfileManager
{
    private const int MessageSeconds = 5, RefreshSeconds = 5;

    public PlayerScope? FindFriendsTabPageIndex; // The place from which players are listed. Null until one is chosen.

    public TabBar? FindScopes;
    public PlayerList? FindList;
    public InputField? SearchFriendsSearchInputField;

    public Node? UserAddFriendPopUp;
    public InputField? UserAddFriendIDInputField;

    /// <summary>
    /// The message that tells how a friend request went. It lies outside of <see cref="UserAddFriendPopUp"/>, because profiles of other players use it, too.
    /// </summary>
    public Node? UserAddFriendResultAlphaObject;
    public Label? UserAddFriendResultText;

    private int _lastSearch;
    private (PlayerScope Scope, string Name) _listedSearch; // What the players in FindList were found by. Differs from the last search until that is answered.

    public void OpenFindFriendsTabPanel()
    {
        if (FriendsPageActiveIndex == FindTab || !IsOnline())
            return;
        SetFriendsTab(FindTab);
        FindFriendsTabPageIndex = null;
        OpenFindFriendsScope(PlayerScope.World);
    }

    /// <summary>Lists players from a place who aren't friends yet.</summary>
    public void OpenFindFriendsScope(PlayerScope scope)
    {
        if (FindFriendsTabPageIndex == scope || !IsOnline() || Scenes.Find<LocationPage>(Node)?.AskIfUnknown(scope, () => OpenFindFriendsScope(scope)) == true)
            return;
        FindFriendsTabPageIndex = scope;
        FindScopes?.Choose((int)scope);
        SearchFriendsSearchInputField?.Text = "";
        GetAllPlayerList();
    }

    /// <summary>Loads and lists players who aren't friends yet, from the place that <see cref="OpenFindFriendsScope"/> has chosen.</summary>
    public void GetAllPlayerList() => Find("");

    /// <summary>
    /// Shows in <see cref="FindList"/> the players whose names contain a text: only those who aren't friends yet, and only from the place that
    /// <see cref="OpenFindFriendsScope"/> has chosen. Each call asks the server, so this is called at Enter and not at each letter.
    /// </summary>
    /// <param name="text">Empty to list all of them.</param>
    public void SearchFriends(string text) => Find(text.Trim());

    public void ShowAddUserFriendPopUp()
    {
        UserAddFriendPopUp?.Show();
        UserAddFriendIDInputField?.Text = "";
        App.Keyboard.Focus = UserAddFriendIDInputField;
    }

    public void HideAddUserFriendPopUp() => UserAddFriendPopUp?.Hide();

    /// <summary>
    /// Sends a friend request to the player whose id was typed, or opens their profile if they are a friend already. If another server's address or an
    /// invitation was typed, opens the page that joins that server instead.
    /// </summary>
    public async void UserAddFriendID()
    {
        string text = UserAddFriendIDInputField?.Text.Trim() ?? "";
        if (Hub.Harbour.AddressForOthers is { Length: > 0 } here && text == HarbourGreeting.ShortAddress(here))
        {
            ShowMessage("Find_NumberLooks");
            return;
        }

        if (text.AsSpan().ContainsAny('.', ':'))
        {
            HideAddUserFriendPopUp();
            Scenes.Find<HarbourPage>(Node)?.OpenAndJoin(text);
            return;
        }

        string typed = string.Concat(text.Where(char.IsAsciiLetterOrDigit)).ToUpperInvariant();
        if (typed == "")
            ShowMessage("Quor_C_B285");
        else if (typed == PlayerID)
            ShowMessage("Quor_C_B290");
        else if (!IsOnline())
            return;
        else if (await PlayerDirectory.Find(typed) is not { } player)
        {
            if (IsOnline())
                ShowMessage("Find_NoNumber");
        }
        else if (UserFriendIDs.Contains(typed))
        {
            HideAddUserFriendPopUp(); // Otherwise its text field would keep the focus, and get the keys pressed on the profile.
            ShowOtherUserProfilePage(player);
        }
        else if (await SendFriendRequest(typed) && UserAddFriendPopUp is { IsShown: true })
            UserAddFriendIDInputField?.FocusAll(); // The id stays, so that a second tap on the button doesn't find the field empty. Typing replaces it.
    }

    /// <summary>Shows a message for some seconds.</summary>
    /// <param name="key">The key of its text.</param>
    public void ShowMessage(string key)
    {
        if (!this.Exists())
            return;
        CancelCalls(HideMessage);
        UserAddFriendResultText?.Key = key;
        UserAddFriendResultAlphaObject?.Show();
        Later(MessageSeconds, HideMessage);
    }

    /// <summary>
    /// Called with each typed text, before the input field gets it. Turns letters into capitals, as player ids have them; server addresses, known by a dot or
    /// colon, stay as they are.
    /// </summary>
    private string SpellId(string text) => (UserAddFriendIDInputField!.Text + text).AsSpan().ContainsAny('.', ':') ? text : text.ToUpperInvariant();

    private void HideMessage() => UserAddFriendResultAlphaObject?.Hide();

    /// <summary>Looks for players again if the list is empty, so that new ones appear by themselves. Called every few seconds.</summary>
    private void RefreshEmptyFindList()
    {
        if (FriendsPageActiveIndex == FindTab && FindList is { Shown.Count: 0, Busy.IsShown: false } && SearchFriendsSearchInputField is not { Text.Length: > 0 }
            && Hub.Harbour.State != HarbourState.Away)
        {
            Find("", keepsEmptyText: true);
        }
    }

    /// <summary>Loads and lists players who aren't friends yet, from the place that <see cref="OpenFindFriendsScope"/> has chosen.</summary>
    /// <param name="name">A part of their name; empty for all.</param>
    /// <param name="keepsEmptyText">Whether the text in an empty list stays until the answer has come, so that it doesn't flicker.</param>
    private async void Find(string name, bool keepsEmptyText = false)
    {
        if (PlayerID == "")
            return;
        int search = ++_lastSearch;
        if (!keepsEmptyText)
            FindList?.Wait();
        PlayerScope scope = FindFriendsTabPageIndex ?? PlayerScope.World;
        (string, string)[] place = [("SearchIndex", $"{(int)scope}"), .. scope.LocationFields()];
        Task<WebReply> answer = name == ""
            ? Ask(DatabaseLink.URLGetAllPlayersListFromDBLink, place)
            : Ask(DatabaseLink.URLSearchPlayerInDBLink, [("PlayerUserName", name), .. place]);
        await GetOurFriendRequest();
        await Hub.CheckQuorUserProfile();
        WebReply reply = await answer;
        if (!this.Exists() || search != _lastSearch)
            return; // A newer search has begun.
        if (!reply.IsGood)
        {
            FindList?.GiveUp(keepsRows: _listedSearch == (scope, name));
            return;
        }

        _listedSearch = (scope, name);
        HarbourPlayer[] found = [.. QuorUserProfileData.Records(reply.Text).Select(HarbourPlayer.Read).OfType<HarbourPlayer>()];
        bool isAlone = UserFriendIDs.Count == 0 && found.All(player => player.Id == PlayerID); // The answer has no friends in it.
        FindList?.Empty?.Find<Label>()?.Key = isAlone ? "Friends_OnlyYou" : "Friends_AllKnown";
        FindList?.Fill(found.Where(IsStranger), scope, isSearch: name != "");
        MarkAskedPlayers();
    }

    /// <summary>
    /// Shows in <see cref="FindList"/> who has a friend request from the player that they haven't answered yet, and there and in an open profile, who has sent
    /// the player one.
    /// </summary>
    private void MarkAskedPlayers()
    {
        foreach (QuorFriendUserProfile row in FindList?.Shown ?? [])
            row.Node.Get<QuorFindFriendProfile>()?.ChangeButtonState(OurRequestIDs.Contains(row.Player.Id), AskKey(row.Player.Id));
        OtherUserAddFriendButton?.Find<Label>()?.Key = AskKey(OtherUserProfilePlayerID);
    }

    /// <summary>Whether this is neither the player nor a friend.</summary>
    private bool IsStranger(HarbourPlayer player) => player.Id != PlayerID && !UserFriendIDs.Contains(player.Id);
}
