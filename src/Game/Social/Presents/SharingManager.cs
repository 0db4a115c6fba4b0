using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>Presents and wishes between friends. Those wait at the harbour, in two lists for each player.</summary>
public static class SharingManager
{
    /// <summary>The most that anybody can wish for at once.</summary>
    public const int MAX_SHARE = 20_000;

    private static DataManager Hub => DataManager.Instance;

    /// <summary>The list of those that wait for a player.</summary>
    public static string PresentsOf(string player) => $"QuorPlayers/{player}/Sharing";

    /// <summary>The list in which a player's friends leave them wishes.</summary>
    public static string WishesOf(string player) => $"QuorPlayers/{player}/Requests";

    /// <summary>Tells what waits for the player, at once and after each change, without what was answered already.</summary>
    /// <returns>Null if there is no harbour to ask.</returns>
    public static IDisposable? ListenToShares(Action<IReadOnlyList<SharingData>> handler) => Listen(PresentsOf, handler);

    /// <inheritdoc cref="ListenToShares"/>
    public static IDisposable? ListenToRequests(Action<IReadOnlyList<SharingData>> handler) => Listen(WishesOf, handler);

    /// <param name="wish">Which it answers, if any: that one ends with it.</param>
    public static async Task<WriteResult> CreateShare(string friend, string type, int value, string wish = "")
    {
        WriteResult result = await Hub.Owed.Give(friend, type, value, wish);
        if (result == WriteResult.Refused)
            return result;
        UtilityClass.AnalyticsDonate();
        Tell(friend, NotificationRequestType.Donate, type, value);
        return result;
    }

    /// <param name="id">The same when a wish is sent again.</param>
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
        Tell(friend, NotificationRequestType.Borrow, type, value);
        return result;
    }

    /// <summary>Takes a present, and thanks for it.</summary>
    /// <returns>Whether it is the player's now, and wasn't before.</returns>
    public static bool Claim(SharingData gift)
    {
        if (!Hub.Owed.Take(gift.Document))
            return false;
        Tell(gift.senderId, NotificationRequestType.Claim, gift.type, gift.value);
        return true;
    }

    /// <returns>Whether the wish is gone.</returns>
    public static async Task<bool> RemoveRequest(SharingData wish) =>
        HomeServer.Documents is { } documents && await documents.Remove(WishesOf(Hub.userData.PlayerID), wish.SharingId) == WriteResult.Done;

    private static IDisposable? Listen(Func<string, string> listOf, Action<IReadOnlyList<SharingData>> handler) =>
        Hub.userData.PlayerID == "" ? null : HomeServer.Documents?.Listen(
            listOf(Hub.userData.PlayerID),
            documents => handler([.. documents.Select(SharingData.Read).OfType<SharingData>().Where(one => !Hub.Owed.IsDone(one.SharingId))]));

    private static void Tell(string friend, NotificationRequestType type, string money, int amount) => QuorFirebaseManager.Instance.Alive()?.SendNotification(
        new NotificationData { ReceiverPlayerID = friend, SenderPlayerName = Hub.userData.PlayerUserName, RequestType = type, RequestCoinKey = money, Amount = amount });
}
