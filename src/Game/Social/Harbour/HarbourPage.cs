using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>The page on which players connect: one opens the harbour in their game, others join it by typing its address.</summary>
public sealed class HarbourPage : Component
{
    private const float CountSeconds = 5; // How often the number of connected players is loaded.

    public QuorUserProfileManager? Profile;
    public Node? Page, HarbourBusy;

    // The states of the page: the harbour is closed to others, it is open, an address is being typed, another harbour was joined. One is shown.
    public Node? Dark, Lit, Looking, Guest;

    public Label? Numbers, HereNow, HostText, HarbourAnswer;
    public InputField? Typed;

    /// <summary>The question whether to be friends with the player whose invitation led to this harbour.</summary>
    public Node? InvitationQuestion;
    public Label? InvitationText;

    // Kept while the menu loads again after joining a harbour.
    private static bool _hasJoined, _isByLink;
    private static AddFriendsShareData _inviter = new();

    private string[] _addresses = [];
    private string _openedLink = ""; // The invitation that the player has opened outside the game.

    private static DataManager Hub => DataManager.Instance;

    private static IHarbour Harbour => Hub.Harbour;

    private static bool HasFriends => QuorUserProfileData.PlayerFriends.Count > 0;

    public void Open()
    {
        bool isRedirected = Page is { IsShown: true } && Harbour.State == HarbourState.Alone; // Without other players, links to other pages lead back here.
        Page?.Show();
        HarbourAnswer?.Text = "";
        if (isRedirected)
            ShowMessage("Harbour_First");
        ShowState();
        CountPlayers();
    }

    public void Close() => Page?.Hide();

    /// <summary>Opens the server in this game to other players. The player is asked for a name first, since others will see it.</summary>
    public void OpenHarbour() => Profile?.AskForName(async () =>
    {
        string[] addresses = await ShowBusy(Harbour.Open());
        ShowMessage(addresses.Length > 0 ? "" : Harbour.IsInUse ? "Harbour_InUse" : "Harbour_NoNetwork");
        ShowState();
        CountPlayers();
    });

    public async void CloseHarbour()
    {
        ShowMessage("");
        await ShowBusy(Harbour.Close());
        ShowState();
    }

    /// <summary>Shows the field for an address. Players with friends here read first that those stay behind.</summary>
    public void ShowJoinForm()
    {
        ShowMessage(HasFriends ? "Harbour_Keeps" : "");
        Typed?.Text = AddressPrefix();
        Show(Looking);
        App.Keyboard.Focus = Typed;
        Typed?.OnKey(Key.End, KeyModifiers.None); // Ends the selection, which the first typed digit would replace.
    }

    /// <summary>Joins the harbour whose address or invitation was typed.</summary>
    public void Join() => JoinHarbour(FindLink(Typed?.Text.Trim() ?? ""));

    /// <summary>
    /// Opens the page with an address or invitation from elsewhere, and joins that harbour. If the player has friends here, they are told first that those
    /// stay behind, and press the button themselves.
    /// </summary>
    public void OpenAndJoin(string address)
    {
        Page?.Show();
        ShowJoinForm();
        Typed?.Text = address;
        if (!HasFriends || IsHere(FindLink(address)))
            Join();
    }

    /// <summary>Goes back from the joined harbour to the server in this game, and loads the menu again.</summary>
    public async void LeaveHarbour()
    {
        await Harbour.Leave();
        Scenes.Load(UtilityData.newMainMenuSceneName);
    }

    /// <summary>Asks the joined harbour again after it hasn't answered. Any answer ends the state Away.</summary>
    public async void TryAgain()
    {
        await ShowBusy(Harbour.Ask(Harbour.Address + HarbourGreeting.Page, null, Token));
        Hub.InvokeUIUpdate();
    }

    /// <summary>Copies a link to this harbour. Players who follow it can become the player's friends without a request.</summary>
    public void CopyInvitation()
    {
        App.Clipboard.Text = UtilityData.AddFriendsLink + ShareToken.Write(new AddFriendsShareData { playerId = Hub.userData.PlayerID, invitation = Harbour.Invitation });
        ShowMessage("Harbour_Copied");
    }

    /// <summary>Makes the player friends with the sender of the invitation.</summary>
    public async void AcceptInvitation()
    {
        InvitationQuestion?.Hide();
        AddFriendsShareData inviter = _inviter;
        _inviter = new();
        if (Profile is not { } profile)
            return;
        if (await profile.BeFriends(inviter.playerId, inviter.invitation))
            profile.ShowUserFriendsPage();
        else
            await profile.SendFriendRequest(inviter.playerId); // Invitations of older versions have no token, so a request is sent.
    }

    public void RefuseInvitation()
    {
        InvitationQuestion?.Hide();
        _inviter = new();
        ShowFindFriends();
    }

    protected override void Started()
    {
        Hub.Harbour.Changed += ShowState;
        Every(CountSeconds, CountSeconds, CountPlayers);
        InvitationLink.Arrived = JoinByLink;
        if (!_hasJoined)
        {
            JoinByLink();
            return;
        }

        _hasJoined = false;
        AutoOpenQueue.Cancel();
        Profile?.CheckOnPlayerNotCreated(OfferFriendship);
    }

    protected override void Destroyed()
    {
        if (InvitationLink.Arrived == JoinByLink)
            InvitationLink.Arrived = null;
        if (Hub.Exists())
            Hub.Harbour.Changed -= ShowState;
    }

    private async void JoinHarbour(string typed)
    {
        if (_addresses.Contains(typed))
        {
            ShowMessage("Quor_C_B290");
            return;
        }

        if (ReferralManager.Sender(typed) == UtilityClass.DeviceId)
        {
            ShowMessage("Invite_Yours");
            return;
        }

        ShowMessage("");
        JoinResult result = await ShowBusy(Harbour.Join(typed));
        if (result != JoinResult.Welcome)
        {
            ShowMessage(result switch
            {
                JoinResult.NoHarbour => "Harbour_NoHarbour",
                JoinResult.Full => "Harbour_Full",
                JoinResult.OtherVersion => "Harbour_OtherVersion",
                JoinResult.OwnHarbour => "Invite_Yours",
                _ => "Harbour_NoAnswer",
            });
            return;
        }

        _inviter = ShareToken.Read<AddFriendsShareData>(ShareToken.InLink(typed)) ?? new();
        ReferralManager.ProcessReferredToken(typed);
        (_hasJoined, _isByLink) = (true, typed == _openedLink);
        Scenes.Load(UtilityData.newMainMenuSceneName);
    }

    /// <summary>Joins the harbour of an invitation that was opened outside the game, if there is one.</summary>
    private async void JoinByLink()
    {
        if (InvitationLink.Take() is not { Length: > 0 } link)
            return;
        await HomeServer.Ready;
        if (!this.Exists())
            return;
        AutoOpenQueue.Cancel();
        Page?.Show();
        if (!IsHere(link) && !HasFriends)
            await ShowBusy(LoadFriends()); // The game may just have started.
        if (!this.Exists())
            return;
        _openedLink = link;
        OpenAndJoin(link);
    }

    private static async Task LoadFriends()
    {
        if (Hub.Account.IsSignedIn || await Hub.Account.Authenticate() == SignInStatus.Success)
            await Hub.CheckQuorUserProfile();
    }

    /// <summary>Called in the menu after joining a harbour. Offers friendship with the sender of the invitation; without one, lists the players here.</summary>
    private async void OfferFriendship()
    {
        if (_isByLink && _inviter.playerId != "")
            AcceptInvitation(); // The player has opened the invitation outside the game: that is a yes.
        else if (_inviter.playerId != "" && await QuorUserProfileManager.PlayerOf(_inviter.playerId) is { } player && this.Exists())
        {
            InvitationText?.Text = Format("Harbour_Invites", player.Name);
            InvitationQuestion?.Show();
        }
        else
        {
            ShowFindFriends();
        }
    }

    private void ShowFindFriends()
    {
        Profile?.ShowUserFriendsPage();
        Profile?.OpenFindFriendsTabPanel();
    }

    private async void ShowState()
    {
        if (!this.Exists())
            return;
        HostText?.Text = Format("Harbour_Guest", new Uri(Harbour.Address is { Length: > 0 } at ? at : "http://-").Host);
        switch (Harbour.State)
        {
            case HarbourState.Joined or HarbourState.Away:
                Show(Guest);
                break;
            case HarbourState.Open:
                _addresses = await Harbour.JoinAddresses();
                if (!this.Exists() || Harbour.State != HarbourState.Open)
                    return;
                Numbers?.Text = string.Join('\n', _addresses);
                Show(Lit);
                break;
            default:
                Show(Dark);
                break;
        }
    }

    private void Show(Node? shown)
    {
        foreach (Node? state in (ReadOnlySpan<Node?>)[Dark, Lit, Looking, Guest])
            state?.IsOn = state == shown;
    }

    /// <summary>Whether a link leads to the harbour where the player is.</summary>
    private static bool IsHere(string link) =>
        Uri.TryCreate(link, UriKind.Absolute, out Uri? to) && Uri.TryCreate(Harbour.Address, UriKind.Absolute, out Uri? here) && to.Authority == here.Authority;

    private static string Format(string key, string what) => LocalizationManager.Localize(key).Replace("{0}", what, StringComparison.Ordinal);

    /// <summary>Returns the link in a pasted text, which may have words around it. Text without a link is returned as it is.</summary>
    private static string FindLink(string text)
    {
        int link = text.IndexOf("http://", StringComparison.Ordinal);
        return link < 0 ? text : text[link..].Split()[0];
    }

    private void ShowMessage(string key) => HarbourAnswer?.Key = key;

    /// <summary>Loads and shows how many players are connected to this harbour.</summary>
    private async void CountPlayers()
    {
        if (Page is not { IsShown: true } || Harbour.State != HarbourState.Open)
            return;
        WebReply reply = await Harbour.Ask(Harbour.Address + "/here", null, Token);
        if (this.Exists() && reply.IsGood)
            HereNow?.Text = Format("Harbour_Here", $"{HarbourPlayer.Number(reply.Text)}");
    }

    private async Task<T> ShowBusy<T>(Task<T> answer)
    {
        await ShowBusy((Task)answer);
        return await answer;
    }

    private async Task ShowBusy(Task answer)
    {
        HarbourBusy?.Show();
        await answer;
        if (this.Exists())
            HarbourBusy?.Hide();
    }

    /// <summary>The first three parts of this machine's address, which other machines in its network share. Empty if it is in no network.</summary>
    private static string AddressPrefix() => LocalAddresses.All.FirstOrDefault() is { } number ? $"{number}"[..($"{number}".LastIndexOf('.') + 1)] : "";
}
