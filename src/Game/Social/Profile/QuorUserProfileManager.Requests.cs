// Friend requests: sending them, and answering those of other players.
using Engine;
using Game.Services;
using Platform;

namespace Korb_Mirel;

public sealed partial class QuorUserProfileManager
{
    private const string Requests = "QuorFriendRequest";

    /// <summary>The ids of players to whom the player has sent a friend request that they haven't answered yet.</summary>
    public HashSet<string> OurRequestIDs = [];

    public PlayerList? RequestsList;

    /// <summary>The ids of received friend requests, by the ids of the players who have sent them.</summary>
    private Dictionary<string, string> _receivedRequests = [];

    private IDisposable? _listener;
    private string _listensFor = "";
    private int _lastRequestList;
    private Task<WriteResult> _sentRequest = Task.FromResult(WriteResult.Done); // The last request that was sent; completed when the server has answered.

    public void OpenRequestFriendsTabPanel()
    {
        if (FriendsPageActiveIndex == RequestsTab || !IsOnline())
            return;
        SetFriendsTab(RequestsTab);
        GetFriendRequestList();
    }

    /// <summary>
    /// Sends another player a friend request, or accepts theirs if there is one. If the other player has deleted their account, a message says so,
    /// except over the chat page, which says so itself.
    /// </summary>
    /// <returns>Whether the other player now has a request from this one, or is a friend.</returns>
    public async Task<bool> SendFriendRequest(string otherId)
    {
        if (_receivedRequests.TryGetValue(otherId, out string? request))
        {
            bool isFriend = await AcceptFriendRequest(otherId, request);
            if (isFriend && UserAddFriendPopUp is { IsShown: true })
                ShowMessage("Quor_C_B361");
            return isFriend;
        }

        if (!HarbourPlayer.IsId(otherId) || !IsOnline() || HomeServer.Documents is not { } documents)
            return false;
        if (OurRequestIDs.Contains(otherId))
            await GetOurFriendRequest(); // The other player may have declined the request since.
        bool hasRequest = !OurRequestIDs.Add(otherId) || await PutFriendRequest(documents, otherId);
        if (hasRequest)
            ShowRequestSent();
        return hasRequest;
    }

    /// <summary>The key of the text for a button that calls <see cref="SendFriendRequest"/>.</summary>
    public string AskKey(string otherId) => _receivedRequests.ContainsKey(otherId) ? "Friends_Accept" : "Friends_Ask";

    /// <summary>
    /// Loads to whom the player has sent friend requests (<see cref="OurRequestIDs"/>), and shows it on the open page. Without an answer, the old ones stay. If one
    /// of these players has sent a request, too, accepts it: both have asked at the same time.
    /// </summary>
    public async Task GetOurFriendRequest()
    {
        WebReply reply;
        Task sent;
        do
        {
            await (sent = _sentRequest);
            reply = await Ask(DatabaseLink.URLGetFriendRequestFromDBLink);
        }
        while (sent != _sentRequest); // The answer may lack a request that was sent meanwhile.
        if (!reply.IsGood)
            return;
        OurRequestIDs = [.. QuorUserProfileData.Records(reply.Text).Where(request => request is [_, "Pending"]).Select(request => request[0])];
        if (!this.Exists())
            return;
        MarkAskedPlayers();
        foreach ((string sender, string request) in _receivedRequests.Where(request => OurRequestIDs.Contains(request.Key)))
            _ = AcceptFriendRequest(sender, request);
        if (OtherUserAddFriendButton is { IsShown: true } || OtherUserRequestedButton is { IsShown: true })
            ShowFriendButton(OurRequestIDs.Contains(OtherUserProfilePlayerID) ? OtherUserRequestedButton : OtherUserAddFriendButton);
    }

    /// <summary>
    /// Loads the player's friend requests again while a page is open that shows who was asked, because somebody may have declined. Called every few seconds.
    /// </summary>
    private void RefreshAskedPlayers()
    {
        bool isSeen = FriendsPageActiveIndex == FindTab || IsInOtherUserProfilePage || ChatManager.Instance is { InsideChat: true };
        if (isSeen && OurRequestIDs.Count > 0 && Hub.Harbour.State != HarbourState.Away)
            _ = GetOurFriendRequest();
    }

    public async void GetFriendRequestList()
    {
        if (HomeServer.Documents == null)
            return;
        int load = ++_lastRequestList;
        RequestsList?.Wait();
        IReadOnlyList<Document>? requests = await HomeServer.Documents.Read(PathOfRequests(PlayerID));
        if (!this.Exists() || load != _lastRequestList)
            return; // The listener may have brought a newer list meanwhile.
        if (requests != null)
            await ShowRequests(requests);
        else
            RequestsList?.GiveUp();
    }

    /// <summary>
    /// Accepts a friend request. The server adds the friend and deletes the request in one step, so a lost connection can't leave only one of both done.
    /// </summary>
    /// <param name="otherId">The player who has sent the request.</param>
    /// <returns>Whether the two players are friends now.</returns>
    public async Task<bool> AcceptFriendRequest(string otherId, string requestId)
    {
        if (!IsOnline() || !await BeFriends(otherId))
            return false;
        AnswerRequest(otherId, requestId, "Accepted");
        return true;
    }

    /// <summary>Declines a friend request.</summary>
    /// <param name="otherId">The player who has sent the request.</param>
    /// <returns>Whether the server has removed the request.</returns>
    public async Task<bool> DeclineFriendRequest(string otherId, string requestId)
    {
        if (!IsOnline() || HomeServer.Documents == null || await HomeServer.Documents.Remove(PathOfRequests(PlayerID), requestId) != WriteResult.Done)
            return false;
        QuorFirebaseManager.Instance.Alive()?.Remove("FriendRequest", otherId);
        AnswerRequest(otherId, requestId, "Rejected");
        return true;
    }

    /// <summary>
    /// Makes the player friends with another one, and notifies that one. The server allows this only after a friend request or an invitation from the other
    /// player.
    /// </summary>
    /// <param name="invitation">The token from the other player's invitation; empty if they have sent a friend request.</param>
    /// <returns>Whether the two players are friends now.</returns>
    public async Task<bool> BeFriends(string otherId, string invitation = "")
    {
        WebReply reply = await Ask(DatabaseLink.URLAddFriendsInDBLink, ("FriendPlayerID", otherId), ("Invitation", invitation));
        if (!reply.IsGood || reply.Text is not ("Added Friend" or "Already Friends"))
            return false;
        if (reply.Text == "Added Friend")
            QuorFirebaseManager.Notify(otherId, NotificationRequestType.FriendAdded);
        QuorFirebaseManager.Instance.Alive()?.Remove("FriendRequest", otherId);
        if (this.Exists())
            FriendsHaveChanged();
        return true;
    }

    /// <summary>
    /// Writes a new friend request to the server, and notifies the other player. If the other player has deleted their account, a message says so, except over
    /// the chat page.
    /// </summary>
    /// <returns>Whether the other player now has a request: this one, or an earlier one.</returns>
    private async Task<bool> PutFriendRequest(IDocuments documents, string otherId)
    {
        string id = Document.NewId();
        WriteResult result = await (_sentRequest = documents.Put(
            PathOfRequests(otherId), id, new Dictionary<string, object?> { ["SenderPlayerID"] = PlayerID, ["RequestStatus"] = "Pending" }));
        if (result == WriteResult.Done)
        {
            _ = Ask(DatabaseLink.URLAddFriendRequestInDBLink, ("FriendRequestID", id), ("FriendPlayerID", otherId), ("RequestStatus", "Pending"));
            QuorFirebaseManager.Notify(otherId, NotificationRequestType.FriendRequest);
            return true;
        }

        OurRequestIDs.Remove(otherId);
        if (result != WriteResult.Refused)
            return false;
        await GetOurFriendRequest(); // An earlier request may have arrived although its answer got lost. A second one is refused.
        if (OurRequestIDs.Contains(otherId))
            return true;
        if (ChatManager.Instance is not { InsideChat: true } && await PlayerDirectory.IsDeleted(otherId))
            ShowMessage("Friends_Gone");
        return false;
    }

    /// <summary>
    /// Shows that the other player has a friend request: in their row of <see cref="FindList"/>, and by a message, unless the request was sent from that row.
    /// </summary>
    private void ShowRequestSent()
    {
        if (!this.Exists())
            return; // The menu was left meanwhile.
        MarkAskedPlayers();
        if (IsInOtherUserProfilePage || UserAddFriendPopUp is { IsShown: true })
            ShowMessage("Quor_C_B287");
    }

    /// <summary>The path of the list on the server with the friend requests that a player has received.</summary>
    internal static string PathOfRequests(string playerId) => $"{Requests}/{playerId}/Requests";

    /// <summary>Tells the server how a friend request was answered, so that its sender can see it.</summary>
    /// <param name="status">"Accepted" or "Rejected".</param>
    private static void AnswerRequest(string senderId, string requestId, string status) => _ = Hub.Harbour.Ask(
        DatabaseLink.URLUpdateFriendRequestInDBLink,
        [new("FriendRequestID", requestId), new("PlayerID", senderId), new("FriendPlayerID", Data.PlayerID), new("RequestStatus", status)], default);

    /// <summary>
    /// Listens to changes of the received friend requests, which update the badge and the open list. Called often: if the player's id has changed, listens to
    /// those of the new account.
    /// </summary>
    private void AddFriendRequestListener()
    {
        if (HomeServer.Documents == null || _listensFor == PlayerID)
            return;
        _listener?.Dispose();
        _listensFor = PlayerID;
        _receivedRequests = [];
        _listener = PlayerID == "" ? null : HomeServer.Documents.Listen(PathOfRequests(PlayerID), requests =>
        {
            PendingCounts.Set(PendingKind.Requests, requests.Count);
            _receivedRequests = requests.GroupBy(SenderOf).ToDictionary(request => request.Key, request => request.First().Id);
            MarkAskedPlayers();
            if (_receivedRequests.Keys.Any(OurRequestIDs.Contains))
                _ = GetOurFriendRequest();
            if (FriendsPageActiveIndex == RequestsTab)
                _ = ShowRequests(requests);
        });
    }

    private static string SenderOf(Document request) => $"{request.Fields.GetValueOrDefault("SenderPlayerID")}";

    private async Task ShowRequests(IReadOnlyList<Document> requests)
    {
        int load = ++_lastRequestList;
        (Document Request, string Sender)[] senders =
            [.. requests.Select(request => (request, SenderOf(request))).Where(request => HarbourPlayer.IsId(request.Item2))];
        HarbourPlayer?[] players = await Task.WhenAll(senders.Select(request => PlayerDirectory.Find(request.Sender)));
        if (!this.Exists() || load != _lastRequestList || RequestsList is not { } list)
            return; // A newer list may have come meanwhile.
        // A sender who has deleted their account since is shown with the id alone.
        list.Fill(senders.Select((request, i) => players[i] ?? new HarbourPlayer(request.Sender, request.Sender, 0, "", 0, 0)), PlayerScope.World);
        foreach ((QuorFriendUserProfile row, (Document request, _)) in list.Shown.Zip(senders))
            row.Node.Get<QuorFriendRequestProfile>()?.RequestID = request.Id;
    }
}
