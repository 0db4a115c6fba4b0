// Friend requests: sending them, and answering those of other players.
using Engine;
using Game.Services;
using Platform;

namespace Korb_Mirel;

public sealed partial class QuorUserProfileManager
{
    private const string Requests = "QuorFriendRequest";

    /// <summary>The ids of players who haven't answered the player's friend request yet.</summary>
    public HashSet<string> OurRequestIDs = [];

    public PlayerList? RequestsList;

    /// <summary>The ids of received friend requests, by their senders' ids.</summary>
    private Dictionary<string, string> _receivedRequests = [];

    private IDisposable? _listener;
    private string _listensFor = "";

    public void OpenRequestFriendsTabPanel()
    {
        if (FriendsPageActiveIndex == RequestsTab || !IsOnline())
            return;
        SetFriendsTab(RequestsTab);
        GetFriendRequestList();
    }

    /// <summary>Sends another player a friend request, or accepts theirs if there is one.</summary>
    /// <returns>Whether the other player has a request now, or is a friend.</returns>
    public async Task<bool> SendFriendRequest(string other)
    {
        if (_receivedRequests.TryGetValue(other, out string? request))
        {
            bool isFriend = await AcceptFriendRequest(other, request);
            if (isFriend && UserAddFriendPopUp is { IsShown: true })
                ShowMessage("Quor_C_B361");
            return isFriend;
        }

        if (!HarbourPlayer.IsId(other) || !IsOnline() || HomeServer.Documents == null)
            return false;
        if (OurRequestIDs.Contains(other))
            await GetOurFriendRequest(); // They may have declined it since.
        if (!OurRequestIDs.Add(other))
            return true;
        string id = Document.NewId();
        WriteResult result = await HomeServer.Documents.Put(
            PathOfRequests(other), id, new Dictionary<string, object?> { ["SenderPlayerID"] = PlayerID, ["RequestStatus"] = "Pending" });
        if (result != WriteResult.Done)
        {
            OurRequestIDs.Remove(other);
            if (result == WriteResult.Refused)
                await GetOurFriendRequest(); // An earlier request may have arrived although its answer got lost. A second one is refused.
            return OurRequestIDs.Contains(other);
        }

        _ = Ask(DatabaseLink.URLAddFriendRequestInDBLink, ("FriendRequestID", id), ("FriendPlayerID", other), ("RequestStatus", "Pending"));
        SendNotification(other, NotificationRequestType.FriendRequest);
        if (IsInOtherUserProfilePage || UserAddFriendPopUp is { IsShown: true })
            ShowMessage("Quor_C_B287"); // Rows in lists show it by themselves.
        return true;
    }

    /// <summary>Loads which friend requests of the player are still unanswered.</summary>
    public async Task GetOurFriendRequest()
    {
        WebReply reply = await Ask(DatabaseLink.URLGetFriendRequestFromDBLink);
        if (!reply.IsGood)
            return;
        OurRequestIDs = [.. QuorUserProfileData.Records(reply.Text).Where(request => request is [_, "Pending"]).Select(request => request[0])];
        if (OurRequestIDs.Contains(OtherUserProfilePlayerID) && this.Exists())
            ShowFriendButton(OtherUserRequestedButton); // The profile was opened before this answer.
    }

    public async void GetFriendRequestList()
    {
        if (HomeServer.Documents == null)
            return;
        RequestsList?.Wait();
        if (await HomeServer.Documents.Read(PathOfRequests(PlayerID)) is { } requests && this.Exists())
            await ShowRequests(requests);
        else
            RequestsList?.GiveUp();
    }

    /// <summary>Accepts a friend request. The harbour adds the friend and deletes the request in one step, so a cut connection can't lose either.</summary>
    /// <returns>Whether they are friends now.</returns>
    public async Task<bool> AcceptFriendRequest(string other, string request)
    {
        if (!IsOnline() || !await BeFriends(other))
            return false;
        AnswerRequest(other, request, "Accepted");
        return true;
    }

    public async Task<bool> DeclineFriendRequest(string other, string request)
    {
        if (!IsOnline() || HomeServer.Documents == null || await HomeServer.Documents.Remove(PathOfRequests(PlayerID), request) != WriteResult.Done)
            return false;
        AnswerRequest(other, request, "Rejected");
        return true;
    }

    /// <summary>Makes the players friends, and notifies the other one. The harbour refuses it without a request or invitation from them.</summary>
    /// <param name="invitation">The token from the other player's invitation; empty if they have sent a friend request.</param>
    /// <returns>Whether they are friends now.</returns>
    public async Task<bool> BeFriends(string other, string invitation = "")
    {
        WebReply reply = await Ask(DatabaseLink.URLAddFriendsInDBLink, ("FriendPlayerID", other), ("Invitation", invitation));
        if (!reply.IsGood || reply.Text is not ("Added Friend" or "Already Friends"))
            return false;
        if (reply.Text == "Added Friend")
            SendNotification(other, NotificationRequestType.FriendAdded);
        if (this.Exists())
            FriendsHaveChanged();
        return true;
    }

    /// <summary>Sends a notification to another player, without waiting for the result.</summary>
    internal static void SendNotification(string receiver, NotificationRequestType type) => QuorFirebaseManager.Instance.Alive()?.SendNotification(
        new NotificationData { ReceiverPlayerID = receiver, SenderPlayerName = Data.PlayerUserName, RequestType = type });

    private static string PathOfRequests(string player) => $"{Requests}/{player}/Requests";

    private static void AnswerRequest(string sender, string request, string status) => _ = Hub.Harbour.Ask(
        DatabaseLink.URLUpdateFriendRequestInDBLink,
        [new("FriendRequestID", request), new("PlayerID", sender), new("FriendPlayerID", Data.PlayerID), new("RequestStatus", status)], default);

    /// <summary>
    /// Listens to the received friend requests, for the badge and for the open list. After a change of account, listens to those of the new one.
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
            if (FriendsPageActiveIndex == RequestsTab)
                _ = ShowRequests(requests);
        });
    }

    private static string SenderOf(Document request) => $"{request.Fields.GetValueOrDefault("SenderPlayerID")}";

    private async Task ShowRequests(IReadOnlyList<Document> requests)
    {
        (Document Request, string Sender)[] senders =
            [.. requests.Select(request => (request, SenderOf(request))).Where(request => HarbourPlayer.IsId(request.Item2))];
        HarbourPlayer?[] players = await Task.WhenAll(senders.Select(request => PlayerOf(request.Sender)));
        if (!this.Exists() || RequestsList is not { } list)
            return;
        // A sender who has deleted their account since is shown with the id alone.
        list.Fill(senders.Select((request, i) => players[i] ?? new HarbourPlayer(request.Sender, request.Sender, 0, "", 0, 0)), 0);
        foreach ((QuorFriendUserProfile row, (Document request, _)) in list.Shown.Zip(senders))
            row.Node.Get<QuorFriendRequestProfile>()?.RequestID = request.Id;
    }
}
