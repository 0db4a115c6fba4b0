using System.Globalization;
using System.Text.Json;
using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>Puts each <see cref="PendingTransfer"/> into the request that the server understands.</summary>
internal sealed class TransferMessages(DataManager hub)
{
    private string InvitationAddress => $"{Harbour.Address}/tree/referrals/{Uri.EscapeDataString(UtilityClass.DeviceId)}";

    private IHarbour Harbour => hub.Harbour;

    /// <summary>Asks the server how much gold the player still gets for inviting friends.</summary>
    /// <returns>0 if the server doesn't answer, or not with a number.</returns>
    public async Task<int> AskForInvitationCoins()
    {
        WebReply reply = await Harbour.Ask(InvitationAddress, null, hub.Token);
        return reply.IsGood ? ReadCoins(reply) : 0;
    }

    /// <summary>Tells the server of one payment or result.</summary>
    /// <returns>
    /// <c>Excess</c> says how many of the coins or keys the player must give back, because another computer of theirs had got them before.
    /// </returns>
    public async Task<(WriteResult Result, int Excess)> Send(PendingTransfer transfer)
    {
        if (HomeServer.Documents is not { } documents || transfer.Harbour != Harbour.Id)
            return (WriteResult.NoAnswer, 0);
        switch (transfer.What)
        {
            case TransferKind.Taken:
                return ExcessOf(await documents.Claim(SharingManager.PresentsOf(transfer.To), transfer.Id), transfer);
            case TransferKind.Over when transfer.Value > 0:
                return ExcessOf(await documents.Claim(ChallengeFriendsManager.PathOf(transfer.To), transfer.Id), transfer);
            case TransferKind.Wins:
                int wins = transfer.Value / UtilityData.ChallengeDefeatReward;
                WebReply reply = await Harbour.Ask(
                    DatabaseLink.URLUpdatePlayerChallengeClaimCountInDB,
                    [new("PlayerID", transfer.To), new("SetCount", "Reset"), new("ClaimID", transfer.Id), new("Count", $"{wins}")],
                    hub.Token);
                // Older servers answer with a word in place of the number of wins that were still to be paid.
                bool isCounted = reply.IsGood && int.TryParse(reply.Text, NumberStyles.None, CultureInfo.InvariantCulture, out wins);
                return (Documents.ResultOf(reply), isCounted ? Math.Max(0, transfer.Value - wins * UtilityData.ChallengeDefeatReward) : 0);
            case TransferKind.Debt:
                return (WriteResult.Done, transfer.Value);
            default:
                return (await SendPlain(documents, transfer), 0);
        }
    }

    private static (WriteResult Result, int Excess) ExcessOf(WriteResult claim, PendingTransfer transfer) =>
        claim == WriteResult.ClaimedElsewhere ? (WriteResult.Done, transfer.Value) : (claim, 0);

    /// <summary>Sends a message that can't make the player give anything back.</summary>
    private async Task<WriteResult> SendPlain(IDocuments documents, PendingTransfer transfer)
    {
        switch (transfer.What)
        {
            case TransferKind.Gift:
                WriteResult given = await documents.Put(SharingManager.PresentsOf(transfer.To), transfer.Id, new Dictionary<string, object?>
                {
                    ["value"] = transfer.Value,
                    ["type"] = transfer.Type,
                    ["senderId"] = hub.Account.PlayerId,
                    ["senderName"] = hub.PlayerName,
                    ["SharingId"] = null,
                    ["timestamp"] = ServerTime.Now,
                });
                if (given != WriteResult.Done || transfer.Wish == "")
                    return given;
                WriteResult removed = await documents.Remove(SharingManager.WishesOf(hub.Account.PlayerId), transfer.Wish);
                return removed == WriteResult.NoAnswer ? WriteResult.NoAnswer : WriteResult.Done;
            case TransferKind.Result:
                return Documents.ResultOf(await Harbour.Ask(
                    DatabaseLink.URLUpdateChallengeLink,
                    [new("ChallengeID", transfer.Id), new("PlayerID", transfer.To), new("ChallengeStatus", transfer.Type)],
                    hub.Token));
            case TransferKind.Over:
                return await documents.Remove(ChallengeFriendsManager.PathOf(transfer.To), transfer.Id);
            default:
                return Documents.ResultOf(await Harbour.Ask(InvitationAddress + "/taken", [], hub.Token));
        }
    }

    private static int ReadCoins(WebReply reply)
    {
        try
        {
            using JsonDocument answer = JsonDocument.Parse(reply.Bytes);
            return answer.RootElement.GetProperty("Coins").GetInt32();
        }
        catch (Exception trouble) when (trouble is JsonException or InvalidOperationException or KeyNotFoundException or FormatException)
        {
            return 0;
        }
    }
}
