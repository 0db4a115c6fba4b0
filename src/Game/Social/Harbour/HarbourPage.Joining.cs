// Joining another player's server, by an address that the player types or by an invitation, and leaving it.
using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

public sealed partial class HarbourPage
{
    private const string LastAddressKey = "LastHarbour"; // Saved preference: see RememberAddress.

    public InputField? Typed;

    /// <summary>Takes over when the menu has loaded again after joining.</summary>
    public HarbourArrival? Arrival;

    private string _openedLink = ""; // The invitation that the player has opened outside the game.

    private static bool HasFriends => QuorUserProfileData.PlayerFriends.Count > 0;

    /// <summary>
    /// Shows the field for another server's address. It contains the address given to <see cref="RememberAddress"/>. Players with friends read first that each
    /// server has its own friends, and keeps them until the player comes back.
    /// </summary>
    public void ShowJoinForm()
    {
        ShowMessage(HasFriends ? "Harbour_Keeps" : "");
        Typed?.Text = App.Preferences.Text(LastAddressKey, TypedAddress.Prefix);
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
    public async void Join() => await JoinHarbour(TypedAddress.FindLink(Typed?.Text.Trim() ?? ""));

    /// <summary>
    /// Opens the page, and joins the server at an address. If the player has friends on the present server, the address is only typed into the field: they read
    /// what joining means for their friends, and press the button themselves.
    /// </summary>
    /// <param name="address">What was typed or opened elsewhere: an address, or an invitation's link.</param>
    public async void OpenAndJoin(string address)
    {
        Page?.Show();
        ShowJoinForm();
        Typed?.Text = address;
        string link = TypedAddress.FindLink(address.Trim());
        if ((HasFriends && !TypedAddress.LeadsTo(Harbour.Address, link)) || !await JoinHarbour(link))
            InvitationLink.Forget(); // The address is in the field now, and the player can press the button themselves.
    }

    /// <summary>
    /// Saves a server's address for the field where players type one. Called with the server that the player has left, or on which their friends are after a
    /// code from their other computer.
    /// </summary>
    /// <param name="address">As players type it: <see cref="HarbourGreeting.ShortAddress"/>.</param>
    public void RememberAddress(string address) => App.Preferences.Set(LastAddressKey, address);

    /// <summary>Returns from the joined server to the one in this game, and loads the menu again.</summary>
    public async void LeaveHarbour()
    {
        if (Harbour is { State: HarbourState.Joined or HarbourState.Away, Address: not "" and var address }) // At a second press, the server was left already.
            RememberAddress(HarbourGreeting.ShortAddress(address));
        await Harbour.Leave();
        Node.Get<MainMenuPage>()?.Reload();
    }

    /// <summary>
    /// Sends a request to the joined server after it hasn't answered. The state <see cref="HarbourState.Away"/> then ends if the server answers and isn't full.
    /// </summary>
    public async Task TryAgain()
    {
        await ShowBusy(Harbour.Ask(Harbour.Address + HarbourGreeting.Page, null, Token));
        Hub.InvokeUIUpdate();
    }

    /// <summary>
    /// Joins a server and loads the menu again (<see cref="MainMenuPage.Reload"/>). If joining fails, or if it is the player's own server, shows the reason.
    /// </summary>
    /// <param name="address">The server's address or an invitation's link.</param>
    /// <returns>Whether the player has joined the server.</returns>
    private async Task<bool> JoinHarbour(string address)
    {
        if (_addresses.Contains(address))
        {
            ShowMessage("Quor_C_B290");
            return false;
        }

        if (ReferralManager.Sender(address) == UtilityClass.DeviceId)
        {
            ShowMessage("Invite_Yours");
            return false;
        }

        ShowMessage("");
        JoinResult result = await ShowBusy(Harbour.Join(address));
        if (result != JoinResult.Welcome)
        {
            ShowMessage(ReasonKey(result, address));
            if (address == _openedLink && !App.Preferences.Has(LastAddressKey))
                RememberAddress(address); // So that the player can try again when their friend's game is running.
            if (Looking is { IsShown: true })
                Typed?.FocusAtEnd(); // So that the player can correct the address at once.
            return false;
        }

        ReferralManager.ProcessReferredToken(address);
        HarbourArrival.Prepare(address, isByLink: address == _openedLink);
        Node.Get<MainMenuPage>()?.Reload();
        return true;
    }

    /// <summary>Returns the key of the text that says why a server couldn't be joined.</summary>
    internal static string ReasonKey(JoinResult result, string address) => result switch
    {
        JoinResult.NoHarbour => "Harbour_NoHarbour",
        JoinResult.Full => "Harbour_Full",
        JoinResult.OtherVersion => "Harbour_OtherVersion",
        JoinResult.OwnHarbour => "Invite_Yours",
        JoinResult.BothLeft => "Harbour_BothLeft",
        _ => TypedAddress.IsPlayerNumber(address) ? "Harbour_PlayerNumber" : "Harbour_NoAnswer",
    };

    /// <summary>
    /// Closes the open pages, and joins the server of the invitation that was opened outside the game. If they can't be closed yet
    /// (<see cref="MainMenuPage.ClosePagesInFront"/>), does nothing, and is called again in the next frame. The same while a new player is being asked the
    /// questions that come before the first level.
    /// </summary>
    private async void JoinByLink()
    {
        var questions = Scenes.Find<AutoOpenQueue>(Node);
        if (!HomeServer.Ready.IsCompleted || questions is { IsAsking: true } || Node.Get<MainMenuPage>()?.ClosePagesInFront() != true)
            return;
        AutoOpenQueue.Cancel();
        if (questions?.AskNext() == true)
            return;
        string link = InvitationLink.Take();
        Page?.Show();
        if (!TypedAddress.LeadsTo(Harbour.Address, link) && !HasFriends)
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
}
