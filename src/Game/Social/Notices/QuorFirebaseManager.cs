using System.Numerics;
using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Sends notifications to other players, and shows received ones, one after the other, at the top of the screen. A tap opens the page that the notification is
/// about. In levels and small games, notifications are small and can't be tapped, and they wait until a dialogue has ended.
/// </summary>
public sealed partial class QuorFirebaseManager : Component
{
    private const float ShowSeconds = 6, RetrySeconds = 0.5f;

    // Place of the small notification, in units. In small games: its distance from the screen's upper edge, without a banner ad and below one.
    // In levels, it is at the side, because remarks and the clock of a challenge are in the upper middle.
    private const float EdgeDistance = 0.62f, EdgeDistanceBelowBanner = 1.625f;
    private static readonly Vector2 _placeInLevel = new(6.6f, 2.9f);

    public Node? InGameNotificationObject;
    public Label? InGameNotificationText, SenderName;

    /// <summary>The smaller form of a notification, for levels and small games.</summary>
    public Node? SmallNotice;
    public Label? SmallNoticeText, SmallSenderName;

    private static readonly Dictionary<string, string> _texts = new()
    {
        ["Borrow"] = "Quor_C_B351",
        ["Donate"] = "Quor_C_B352",
        ["Claim"] = "Quor_C_B353",
        ["ChallengeFriends"] = "Quor_C_B354",
        ["AcceptChallengeFriends"] = "Quor_C_B355",
        ["DeclineChallengeFriends"] = "Quor_C_B356",
        ["RetryChallengeFriends"] = "Quor_C_B357",
        ["ChallengeFriendsVictory"] = "Quor_C_B358",
        ["ChallengeFriendsDefeat"] = "Quor_C_B359",
        ["ChallengeFriendsQuit"] = "Quor_C_B360",
        ["FriendAdded"] = "Quor_C_B361",
        ["FriendRequest"] = "Quor_C_B362",
        ["Chat"] = "Quor_C_B398",
    };

    private Queue<Notice> _waiting = [];
    private Notice? _shown;
    private Notice? _missed; // The last notification that came outside the menu, where the player can't follow it.
    private bool _isRegistering, _isListening;
    private bool _hasAsked; // Whether this run of the game has tried to register the player.

    /// <param name="From">The sender's name.</param>
    /// <param name="Sender">The sender's player id.</param>
    private sealed record Notice(string Type, string Text, string From = "", string Sender = "");

    public static QuorFirebaseManager? Instance { get; private set; }

    private static DataManager Hub => DataManager.Instance;

    private static bool IsInSmallGame => UtilityData.InMinigame || LoadingPage.HasOpenSmallGame;

    private static bool IsPlaying => Hub.gameData.isPlayerInLevel == 1 || IsInSmallGame;

    /// <summary>Sends another player a notification from this player, without waiting for the result.</summary>
    /// <param name="currency">For notifications about presents: what was given or wished, such as "Gold Coin".</param>
    /// <param name="amount">How much of it.</param>
    internal static void Notify(string receiverId, NotificationRequestType type, string currency = "", int amount = 0) =>
        Instance.Alive()?.SendNotification(new NotificationData
        {
            ReceiverPlayerID = receiverId,
            SenderPlayerName = Hub.userData.NameForOthers(),
            RequestType = type,
            RequestCoinKey = currency,
            Amount = amount,
        });

    /// <summary>Sends a notification to another player, without waiting for the result. Players who haven't registered on the server get none.</summary>
    public async void SendNotification(NotificationData notice)
    {
        if (notice.ReceiverPlayerID == "")
            return;
        WebReply handle = await Hub.Harbour.Ask(DatabaseLink.URLGetPlayerTokenIDLink, [new("PlayerID", notice.ReceiverPlayerID)], default);
        if (handle.IsGood && handle.Text != "")
            await Hub.Harbour.Ask(DatabaseLink.URLGetFCMManagerLink, [new("TokenID", handle.Text), new("Body", ""), new("Type", $"{notice.RequestType}")], default);
    }

    /// <summary>Hides the shown notification, and shows the next one if there is any.</summary>
    public void HideInGameNotification()
    {
        CancelCalls(HideInGameNotification);
        InGameNotificationObject?.Hide();
        SmallNotice?.Hide();
        _shown = null;
        ShowNext();
    }

    /// <summary>
    /// Removes one player's notifications of one type, shown or waiting, because their news is old: the friend request was answered, or the chat was opened.
    /// </summary>
    /// <param name="type">The name of a <see cref="NotificationRequestType"/>.</param>
    public void Remove(string type, string sender)
    {
        bool IsOld(Notice notice) => notice.Type == type && notice.Sender == sender;
        _waiting = new Queue<Notice>(_waiting.Where(notice => !IsOld(notice)));
        if (_shown != null && IsOld(_shown))
            HideInGameNotification();
    }

    /// <summary>
    /// Opens the page that the shown notification is about, if there is one. Called when the player taps the notification. If they have entered a level or a
    /// small game since it appeared, only hides it.
    /// </summary>
    public void OpenPage()
    {
        Notice? notice = _shown;
        HideInGameNotification();
        if (notice != null && !IsPlaying && MainMenuPage.PageFor(notice.Type) != null)
            OpenPage(notice);
    }

    /// <summary>
    /// Returns an action that opens the page of the last notification that came in a level or small game, and forgets that notification. Called when the menu
    /// opens. Null if there was none, or if it has no page. The action opens nothing if the page would be empty by then.
    /// </summary>
    public Action? TakeMissed()
    {
        Notice? missed = _missed;
        _missed = null;
        if (missed == null || MainMenuPage.PageFor(missed.Type) == null)
            return null;
        Task<bool> isGone = IsGone(missed.Type);
        return () =>
        {
            if (isGone is not { IsCompleted: true, Result: true }) // If the server hasn't answered yet, the page opens.
                OpenPage(missed);
        };
    }

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
    }

    protected override async void Started()
    {
        if (Instance != this)
            return;
        Hub.OnUIUpdate += UpdateUI;
        await HomeServer.Ready;
        UpdateUI();
    }

    protected override void Destroyed()
    {
        if (Instance != this)
            return;
        if (Hub.Exists())
            Hub.OnUIUpdate -= UpdateUI;
        if (_isListening)
            HomeServer.Pushes!.Received -= OnMessageReceived;
    }

    /// <summary>
    /// Starts to listen for notifications, and registers the player for them, at each start and on each new server. Called at each
    /// <see cref="BaseDataManager.OnUIUpdate"/>, because the account may be created later.
    /// </summary>
    private async void UpdateUI()
    {
        if (HomeServer.Pushes is not { } pushes || !this.Exists())
            return;
        if (!_isListening)
            pushes.Received += OnMessageReceived;
        _isListening = true;

        UserData player = Hub.userData;
        string id = player.PlayerID;
        // Each run of the game registers the player at least once, because IsPlayerAddedToDB can be wrongly true in saves of earlier versions.
        if (_isRegistering || id == "" || (_hasAsked && player.IsPlayerAddedToDB))
            return;
        _isRegistering = _hasAsked = true;
        WebReply reply = await Hub.Harbour.Ask(DatabaseLink.URLAddPlayerTokenIDLink, [new("PlayerID", id), new("TokenID", await pushes.Token())], default);
        _isRegistering = false;
        if (!reply.IsGood || player.PlayerID != id)
            return;
        player.IsPlayerAddedToDB = true;
        Hub.SaveUserData();
    }

    private void OnMessageReceived(Push push)
    {
        if (push.Type is "Chat" && ChatManager.Instance is { InsideChat: true } && App.IsInFront)
            return; // The player sees the message on the chat page.
        if (push.Type is "FriendRequest")
            _ = Scenes.Find<QuorUserProfileManager>()?.GetOurFriendRequest(); // The sender may have declined the player's own request before.
        if (push.Type is "FriendAdded")
        {
            Remove("FriendRequest", push.Sender);
            if (Scenes.Find<QuorUserProfileManager>() is { } profile)
                profile.FriendsHaveChanged();
            else
                _ = Hub.CheckQuorUserProfile(); // The result page has buttons that only players with friends see.
        }

        if (push.Type.Contains("Challenge"))
            Scenes.Find<ChallengeFriendsMainMenu>()?.RefreshSent();
        string text = LocalizationManager.Localize(_texts.GetValueOrDefault(push.Type, "Quor_C_B363"));
        var notice = new Notice(push.Type, text, push.From, push.Sender);
        // Outside the menu, the next menu opens the page. Inside, only a tap does: the page mustn't open after the next level. After notifications that were
        // sent while the player was away, the menu opens what waits for an answer by itself.
        if (!push.HasWaited && Scenes.Find<MainMenuPage>() == null)
            _missed = notice;
        App.Notify(push.From, text);
        Add(notice);
    }

    /// <summary>
    /// Asks the server whether nothing is left of what a type of notification is about: the friend request was withdrawn, for example, or the player has
    /// answered it on another computer.
    /// </summary>
    /// <returns>False also for types about which the server keeps no list, and if it doesn't answer.</returns>
    private static async Task<bool> IsGone(string type)
    {
        string player = Hub.Account.PlayerId;
        string list = type switch
        {
            "FriendRequest" => QuorUserProfileManager.PathOfRequests(player),
            "ChallengeFriends" => ChallengeFriendsManager.PathOf(player),
            "Donate" => SharingManager.PresentsOf(player),
            "Borrow" => SharingManager.WishesOf(player),
            _ => "",
        };
        return list != "" && HomeServer.Documents is { } documents && await documents.Read(list) is { Count: 0 };
    }

    /// <summary>Opens the page that a notification is about. Outside the menu, as on the result page, loads the menu for it.</summary>
    private void OpenPage(Notice notice)
    {
        UtilityData.NotificationType = notice.Type;
        if (notice.Type is "Chat")
            ChatManager.Instance.Alive()?.FriendToOpen = notice.Sender;
        if (Scenes.Find<MainMenuPage>() is { } menu)
            menu.OnClickNotification();
        else
            Hub.LeaveLevel(); // The menu then opens the page.
    }

    /// <summary>Shows a notification when those before it were shown. If one of them says the same, nothing is added.</summary>
    private void Add(Notice notice)
    {
        if (notice == _shown || _waiting.Contains(notice))
            return;
        _waiting.Enqueue(notice);
        if (_shown == null)
            ShowNext();
    }

    /// <summary>Shows the next waiting notification, unless one is shown. While a scene is loading or people are talking, tries again a moment later.</summary>
    private void ShowNext()
    {
        if (_shown != null || !_waiting.TryPeek(out Notice? next))
            return;
        CancelCalls(ShowNext);
        if (LoadingPage.isLoading || Scenes.Active.FindAll<Quor_Common.DialogueStage>().Any(stage => stage.IsActive))
        {
            Later(RetrySeconds, ShowNext);
            return;
        }

        _shown = _waiting.Dequeue();
        (IsPlaying ? SmallSenderName : SenderName)?.Text = next.From;
        (IsPlaying ? SmallNoticeText : InGameNotificationText)?.Text = next.Text;
        float top = App.Screen.Size.Y / Screen.CanvasPerUnit / 2; // Some small games are played on an upright screen.
        float distance = UtilityData.InMinigame ? EdgeDistanceBelowBanner : EdgeDistance; // Only small games with a banner ad set InMinigame.
        SmallNotice?.Position = IsInSmallGame ? new Vector2(0, top - distance) : _placeInLevel;
        (IsPlaying ? SmallNotice : InGameNotificationObject)?.Show();
        Later(ShowSeconds, HideInGameNotification);
    }
}
