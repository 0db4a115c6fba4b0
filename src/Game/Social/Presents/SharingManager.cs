using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>Presents between friends, which are coins or keys, and wishes for them. They wait at the harbour, in two lists for each player.</summary>
public static class SharingManager
{
    /// <summary>The largest amount that one wish can ask for.</summary>
    public const int MAX_SHARE = 20_000;

    private static DataManager Hub => DataManager.Instance;

    /// <summary>The path of the list with a player's received presents.</summary>
    public static string PresentsOf(string player) => $"QuorPlayers/{player}/Sharing";

    /// <summary>The path of the list with the wishes that friends have sent to a player.</summary>
    public static string WishesOf(string player) => $"QuorPlayers/{player}/Requests";

    /// <summary>Calls back with the player's received presents: now, and after each change. Those that were already taken are left out.</summary>
    /// <returns>Dispose it to end the calls. Null if there is no account or no server.</returns>
    public static IDisposable? ListenToShares(Action<IReadOnlyList<SharingData>> handler) => Listen(PresentsOf, handler);

    /// <summary>Calls back with the wishes that friends have sent to the player: now, and after each change. Granted ones are left out.</summary>
    /// <returns>Dispose it to end the calls. Null if there is no account or no server.</returns>
    public static IDisposable? ListenToRequests(Action<IReadOnlyList<SharingData>> handler) => Listen(WishesOf, handler);

    /// <summary>Takes a present out of the purse, and sends it to a friend.</summary>
    /// <param name="wish">The id of the wish that it grants, which is then removed; empty if there is none.</param>
    public static async Task<WriteResult> CreateShare(string friend, string type, int value, string wish = "")
    {
        WriteResult result = await Hub.Transfers.SendPresent(friend, type, value, wish);
        if (result == WriteResult.Refused)
            return result;
        UtilityClass.AnalyticsDonate();
        Notify(friend, NotificationRequestType.Donate, type, value);
        return result;
    }

    /// <summary>Sends a wish to a friend.</summary>
    /// <param name="id">A new one from Document.NewId. The same again if the wish is repeated because there was no answer.</param>
    public static async Task<WriteResult> CreateRequest(string friend, string type, int value, string id)
    {
        if (HomeServer.Documents is not { } documents)
            return WriteResult.NoAnswer;
        WriteResult result = await documents.Put(WishesOf(friend), id, new Dictionary<string, object?>
        {
            ["value"] = value,
            ["type"] = type,
            ["senderId"] = Hub.userData.PlayerID,
            ["senderName"] = Hub.userData.PlayerUserName,
            ["SharingId"] = null,
            ["timestamp"] = ServerTime.Now,
        });
        if (result != WriteResult.Done)
            return result;
        UtilityClass.AnalyticsBorrow();
        Notify(friend, NotificationRequestType.Borrow, type, value);
        return result;
    }

    /// <summary>Puts a received present into the purse, and notifies its sender.</summary>
    /// <returns>False if it was taken before, or is invalid.</returns>
    public static bool Claim(SharingData gift)
    {
        if (!Hub.Transfers.TakePresent(gift.Document))
            return false;
        Notify(gift.senderId, NotificationRequestType.Claim, gift.type, gift.value);
        return true;
    }

    /// <summary>Removes a received wish without granting it. Its sender isn't told.</summary>
    /// <returns>Whether the harbour has removed it.</returns>
    public static async Task<bool> RemoveRequest(SharingData wish) =>
        HomeServer.Documents is { } documents && await documents.Remove(WishesOf(Hub.userData.PlayerID), wish.SharingId) == WriteResult.Done;

    private static IDisposable? Listen(Func<string, string> listOf, Action<IReadOnlyList<SharingData>> handler) =>
        Hub.userData.PlayerID == "" ? null : HomeServer.Documents?.Listen(
            listOf(Hub.userData.PlayerID),
            documents => handler([.. documents.Select(SharingData.Read).OfType<SharingData>().Where(one => !Hub.Transfers.IsDone(one.SharingId))]));

    private static void Notify(string friend, NotificationRequestType type, string money, int amount) => QuorFirebaseManager.Instance.Alive()?.SendNotification(
        new NotificationData { ReceiverPlayerID = friend, SenderPlayerName = Hub.userData.PlayerUserName, RequestType = type, RequestCoinKey = money, Amount = amount });
}
