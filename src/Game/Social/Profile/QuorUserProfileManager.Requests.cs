using Engine;
using Game.Services;
using Platform;

namespace Korb_Mirel;

/// <summary>Asking others to be friends, and answering them.</summary>
public sealed partial class QuorUserProfileManager
{
    private const string Requests = "QuorFriendRequest";

    /// <summary>Whom the player has asked, and who hasn't answered yet.</summary>
    public HashSet<string> OurRequestIDs = [];

    public PlayerList? RequestsList;

    /// <summary>The requests that wait for the player, by who sent them.</summary>
    private Dictionary<string, string> _asking = [];

    private IDisposable? _listener;
    private string _listensFor = "";

    public void OpenRequestFriendsTabPanel()
    {
        if (FriendsPageActiveIndex == RequestsTab || !IsOnline())
            return;
        SetFriendsTab(RequestsTab);
        GetFriendRequestList();
    }

    /// <summary>Asks them, or says yes if they have asked.</summary>
    /// <returns>Whether it has arrived.</returns>
    public async Task<bool> SendFriendRequest(string other)
    {
        if (_asking.TryGetValue(other, out string? request))
        {
            bool isFriend = await AcceptFriendRequest(other, request);
            if (isFriend && UserAddFriendPopUp is { IsShown: true })
                Answer("Quor_C_B361");
            return isFriend;
        }

        if (!HarbourPlayer.IsId(other) || !IsOnline() || HomeServer.Documents == null)
            return false;
        if (OurRequestIDs.Contains(other))
            await GetOurFriendRequest(); // They may have answered since.
        if (!OurRequestIDs.Add(other))
            return true;
        string id = Document.NewId();
        WriteResult result = await HomeServer.Documents.Put(
            PathOfRequests(other), id, new Dictionary<string, object?> { ["SenderPlayerID"] = PlayerID, ["RequestStatus"] = "Pending" });
        if (result != WriteResult.Done)
        {
            OurRequestIDs.Remove(other);
            if (result == WriteResult.Refused)
                await GetOurFriendRequest(); // An earlier one may have arrived, and only its answer was lost.
            return OurRequestIDs.Contains(other);
        }

        _ = Ask(DatabaseLink.URLAddFriendRequestInDBLink, ("FriendRequestID", id), ("FriendPlayerID", other), ("RequestStatus", "Pending"));
        SendNotification(other, NotificationRequestType.FriendRequest);
        if (IsInOtherUserProfilePage || UserAddFriendPopUp is { IsShown: true })
            Answer("Quor_C_B287"); // A row in a list tells it itself.
        return true;
    }

    public async Task GetOurFriendRequest()
    {
        WebReply reply = await Ask(DatabaseLink.URLGetFriendRequestFromDBLink);
        if (!reply.IsGood)
            return;
        OurRequestIDs = [.. QuorUserProfileData.Records(reply.Text).Where(request => request is [_, "Pending"]).Select(request => request[0])];
        if (OurRequestIDs.Contains(OtherUserProfilePlayerID) && this.Exists())
            ShowFriendButton(OtherUserRequestedButton); // The player was faster.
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

    /// <summary>First the friendship, which also ends the request: whatever is cut off in between, neither is lost.</summary>
    /// <returns>Whether it is done.</returns>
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

    /// <summary>Makes both friends at once, and tells the other.</summary>
    /// <param name="invitation">From the other's link; empty if they have sent a request.</param>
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

    /// <summary>Nobody waits for it.</summary>
    internal static void SendNotification(string receiver, NotificationRequestType type) => QuorFirebaseManager.Instance.Alive()?.SendNotification(
        new NotificationData { ReceiverPlayerID = receiver, SenderPlayerName = Data.PlayerUserName, RequestType = type });

    private static string PathOfRequests(string player) => $"{Requests}/{player}/Requests";

    private static void AnswerRequest(string sender, string request, string status) => _ = Hub.Harbour.Ask(
        DatabaseLink.URLUpdateFriendRequestInDBLink,
        [new("FriendRequestID", request), new("PlayerID", sender), new("FriendPlayerID", Data.PlayerID), new("RequestStatus", status)], default);

    /// <summary>For the badges, and for the list while it is shown.</summary>
    private void AddFriendRequestListener()
    {
        if (HomeServer.Documents == null || _listensFor == PlayerID)
            return;
        _listener?.Dispose();
        _listensFor = PlayerID;
        _asking = [];
        _listener = PlayerID == "" ? null : HomeServer.Documents.Listen(PathOfRequests(PlayerID), requests =>
        {
            HarbourNews.Tell(NewsKind.Requests, requests.Count);
            _asking = requests.GroupBy(SenderOf).ToDictionary(request => request.Key, request => request.First().Id);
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
        // Who has been struck out since is known by the number alone.
        list.Fill(senders.Select((request, i) => players[i] ?? new HarbourPlayer(request.Sender, request.Sender, 0, "", 0, 0)), 0);
        foreach ((QuorFriendUserProfile row, (Document request, _)) in list.Shown.Zip(senders))
            row.Node.Get<QuorFriendRequestProfile>()?.RequestID = request.Id;
    }
}
