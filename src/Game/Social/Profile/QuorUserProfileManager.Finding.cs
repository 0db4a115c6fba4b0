using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>Who else is here, by name or by number.</summary>
public sealed partial class QuorUserProfileManager
{
    private const int AnswerTime = 5, LookAround = 5;

    public int FindFriendsTabPageIndex = -1; // The scope.

    public PlateTabs? FindScopes;
    public PlayerList? FindList;
    public InputField? SearchFriendsSearchInputField;

    public Node? UserAddFriendPopUp;
    public InputField? UserAddFriendIDInputField;

    /// <summary>Lies outside the pop-up: the card uses it, too.</summary>
    public Node? UserAddFriendResultAlphaObject;
    public Label? UserAddFriendResultText;

    private int _lastSearch;

    public void OpenFindFriendsTabPanel()
    {
        if (FriendsPageActiveIndex == FindTab || !IsOnline())
            return;
        SetFriendsTab(FindTab);
        FindFriendsTabPageIndex = -1;
        OpenFindFriendsScope(0);
    }

    public void OpenFindFriendsScope(int scope)
    {
        if (FindFriendsTabPageIndex == scope || !IsOnline())
            return;
        FindFriendsTabPageIndex = scope;
        FindScopes?.Choose(scope);
        SearchFriendsSearchInputField?.Text = "";
        GetAllPlayerList();
    }

    /// <summary>Asks each time: others come and go.</summary>
    public void GetAllPlayerList() => Find("");

    /// <param name="text">Asked when the player presses Enter, for an answer takes a moment.</param>
    public void SearchFriends(string text) => Find(text.Trim());

    public void ShowAddUserFriendPopUp()
    {
        UserAddFriendPopUp?.Show();
        UserAddFriendIDInputField?.Text = "";
        App.Keyboard.Focus = UserAddFriendIDInputField;
        HideAnswer();
    }

    public void HideAddUserFriendPopUp()
    {
        UserAddFriendPopUp?.Hide();
        HideAnswer();
    }

    /// <summary>Asks whoever has the number that was typed. A harbour's number and an invitation lead there.</summary>
    public async void UserAddFriendID()
    {
        string text = UserAddFriendIDInputField?.Text ?? "";
        if (text.AsSpan().ContainsAny('.', ':'))
        {
            HideAddUserFriendPopUp();
            Scenes.Find<HarbourPage>(Node)?.OpenAndGo(text);
            return;
        }

        string typed = string.Concat(text.Where(char.IsAsciiLetterOrDigit)).ToUpperInvariant();
        if (typed == "")
            Answer("Quor_C_B285");
        else if (typed == PlayerID)
            Answer("Quor_C_B290");
        else if (!IsOnline())
            return;
        else if (await PlayerOf(typed) is not { } player)
            Answer("Find_NoNumber");
        else if (UserFriendIDs.Contains(typed))
            ShowOtherUserProfilePage(player);
        else if (await SendFriendRequest(typed))
            UserAddFriendIDInputField?.Text = "";
    }

    /// <summary>Tells for a while how it went.</summary>
    public void Answer(string key)
    {
        if (!this.Exists())
            return;
        CancelCalls(HideAnswer);
        UserAddFriendResultText?.Key = key;
        UserAddFriendResultAlphaObject?.Show();
        Later(AnswerTime, HideAnswer);
    }

    /// <summary>Players' numbers stand in capitals, a harbour's address as it was written.</summary>
    private string SpellNumber(string text) => (UserAddFriendIDInputField!.Text + text).AsSpan().ContainsAny('.', ':') ? text : text.ToUpperInvariant();

    private void HideAnswer() => UserAddFriendResultAlphaObject?.Hide();

    /// <summary>Whoever waits for others sees them come.</summary>
    private void LookForCompany()
    {
        if (FriendsPageActiveIndex == FindTab && FindList is { Shown.Count: 0, Busy.IsShown: false } && SearchFriendsSearchInputField is not { Text.Length: > 0 }
            && Hub.Harbour.State != HarbourState.Away)
        {
            Find("", isQuiet: true);
        }
    }

    /// <param name="isQuiet">What is said to somebody alone stays until the answer.</param>
    private async void Find(string name, bool isQuiet = false)
    {
        if (PlayerID == "")
            return;
        int question = ++_lastSearch;
        if (!isQuiet)
            FindList?.Wait();
        int scope = FindFriendsTabPageIndex;
        (string, string)[] place = [("SearchIndex", $"{scope}"), .. PlaceFor(scope)];
        Task<WebReply> answer = name == ""
            ? Ask(DatabaseLink.URLGetAllPlayersListFromDBLink, place)
            : Ask(DatabaseLink.URLSearchPlayerInDBLink, [("PlayerUserName", name), .. place]);
        await GetOurFriendRequest();
        await Hub.CheckQuorUserProfile();
        WebReply reply = await answer;
        if (!this.Exists() || question != _lastSearch)
            return; // The player has asked something else since.
        if (!reply.IsGood)
        {
            FindList?.GiveUp();
            return;
        }

        HarbourPlayer[] found = [.. QuorUserProfileData.Records(reply.Text).Select(HarbourPlayer.Read).OfType<HarbourPlayer>()];
        FindList?.Empty?.Find<Label>()?.Key = UserFriendIDs.Count > 0 || found.Any(player => player.Id != PlayerID) ? "Friends_AllKnown" : "Friends_OnlyYou"; // The harbour leaves friends out.
        FindList?.Fill(found.Where(IsStranger), scope, isSearch: name != "");
        foreach (QuorFriendUserProfile row in FindList?.Shown ?? [])
            row.Node.Get<QuorFindFriendProfile>()?.ChangeButtonState(OurRequestIDs.Contains(row.Player.Id));
    }

    private bool IsStranger(HarbourPlayer player) => player.Id != PlayerID && !UserFriendIDs.Contains(player.Id);

    /// <returns>Null if there is none, or nobody answers.</returns>
    public static async Task<HarbourPlayer?> PlayerOf(string id)
    {
        WebReply reply = await AskAbout(id, DatabaseLink.URLGetPlayerFromDBLink);
        string[] fields = reply.Text.Split(PlayerText.FieldSeparator);
        return reply.IsGood && fields.Length >= 8 ? HarbourPlayer.Read([id, .. fields[1..6], fields[7]]) : null;
    }
}
