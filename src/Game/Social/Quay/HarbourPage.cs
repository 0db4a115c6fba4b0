using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>Where players find each other: one lights the lamp and tells a number, the others type it.</summary>
public sealed class HarbourPage : Component
{
    private const float LookAround = 5; // Seconds between two counts.

    public QuorUserProfileManager? Profile;
    public Node? Page, HarbourBusy;

    // One of them is shown.
    public Node? Dark, Lit, Looking, Guest;

    public Label? Numbers, HereNow, HostText, HarbourAnswer;
    public InputField? Typed;

    /// <summary>Whoever invited the player could be a friend.</summary>
    public Node? InvitationQuestion;
    public Label? InvitationText;

    private static bool _hasArrived, _isByLink;
    private static AddFriendsShareData _inviter = new();

    private string[] _numbers = [];

    private static DataManager Hub => DataManager.Instance;

    private static IHarbour Harbour => Hub.Harbour;

    public void Open()
    {
        bool isAnswer = Page is { IsShown: true } && Harbour.State == HarbourState.Alone; // Its doors to the other pages lead back here.
        Page?.Show();
        HarbourAnswer?.Text = "";
        if (isAnswer)
            Tell("Harbour_First");
        ShowState();
        Count();
    }

    public void Close() => Page?.Hide();

    /// <summary>Others must know who is here, so this is when a name is asked for.</summary>
    public void LightLamp() => Profile?.AskForName(async () =>
    {
        string[] numbers = await Wait(Harbour.Open());
        Tell(numbers.Length == 0 ? "Harbour_NoNetwork" : "");
        ShowState();
        Count();
    });

    public async void PutOut()
    {
        Tell("");
        await Wait(Harbour.Close());
        ShowState();
    }

    public void Look()
    {
        Tell("");
        Typed?.Text = NearbyNumber();
        Show(Looking);
        App.Keyboard.Focus = Typed;
        Typed?.OnKey(Key.End, KeyModifiers.None); // Else the first digit would replace what is there.
    }

    /// <summary>To a number, or by an invitation.</summary>
    public void Go() => GoTo(WithoutWords(Typed?.Text.Trim() ?? ""), isByLink: false);

    /// <summary>With what was typed on another page.</summary>
    public void OpenAndGo(string typed)
    {
        Page?.Show();
        Look();
        Typed?.Text = typed;
        Go();
    }

    public async void GoHome()
    {
        await Harbour.Leave();
        Scenes.Load(UtilityData.newMainMenuSceneName);
    }

    /// <summary>Any answer tells that the host is back.</summary>
    public async void TryAgain()
    {
        await Wait(Harbour.Ask(Harbour.Address + HarbourGreeting.Page, null, Token));
        Hub.InvokeUIUpdate();
    }

    public void CopyInvitation()
    {
        App.Clipboard.Text = UtilityData.AddFriendsLink + ShareToken.Write(new AddFriendsShareData { playerId = Hub.userData.PlayerID, invitation = Harbour.Invitation });
        Tell("Harbour_Copied");
    }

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
            await profile.SendFriendRequest(inviter.playerId); // An invitation of an older game proves nothing.
    }

    public void RefuseInvitation()
    {
        InvitationQuestion?.Hide();
        _inviter = new();
        ShowWhoIsHere();
    }

    protected override void Started()
    {
        Hub.Harbour.Changed += ShowState;
        Every(LookAround, LookAround, Count);
        InvitationLink.Came = FollowLink;
        if (!_hasArrived)
        {
            FollowLink();
            return;
        }

        _hasArrived = false;
        MenuQueue.Leave();
        Profile?.CheckOnPlayerNotCreated(Welcome);
    }

    protected override void Destroyed()
    {
        if (InvitationLink.Came == FollowLink)
            InvitationLink.Came = null;
        if (Hub.Exists())
            Hub.Harbour.Changed -= ShowState;
    }

    private async void GoTo(string typed, bool isByLink)
    {
        if (_numbers.Contains(typed))
        {
            Tell("Quor_C_B290");
            return;
        }

        if (ReferralManager.Sender(typed) == UtilityClass.DeviceId)
        {
            Tell("Invite_Yours");
            return;
        }

        Tell("");
        JoinResult result = await Wait(Harbour.Join(typed));
        if (result != JoinResult.Welcome)
        {
            Tell(result switch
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
        (_hasArrived, _isByLink) = (true, isByLink);
        Scenes.Load(UtilityData.newMainMenuSceneName);
    }

    private async void FollowLink()
    {
        if (InvitationLink.Take() is not { Length: > 0 } link)
            return;
        await HomeServer.Known;
        if (!this.Exists())
            return;
        MenuQueue.Leave();
        Page?.Show();
        Look();
        Typed?.Text = link;
        GoTo(link, isByLink: true);
    }

    private async void Welcome()
    {
        if (_isByLink && _inviter.playerId != "")
            AcceptInvitation(); // Opening it was the answer.
        else if (_inviter.playerId != "" && await QuorUserProfileManager.PlayerOf(_inviter.playerId) is { } player && this.Exists())
        {
            InvitationText?.Text = Say("Harbour_Invites", player.Name);
            InvitationQuestion?.Show();
        }
        else
        {
            ShowWhoIsHere();
        }
    }

    private void ShowWhoIsHere()
    {
        Profile?.ShowUserFriendsPage();
        Profile?.OpenFindFriendsTabPanel();
    }

    private async void ShowState()
    {
        if (!this.Exists())
            return;
        HostText?.Text = Say("Harbour_Guest", new Uri(Harbour.Address is { Length: > 0 } at ? at : "http://-").Host);
        switch (Harbour.State)
        {
            case HarbourState.Joined or HarbourState.Away:
                Show(Guest);
                break;
            case HarbourState.Open:
                _numbers = await Harbour.JoinAddresses();
                if (!this.Exists() || Harbour.State != HarbourState.Open)
                    return;
                Numbers?.Text = string.Join('\n', _numbers);
                Show(Lit);
                break;
            default:
                Show(Dark);
                break;
        }
    }

    private void Show(Node? one)
    {
        foreach (Node? state in (ReadOnlySpan<Node?>)[Dark, Lit, Looking, Guest])
            state?.IsOn = state == one;
    }

    private static string Say(string key, string what) => LocalizationManager.Localize(key).Replace("{0}", what, StringComparison.Ordinal);

    /// <summary>Links are sent with a few words, and pasted with them.</summary>
    private static string WithoutWords(string text)
    {
        int link = text.IndexOf("http://", StringComparison.Ordinal);
        return link < 0 ? text : text[link..].Split()[0];
    }

    private void Tell(string key) => HarbourAnswer?.Key = key;

    private async void Count()
    {
        if (Page is not { IsShown: true } || Harbour.State != HarbourState.Open)
            return;
        WebReply reply = await Harbour.Ask(Harbour.Address + "/here", null, Token);
        if (this.Exists() && reply.IsGood)
            HereNow?.Text = Say("Harbour_Here", $"{HarbourPlayer.Number(reply.Text)}");
    }

    private async Task<T> Wait<T>(Task<T> answer)
    {
        await Wait((Task)answer);
        return await answer;
    }

    private async Task Wait(Task answer)
    {
        HarbourBusy?.Show();
        await answer;
        if (this.Exists())
            HarbourBusy?.Hide();
    }

    /// <summary>Machines in one network have numbers that begin alike.</summary>
    private static string NearbyNumber() => LocalAddresses.All.FirstOrDefault() is { } number ? $"{number}"[..($"{number}".LastIndexOf('.') + 1)] : "";
}
