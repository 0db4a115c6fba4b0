using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Sends and receives presents between friends, which are coins or keys, and wishes, which ask a friend for a present. The server keeps two lists for each
/// player: one of presents, one of wishes.
/// </summary>
public static class SharingManager
{
    /// <summary>The largest number of coins or keys for which a player can ask a friend at once.</summary>
    public const int MAX_SHARE = 20_000;

    private static DataManager Hub => DataManager.Instance;

    /// <summary>The list with the presents that a player has received: its path on the server, as <see cref="HomeServer.Documents"/> takes it.</summary>
    public static string PresentsOf(string playerId) => $"QuorPlayers/{playerId}/Sharing";

    /// <summary>
    /// The list with wishes, the requests for presents that friends have sent to a player: its path on the server, as <see cref="HomeServer.Documents"/> takes
    /// it.
    /// </summary>
    public static string WishesOf(string playerId) => $"QuorPlayers/{playerId}/Requests";

    /// <summary>Listens to the presents that the player has received. Those that were already taken are left out.</summary>
    /// <param name="handler">Called on the game's thread with all presents: once the list is loaded, even if it is empty, and after each change.</param>
    /// <returns>Dispose it to end the listening. Null if the player has no account or the game no server.</returns>
    public static IDisposable? ListenToShares(Action<IReadOnlyList<SharingData>> handler) => Listen(PresentsOf, handler);

    /// <summary>Listens to the wishes (requests for presents) that friends have sent to the player. Granted ones are left out.</summary>
    /// <param name="handler">Called on the game's thread with all wishes: once the list is loaded, even if it is empty, and after each change.</param>
    /// <returns>Dispose it to end the listening. Null if the player has no account or the game no server.</returns>
    public static IDisposable? ListenToRequests(Action<IReadOnlyList<SharingData>> handler) => Listen(WishesOf, handler);

    /// <summary>
    /// Takes coins or keys from the player, and sends them to a friend as a present. If the server refuses the present, the player gets them back.
    /// </summary>
    /// <param name="currency">"Gold Coin", "Silver Coin" or "Key".</param>
    /// <param name="wishId">The id of the friend's wish that the present grants, which is then removed; empty if there is none.</param>
    /// <returns>
    /// <see cref="WriteResult.Refused"/> if the friend doesn't get the present, for example because the player has too little;
    /// <see cref="WriteResult.NoAnswer"/> if it will be sent later.
    /// </returns>
    public static async Task<WriteResult> CreateShare(string friendId, string currency, int amount, string wishId = "")
    {
        WriteResult result = await Hub.Transfers.SendPresent(friendId, currency, amount, wishId);
        if (result == WriteResult.Refused)
            return result;
        UtilityClass.AnalyticsDonate();
        QuorFirebaseManager.Notify(friendId, NotificationRequestType.Donate, currency, amount);
        return result;
    }

    /// <summary>Asks a friend for a present.</summary>
    /// <param name="currency">"Gold Coin", "Silver Coin" or "Key".</param>
    /// <param name="id">
    /// A new one from <see cref="Document.NewId"/>. If a request is sent again because there was no answer, use the same id, so that it can't arrive twice.
    /// </param>
    public static async Task<WriteResult> CreateRequest(string friendId, string currency, int amount, string id)
    {
        if (HomeServer.Documents is not { } documents)
            return WriteResult.NoAnswer;
        WriteResult result = await documents.Put(WishesOf(friendId), id, new Dictionary<string, object?>
        {
            ["value"] = amount,
            ["type"] = currency,
            ["senderId"] = Hub.userData.PlayerID,
            ["senderName"] = Hub.userData.NameForOthers(),
            ["SharingId"] = null,
            ["timestamp"] = ServerTime.Now,
        });
        if (result != WriteResult.Done)
            return result;
        UtilityClass.AnalyticsBorrow();
        QuorFirebaseManager.Notify(friendId, NotificationRequestType.Borrow, currency, amount);
        return result;
    }

    /// <summary>Gives the player the content of a received present, and notifies its sender.</summary>
    /// <returns>False if the present was taken before, is invalid, or can't be saved now. Then nothing is given.</returns>
    public static bool Claim(SharingData gift)
    {
        if (!Hub.Transfers.TakePresent(gift.Document))
            return false;
        QuorFirebaseManager.Notify(gift.senderId, NotificationRequestType.Claim, gift.type, gift.value);
        return true;
    }

    /// <summary>Removes a friend's request for a present without granting it. The friend isn't notified.</summary>
    /// <returns>Whether the server has removed it.</returns>
    public static async Task<bool> RemoveRequest(SharingData wish) =>
        HomeServer.Documents is { } documents && await documents.Remove(WishesOf(Hub.userData.PlayerID), wish.SharingId) == WriteResult.Done;

    private static IDisposable? Listen(Func<string, string> listOf, Action<IReadOnlyList<SharingData>> handler) =>
        Hub.userData.PlayerID == "" ? null : HomeServer.Documents?.Listen(
            listOf(Hub.userData.PlayerID),
            documents => handler([.. documents.Select(SharingData.Read).OfType<SharingData>().Where(one => !Hub.Transfers.IsDone(one.SharingId))]));
}
