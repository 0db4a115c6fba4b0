using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The page on which players connect their games: one opens the server in their game to others, who join it by typing its address. The players' word for such a
/// server is harbour.
/// </summary>
public sealed class HarbourPage : Component
{
    private const float CountSeconds = 5; // How often the number of connected players is loaded.
    private const string LastAddressKey = "LastHarbour"; // Saved preference: address of the server that the player has left last.

    public QuorUserProfileManager? Profile;
    public Node? Page, HarbourBusy;

    // The parts of the page, of which one is shown. Dark: this game's server is closed to others; Lit: it is open; Looking: the player types an address;
    // Guest: the player has joined another server.
    public Node? Dark, Lit, Looking, Guest;

    public Label? Numbers, HereNow, HostText, HarbourAnswer;
    public InputField? Typed;

    /// <summary>Asks the player whether to be friends with the sender of the invitation by which they have joined this server.</summary>
    public Node? InvitationQuestion;
    public Label? InvitationText;

    // Kept while the menu loads again after joining a server.
    private static bool _hasJoined, _isByLink;
    private static AddFriendsShareData _inviter = new();

    private string[] _addresses = [];
    private string _openedLink = ""; // The invitation that the player has opened outside the game.

    private static DataManager Hub => DataManager.Instance;

    private static IHarbour Harbour => Hub.Harbour;

    private static bool HasFriends => QuorUserProfileData.PlayerFriends.Count > 0;

    public void Open()
    {
        Page?.Show();
        HarbourAnswer?.Text = "";
        ShowState();
        CountPlayers();
    }

    /// <summary>Opens this page in place of one that needs other players, because the player is alone. A message says what to do first.</summary>
    public void OpenInstead()
    {
        Open();
        ShowMessage("Harbour_First");
    }

    public void Close() => Page?.Hide();

    /// <summary>
    /// Opens the server in this game to other players. The player is asked for a name first if they haven't chosen one, since others will see it. If it can't
    /// be opened, this page says why. Other social pages call this, too; then this page opens only if it has something to say.
    /// </summary>
    public void OpenHarbour() => Profile?.AskForName(async () =>
    {
        string[] addresses = await ShowBusy(Harbour.Open());
        if (!this.Exists())
            return;
        if (addresses.Length == 0)
            Page?.Show();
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

    /// <summary>
    /// Shows the field for another server's address. It contains the address of the server that the player has left last. Players with friends read first that
    /// each server has its own friends, and keeps them until the player comes back.
    /// </summary>
    public void ShowJoinForm()
    {
        ShowMessage(HasFriends ? "Harbour_Keeps" : "");
        Typed?.Text = App.Preferences.Text(LastAddressKey, AddressPrefix());
        Show(Looking);
        Typed?.FocusAtEnd();
    }

    /// <summary>Closes the field for another server's address.</summary>
    public void HideJoinForm()
    {
        ShowMessage("");
        ShowState();
    }

    /// <summary>Joins the server whose address or invitation was typed.</summary>
    public void Join() => JoinHarbour(FindLink(Typed?.Text.Trim() ?? ""));

    /// <summary>
    /// Opens the page, and joins the server at an address. If the player has friends on the present server, the address is only typed into the field: they read
    /// what joining means for their friends, and press the button themselves.
    /// </summary>
    /// <param name="address">What was typed or opened elsewhere: an address, or an invitation's link.</param>
    public void OpenAndJoin(string address)
    {
        Page?.Show();
        ShowJoinForm();
        Typed?.Text = address;
        if (!HasFriends || IsHere(FindLink(address)))
            Join();
    }

    /// <summary>Returns from the joined server to the one in this game, and loads the menu again.</summary>
    public async void LeaveHarbour()
    {
        if (Harbour is { State: HarbourState.Joined or HarbourState.Away, Address: not "" and var address }) // At a second press, the server was left already.
            App.Preferences.Set(LastAddressKey, HarbourGreeting.ShortAddress(address));
        await Harbour.Leave();
        Scenes.Load(UtilityData.newMainMenuSceneName);
    }

    /// <summary>
    /// Sends a request to the joined server after it hasn't answered. The state <see cref="HarbourState.Away"/> then ends if the server answers and isn't full.
    /// </summary>
    public async Task TryAgain()
    {
        await ShowBusy(Harbour.Ask(Harbour.Address + HarbourGreeting.Page, null, Token));
        Hub.InvokeUIUpdate();
    }

    /// <summary>Copies a link with which others can join the present server. Players who follow it can become the player's friends without a request.</summary>
    public void CopyInvitation()
    {
        App.Clipboard.Text = UtilityData.AddFriendsLink + ShareToken.Write(new AddFriendsShareData { playerId = Hub.userData.PlayerID, invitation = Harbour.Invitation });
        ShowMessage("Share_Copied");
    }

    /// <summary>
    /// Makes the player friends with the sender of the invitation, and lists their friends. If the invitation doesn't allow that, as in older versions, sends a
    /// friend request.
    /// </summary>
    public async void AcceptInvitation()
    {
        InvitationQuestion?.Hide();
        AddFriendsShareData inviter = _inviter;
        _inviter = new();
        if (Profile is not { } profile)
            return;
        BackKey? from = BackKey.OpenPage;
        if (!await profile.BeFriends(inviter.playerId, inviter.invitation))
            await profile.SendFriendRequest(inviter.playerId); // Invitations of older versions have no token, so a request is sent.
        else if (BackKey.OpenPage == from)
            profile.ShowUserFriendsPage();
    }

    /// <summary>Closes the question about the invitation, and lists the players on this server instead.</summary>
    public void RefuseInvitation()
    {
        InvitationQuestion?.Hide();
        _inviter = new();
        Profile?.ShowFindFriendsPage();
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
        _ = Profile?.CheckOnPlayerNotCreated(OfferFriendship);
    }

    protected override void Destroyed()
    {
        if (InvitationLink.Arrived == JoinByLink)
            InvitationLink.Arrived = null;
        if (Hub.Exists())
            Hub.Harbour.Changed -= ShowState;
    }

    /// <summary>
    /// Joins a server and loads the menu again, unless the player has left the menu meanwhile. If joining fails, or if it is the player's own server, shows the
    /// reason.
    /// </summary>
    /// <param name="typed">An address or an invitation's link.</param>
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
                JoinResult.BothLeft => "Harbour_BothLeft",
                _ => IsPlayerNumber(typed) ? "Harbour_PlayerNumber" : "Harbour_NoAnswer",
            });
            if (Looking is { IsShown: true })
                Typed?.FocusAtEnd(); // So that the player can correct the address at once.
            return;
        }

        _inviter = ShareToken.Read<AddFriendsShareData>(ShareToken.InLink(typed)) ?? new();
        ReferralManager.ProcessReferredToken(typed);
        (_hasJoined, _isByLink) = (true, typed == _openedLink);
        if (this.Exists()) // Otherwise the player has left the menu meanwhile, and may be in a level.
            Scenes.Load(UtilityData.newMainMenuSceneName);
    }

    /// <summary>
    /// Whether a player's number was typed in place of a server's address, or after the beginning of one that the field has. Small letters alone may be the
    /// name of a computer.
    /// </summary>
    private static bool IsPlayerNumber(string typed) =>
        typed[(typed.LastIndexOf('.') + 1)..] is { Length: 8 } number && number.All(char.IsAsciiLetterOrDigit) && !number.All(char.IsAsciiLetterLower);

    /// <summary>Joins the server of an invitation that was opened outside the game, if there is one.</summary>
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
            await ShowBusy(LoadFriends()); // If the game has just started, they aren't loaded yet.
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

    /// <summary>
    /// Offers friendship with the sender of the invitation by which the player has joined the server; if the player opened the invitation outside the game,
    /// they become friends at once. Without an invitation, lists the players there. Called when the menu has loaded again after joining.
    /// </summary>
    private async void OfferFriendship()
    {
        if (_isByLink && _inviter.playerId != "")
            AcceptInvitation(); // The player has opened the invitation outside the game: that is a yes.
        else if (_inviter.playerId != "" && await PlayerDirectory.Find(_inviter.playerId) is { } player && this.Exists())
        {
            InvitationText?.Text = Format("Harbour_Invites", player.Name);
            InvitationQuestion?.Show();
        }
        else if (!BackKey.IsAnyShown) // If one is shown, the player has gone on to another page.
        {
            Profile?.ShowFindFriendsPage();
        }
    }

    /// <summary>
    /// Shows the part of the page that fits the connection: this game's server is closed to others, it is open, or another one was joined. While it is open,
    /// also shows the addresses by which others can join.
    /// </summary>
    private async void ShowState()
    {
        if (!this.Exists())
            return;
        HostText?.Text = Harbour.Address is { Length: > 0 } host ? Format("Harbour_Guest", HarbourGreeting.ShortAddress(host)) : "";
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
        if (shown is { IsOn: false })
            App.Pointer.IgnoreSecondClick(); // The buttons of the two parts lie at the same places.
        foreach (Node? state in (ReadOnlySpan<Node?>)[Dark, Lit, Looking, Guest])
            state?.IsOn = state == shown;
    }

    /// <summary>Whether the text is a link to the server on which the player is.</summary>
    private static bool IsHere(string link) =>
        Uri.TryCreate(link, UriKind.Absolute, out Uri? to) && Uri.TryCreate(Harbour.Address, UriKind.Absolute, out Uri? here) && to.Authority == here.Authority;

    private static string Format(string key, string what) => LocalizationManager.Localize(key).Replace("{0}", what, StringComparison.Ordinal);

    /// <summary>Returns the link in a pasted text, which may have words around it. A text without a link is returned as it is.</summary>
    private static string FindLink(string text)
    {
        int link = text.IndexOf("http://", StringComparison.Ordinal);
        return link < 0 ? text : text[link..].Split()[0];
    }

    /// <summary>Shows a message. It swells for a moment, so that the player also notices it if it was there already.</summary>
    private void ShowMessage(string key)
    {
        HarbourAnswer?.Key = key;
        HarbourAnswer?.Node.Get<Animator>()?.Play("tell");
    }

    /// <summary>
    /// Loads and shows how many players are connected to this game's server. Does nothing while the page is closed or the server isn't open to others.
    /// </summary>
    private async void CountPlayers()
    {
        if (Page is not { IsShown: true } || Harbour.State != HarbourState.Open)
            return;
        WebReply reply = await Harbour.Ask(Harbour.Address + "/here", null, Token);
        if (this.Exists() && reply.IsGood)
            HereNow?.Text = Format("Harbour_Here", $"{HarbourPlayer.Number(reply.Text)}");
    }

    /// <summary>Shows that the page is waiting until the answer has come, and returns the answer.</summary>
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

    /// <summary>The beginning of this machine's address that other machines in its network share, such as "192.168.0.". Empty if it is in no network.</summary>
    private static string AddressPrefix() => LocalAddresses.All.FirstOrDefault() is { } number ? $"{number}"[..($"{number}".LastIndexOf('.') + 1)] : "";
}
