using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The page on which players connect their games: one opens the server in their game to others, who join it by typing its address. The players' word for such a
/// server is harbour.
/// </summary>
public sealed partial class HarbourPage : Component
{
    private const float CountSeconds = 5; // How often the number of connected players is loaded.

    public QuorUserProfileManager? Profile;
    public Node? Page, HarbourBusy;

    // The parts of the page, of which one is shown. Dark: this game's server is closed to others; Lit: it is open; Looking: the player types an address;
    // Guest: the player has joined another server.
    public Node? Dark, Lit, Looking, Guest;

    public Label? Numbers, HereNow, HostText, HarbourAnswer;

    private string[] _addresses = [];

    private static DataManager Hub => DataManager.Instance;

    private static IHarbour Harbour => Hub.Harbour;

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

    /// <summary>Copies a link with which others can join the present server. Players who follow it can become the player's friends without a request.</summary>
    public void CopyInvitation()
    {
        var invitation = new AddFriendsShareData { playerId = Hub.userData.PlayerID, invitation = Harbour.Invitation };
        App.Clipboard.Text = UtilityData.AddFriendsLink + ShareToken.Write(invitation);
        ShowMessage("Share_Copied");
    }

    protected override void Started()
    {
        Hub.Harbour.Changed += ShowState;
        Every(CountSeconds, CountSeconds, CountPlayers);
        Arrival?.TryBegin();
    }

    protected override void EachFrame()
    {
        if (InvitationLink.IsWaiting)
            JoinByLink();
    }

    protected override void Destroyed()
    {
        if (Hub.Exists())
            Hub.Harbour.Changed -= ShowState;
    }

    /// <summary>
    /// Shows the part of the page that fits the connection: this game's server is closed to others, it is open, or another one was joined. While it is open,
    /// also shows the addresses by which others can join.
    /// </summary>
    private async void ShowState()
    {
        if (!this.Exists())
            return;
        HostText?.Text = Harbour.Address is { Length: > 0 } host ? LocalizationManager.Localize("Harbour_Guest", HarbourGreeting.ShortAddress(host)) : "";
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
            HereNow?.Text = LocalizationManager.Localize("Harbour_Here", HarbourPlayer.Number(reply.Text));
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
}
