using Game.Services;
using Platform;

namespace Korb_Mirel;

/// <summary>
/// The payments and results of which the server must still be told (<see cref="PendingTransfer"/>). They are saved, and sent again until the server has
/// answered.
/// </summary>
internal sealed class TransferQueue(DataManager hub)
{
    private readonly TransferPurse _purse = new(hub);
    private readonly TransferMessages _messages = new(hub);
    private readonly HashSet<PendingTransfer> _sending = [];
    private readonly HashSet<string> _removed = []; // Ids of what the server has deleted since the start. Lists that were loaded before may still have it.
    private bool _isSendingResults;

    /// <summary>Called when the server has answered for a present that the player has sent (<see cref="PlayerTransfers.PresentAnswered"/>).</summary>
    public Action<WriteResult>? PresentAnswered { get; set; }

    private List<PendingTransfer> Pending => hub.gameData.Owed;

    private IHarbour Harbour => hub.Harbour;

    private IPlayerAccount Account => hub.Account;

    /// <summary>
    /// Whether the player has taken or ended a present, a request or a challenge. Lists must not show it any more, even if the server hasn't removed it yet.
    /// </summary>
    /// <param name="id">The id that it has on the server.</param>
    public bool IsDone(string id)
    {
        if (id == "")
            return false;
        if (_removed.Contains(id))
            return true;
        foreach (PendingTransfer transfer in Pending) // Badges call this in each frame, so it allocates nothing.
        {
            if (transfer.Wish == id || (transfer.Id == id && transfer.What is TransferKind.Taken or TransferKind.Over))
                return true;
        }

        return false;
    }

    /// <summary>
    /// Changes the player's coins, keys or stars, and adds a message for the server to the pending ones, in one save. If the save fails, undoes both.
    /// </summary>
    /// <param name="transfer">The message. Its <see cref="PendingTransfer.Type"/> says what is paid.</param>
    /// <param name="amount">How many coins or keys the player gets; negative if they pay. The caller checks before whether they have enough.</param>
    /// <param name="stars">Stars that the player gets besides.</param>
    /// <returns>Whether it was saved.</returns>
    public bool Pay(PendingTransfer transfer, int amount, int stars = 0)
    {
        if (BaseDataManager.Saves.IsReadOnly)
            return false;
        bool isWritten = hub.SaveTogether(() =>
        {
            Pending.Add(transfer);
            _purse.Change(transfer.Type, amount, $"{transfer.What}", stars);
        });
        if (!isWritten)
        {
            hub.SaveTogether(() =>
            {
                Pending.Remove(transfer);
                _purse.Change(transfer.Type, -amount, "NOT_WRITTEN", -stars);
            });
        }

        if (!FliesToCounter(transfer))
            hub.InvokeUIUpdate();
        return isWritten;
    }

    /// <summary>Tells the server of one transfer. When it has answered, removes the transfer, and gives the player back what the server has refused.</summary>
    /// <returns><see cref="WriteResult.NoAnswer"/> also if another call is sending the same transfer.</returns>
    public async Task<WriteResult> Send(PendingTransfer transfer)
    {
        if (!Pending.Contains(transfer) || !_sending.Add(transfer))
            return WriteResult.NoAnswer; // The transfer was sent meanwhile, or is being sent now.
        try
        {
            (WriteResult result, int excess) = await _messages.Send(transfer);
            bool isReturned = transfer.What == TransferKind.Gift && result == WriteResult.Refused;
            // A refusal is final if the player has another account now.
            bool isAnswered = result == WriteResult.Done || isReturned || (result == WriteResult.Refused && transfer.To != Account.PlayerId);
            if (!isAnswered || !Pending.Contains(transfer))
                return result;
            hub.SaveTogether(() =>
            {
                Pending.Remove(transfer);
                if (excess > 0)
                    _purse.TakeBack(transfer, excess);
                if (isReturned)
                    _purse.Change(transfer.Type, transfer.Value, "GIFT_REFUSED");
                else if (transfer.What is TransferKind.Taken or TransferKind.Over or TransferKind.Gift)
                    _removed.Add(transfer.What == TransferKind.Gift ? transfer.Wish : transfer.Id);
            });
            if (!FliesToCounter(transfer) || excess > 0)
                hub.InvokeUIUpdate();
            GooglePlaySaveManager.SaveGame(); // Otherwise the account's copy could bring back money that was given away.
            if (transfer.What == TransferKind.Gift)
                PresentAnswered?.Invoke(result);
            return result;
        }
        finally
        {
            _sending.Remove(transfer);
        }
    }

    /// <summary>Whether a page lets what the player has got fly to its counter. The counter is then updated when it has arrived there.</summary>
    private static bool FliesToCounter(PendingTransfer transfer) => transfer.What is TransferKind.Taken or TransferKind.Wins or TransferKind.Invitations;

    /// <summary>Sends all payments and results that the server hasn't confirmed yet. Those that it doesn't confirm now are kept for the next call.</summary>
    public async Task SendPending()
    {
        if (Pending.Count == 0 || !await EnsureSignedIn())
            return;
        foreach (PendingTransfer transfer in Pending.Where(transfer => transfer.Harbour == Harbour.Id && !IsResult(transfer)).ToArray())
            await Send(transfer);
        await SendResults();
    }

    /// <summary>
    /// Sends the results of challenges one after the other, in the order in which the challenges have ended: of several results of the same one, only the first
    /// can bring its sender a reward, and the last one is kept.
    /// </summary>
    public async Task SendResults()
    {
        if (_isSendingResults)
            return;
        _isSendingResults = true;
        while (Pending.Find(transfer => transfer.Harbour == Harbour.Id && transfer.Harbour != "" && IsResult(transfer)) is { } next)
        {
            if (await Send(next) != WriteResult.Done || Pending.Contains(next))
                break;
        }

        _isSendingResults = false;
    }

    /// <summary>Sends everything that the server hasn't confirmed yet, of all kinds (<see cref="SendPending"/>).</summary>
    /// <returns>Whether the server has confirmed all messages of this kind now.</returns>
    public async Task<bool> AreAllSent(TransferKind kind)
    {
        await SendPending();
        return !Contains(kind);
    }

    /// <summary>Whether the server on which the player is now must still be told of a payment or result of this kind.</summary>
    public bool Contains(TransferKind kind) => Pending.Exists(transfer => transfer.What == kind && transfer.Harbour == Harbour.Id);

    /// <summary>Signs the player in on the server on which players meet (<see cref="Harbour"/>), unless they are signed in.</summary>
    /// <returns>Whether they are signed in now.</returns>
    public async Task<bool> EnsureSignedIn()
    {
        if (Harbour.Id == "" || !Account.IsSignedIn)
            await Account.Authenticate();
        return Harbour.Id != "" && Account.IsSignedIn;
    }

    private static bool IsResult(PendingTransfer transfer) => transfer.What is TransferKind.Result or TransferKind.Over;
}
