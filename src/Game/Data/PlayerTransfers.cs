using System.Globalization;
using System.Text.Json;
using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Payments between players: presents, rewards for challenges and invitations, and the results of challenges. Each change of the player's coins, keys or stars
/// is saved together with a <see cref="PendingTransfer"/>, which says what the server must be told. It is removed when the server has answered, and the server
/// ignores repeated messages. So nothing is paid twice or lost when the game or the network fails. If two computers of the player have paid the same reward,
/// for example because one was offline, the server accepts only the first message, and the other computer takes its payment back.
/// </summary>
public sealed class PlayerTransfers(DataManager hub)
{
    public const string GoldCoin = "Gold Coin", SilverCoin = "Silver Coin", Key = "Key";

    private const string PromisedGold = "Promised Gold"; // Gold that the player still has to collect: DataManager.PayPromisedCoins.

    private const int MaxWins = 1000, MaxInvitationCoins = 10_000; // Another player's server could tell any number.

    private readonly HashSet<PendingTransfer> _sending = [];
    private readonly HashSet<string> _removed = []; // Ids of what the server has deleted since the start. Lists that were loaded before may still have it.
    private int _winPayments, _winCounts;
    private bool _isSendingResults, _isTakingInvitationCoins;

    /// <summary>How many won challenges <see cref="TakeWins"/> would now pay for. Set by <see cref="CountWins"/>.</summary>
    public int CountedWins { get; private set; }

    /// <summary>
    /// Called when the server has answered for a present that the player has sent, perhaps long after that: <see cref="WriteResult.Done"/>, or
    /// <see cref="WriteResult.Refused"/> if the player has got the coins or keys back.
    /// </summary>
    public Action<WriteResult>? PresentAnswered { get; set; }

    private List<PendingTransfer> Pending => hub.gameData.Owed;

    private IHarbour Harbour => hub.Harbour;

    private IPlayerAccount Account => hub.Account;

    private string InvitationAddress => $"{Harbour.Address}/tree/referrals/{Uri.EscapeDataString(UtilityClass.DeviceId)}";

    /// <summary>Sends a present to a friend. The player pays for it at once, and gets the coins or keys back if the server refuses the present.</summary>
    /// <param name="friend">The friend's id.</param>
    /// <param name="type"><see cref="GoldCoin"/>, <see cref="SilverCoin"/> or <see cref="Key"/>.</param>
    /// <param name="value">How many coins or keys the friend gets.</param>
    /// <param name="wish">
    /// Id of the friend's request that the present fulfils; empty if there is none. The request is then removed from the player's list.
    /// </param>
    /// <returns>
    /// <see cref="WriteResult.Refused"/> if the friend doesn't get it, for example because the player has too little; <see cref="WriteResult.NoAnswer"/> if the
    /// server didn't answer: then the present is sent later.
    /// </returns>
    public async Task<WriteResult> SendPresent(string friend, string type, int value, string wish = "")
    {
        if (value < 1 || Balance(type) < value || IsDone(wish) || !await EnsureSignedIn())
            return WriteResult.Refused;
        var transfer = new PendingTransfer { Harbour = Harbour.Id, What = TransferKind.Gift, Id = Document.NewId(), To = friend, Type = type, Value = value, Wish = wish };
        if (Balance(type) < value || IsDone(wish) || !Pay(transfer, -value))
            return WriteResult.Refused;
        return await Send(transfer);
    }

    /// <summary>Gives the player the coins or keys of a friend's present, and then removes the present from the server.</summary>
    /// <param name="gift">The present, as the server stores it.</param>
    /// <returns>False if the player has taken it before, if its content isn't valid, or if this can't be saved. Then nothing is added or removed.</returns>
    public bool TakePresent(Document gift)
    {
        if (PayPresent(gift) is not { } transfer)
            return false;
        _ = Send(transfer);
        return true;
    }

    /// <summary>Gives the player the coins and keys of all presents that wait for them. Called before their account is deleted, since the presents go with it.</summary>
    /// <returns>Whether the server has answered and knows that they were taken. If not, the account mustn't be deleted yet.</returns>
    public async Task<bool> TakeAllPresents()
    {
        if (HomeServer.Documents is not { } documents || await documents.Read(SharingManager.PresentsOf(Account.PlayerId)) is not { } presents)
            return false;
        foreach (Document present in presents)
            PayPresent(present);
        return await AreAllSent(TransferKind.Taken);
    }

    /// <summary>Gives the player the content of a present, and saves a message about it for the server, but doesn't send it.</summary>
    /// <returns>The message. Null in the cases in which <see cref="TakePresent"/> returns false.</returns>
    private PendingTransfer? PayPresent(Document gift)
    {
        string type = gift.Fields.GetValueOrDefault("type") as string ?? "";
        double value = gift.Fields.GetValueOrDefault("value") as double? ?? 0;
        if (Harbour.Id == "" || gift.Id == "" || IsDone(gift.Id) || value is not (>= 1 and <= 1_000_000) || type is not (GoldCoin or SilverCoin or Key))
            return null;
        var transfer = new PendingTransfer { Harbour = Harbour.Id, What = TransferKind.Taken, Id = gift.Id, To = Account.PlayerId, Type = type, Value = (int)value };
        return Pay(transfer, transfer.Value) ? transfer : null;
    }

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
    /// Asks the server how many rewards the player still gets for challenges that they have sent, and that friends have lost. The number is also kept in
    /// <see cref="CountedWins"/>.
    /// </summary>
    /// <returns>0 if the server doesn't answer, or if its answer could contain wins that were paid for meanwhile.</returns>
    public async Task<int> CountWins()
    {
        if (!await EnsureSignedIn() || !await AreAllSent(TransferKind.Wins))
            return 0; // The server doesn't know yet that the last wins were paid. When it learns that, it would take the new ones for paid, too.
        (int payments, int count) = (_winPayments, ++_winCounts);
        CountedWins = 0; // The server counts as paid what it has told last, so an earlier number must not be paid any more.
        WebReply reply = await Harbour.Ask(DatabaseLink.URLGetPlayerChallengeClaimCountFromDB, [new("PlayerID", Account.PlayerId)], hub.Token);
        if (payments != _winPayments || count != _winCounts)
            return 0; // Meanwhile, another page has paid wins or asked for them. This answer may contain the same ones.
        return CountedWins = reply.IsGood && int.TryParse(reply.Text, NumberStyles.None, CultureInfo.InvariantCulture, out int wins) ? Math.Min(wins, MaxWins) : 0;
    }

    /// <summary>Pays the reward, gold and stars, for the won challenges that <see cref="CountWins"/> has counted last.</summary>
    /// <returns>False if there are none, or if the reward can't be saved now.</returns>
    public bool TakeWins()
    {
        int wins = CountedWins;
        CountedWins = 0;
        if (wins < 1 || Pending.Exists(transfer => transfer.What == TransferKind.Wins && transfer.Harbour == Harbour.Id))
            return false;
        int coins = wins * UtilityData.ChallengeDefeatReward;
        var transfer = new PendingTransfer { Harbour = Harbour.Id, What = TransferKind.Wins, Id = Document.NewId(), To = Account.PlayerId, Type = GoldCoin, Value = coins };
        if (!Pay(transfer, transfer.Value, wins * UtilityData.ChallengeDefeatStarReward))
            return false;
        _winPayments++;
        _ = Send(transfer);
        return true;
    }

    /// <summary>Asks the server how much gold the player still gets for inviting friends.</summary>
    /// <returns>0 if there is none, or if the server doesn't answer.</returns>
    public async Task<int> CountInvitationCoins()
    {
        if (!await EnsureSignedIn() || !await AreAllSent(TransferKind.Invitations))
            return 0;
        WebReply reply = await Harbour.Ask(InvitationAddress, null, hub.Token);
        return reply.IsGood ? Math.Clamp(ReadCoins(reply), 0, MaxInvitationCoins) : 0;
    }

    /// <summary>Adds to the player's gold what they still get for inviting friends.</summary>
    /// <returns>How much was added. 0 if there is none, if the server doesn't answer, if this can't be saved, or if an earlier call is still running.</returns>
    public async Task<int> TakeInvitationCoins()
    {
        if (_isTakingInvitationCoins)
            return 0; // The server would tell both calls of the same gold.
        _isTakingInvitationCoins = true;
        try
        {
            int coins = await CountInvitationCoins();
            if (coins == 0)
                return 0;
            var transfer = new PendingTransfer { Harbour = Harbour.Id, What = TransferKind.Invitations, To = Account.PlayerId, Type = GoldCoin, Value = coins };
            if (!Pay(transfer, coins))
                return 0;
            await Send(transfer);
            return coins;
        }
        finally
        {
            _isTakingInvitationCoins = false;
        }
    }

    /// <summary>Tells the friend who has sent a challenge how the player did in it. Repeated until the server has answered.</summary>
    /// <param name="status">"Victory", "Defeat" or "Quit"; any other text if the player has declined the challenge.</param>
    public void ReportResult(ChallengeFriends challenge, string status) => SaveResult(TransferKind.Result, challenge, status);

    /// <summary>Removes a friend's challenge from all lists. If the player has won it, pays the reward, unless that was paid before.</summary>
    /// <returns>Whether a reward was paid.</returns>
    public bool EndChallenge(ChallengeFriends challenge) => EndChallenge(challenge, GoldCoin);

    /// <summary>
    /// Does the same as <see cref="EndChallenge(ChallengeFriends)"/>, but only promises the reward's gold: <see cref="DataManager.PayPromisedCoins"/> pays it.
    /// </summary>
    /// <returns>Whether a reward was promised.</returns>
    public bool PromiseReward(ChallengeFriends challenge) => EndChallenge(challenge, PromisedGold);

    /// <summary>Forgets how many won challenges are to be paid. Called when the player joins or leaves another player's server, which counts its own.</summary>
    public void ForgetWins() => CountedWins = 0;

    /// <summary>Sends all payments and results that the server hasn't confirmed yet. Those that it doesn't confirm now are kept for the next call.</summary>
    public async Task SendPending()
    {
        if (Pending.Count == 0 || !await EnsureSignedIn())
            return;
        foreach (PendingTransfer transfer in Pending.Where(transfer => transfer.Harbour == Harbour.Id && !IsResult(transfer)).ToArray())
            await Send(transfer);
        await SendResults();
    }

    private bool EndChallenge(ChallengeFriends challenge, string currency)
    {
        if (challenge.IsOver || IsDone(challenge.ChallengeID ?? ""))
            return false;
        bool isWon = challenge.ChallengeStatus == "Victory";
        return challenge.IsOver = SaveResult(TransferKind.Over, challenge, currency, isWon ? UtilityData.ChallengeVictoryReward : 0, isWon ? UtilityData.ChallengeVictoryStarReward : 0) && isWon;
    }

    /// <summary>Saves on this computer the player's reward for a challenge, and a message about it for the server. Then sends the message.</summary>
    /// <param name="what"><see cref="TransferKind.Result"/>: how the challenge went. <see cref="TransferKind.Over"/>: the server is to remove it.</param>
    /// <param name="type">
    /// For a result: "Victory", "Defeat" or "Quit"; any other text if the player has declined the challenge. Otherwise what the reward is paid in:
    /// <see cref="GoldCoin"/> or <see cref="PromisedGold"/>.
    /// </param>
    /// <returns>False if it can't be saved. Then nothing is paid or sent.</returns>
    private bool SaveResult(TransferKind what, ChallengeFriends challenge, string type, int coins = 0, int stars = 0)
    {
        bool isWritten = Pay(
            new PendingTransfer { Harbour = Harbour.Id, What = what, Id = challenge.ChallengeID ?? "", To = Account.PlayerId, Type = type, Value = coins }, coins, stars);
        _ = SendResults();
        return isWritten;
    }

    /// <summary>
    /// Sends the results of challenges one after the other, in the order in which the challenges have ended: of several results of the same one, only the first
    /// can bring its sender a reward, and the last one is kept.
    /// </summary>
    private async Task SendResults()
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

    private static bool IsResult(PendingTransfer transfer) => transfer.What is TransferKind.Result or TransferKind.Over;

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

    private async Task<WriteResult> Send(PendingTransfer transfer)
    {
        if (!Pending.Contains(transfer) || !_sending.Add(transfer))
            return WriteResult.NoAnswer; // The transfer was sent meanwhile, or is being sent now.
        try
        {
            (WriteResult result, int excess) = await SendMessage(transfer);
            bool isReturned = transfer.What == TransferKind.Gift && result == WriteResult.Refused;
            // A refusal is final if the player has another account now.
            bool isAnswered = result == WriteResult.Done || isReturned || (result == WriteResult.Refused && transfer.To != Account.PlayerId);
            if (!isAnswered || !Pending.Contains(transfer))
                return result;
            hub.SaveTogether(() =>
            {
                Pending.Remove(transfer);
                if (excess > 0)
                    TakeBack(transfer, excess);
                if (isReturned)
                    Change(transfer.Type, transfer.Value, "GIFT_REFUSED");
                else if (transfer.What is TransferKind.Taken or TransferKind.Over or TransferKind.Gift)
                    _removed.Add(transfer.What == TransferKind.Gift ? transfer.Wish : transfer.Id);
            });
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

    /// <returns>
    /// <c>Excess</c> says how many of the coins or keys the player must give back, because another computer of theirs had got them before.
    /// </returns>
    private async Task<(WriteResult Result, int Excess)> SendMessage(PendingTransfer transfer)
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
                return (await SendPlainMessage(documents, transfer), 0);
        }
    }

    private static (WriteResult Result, int Excess) ExcessOf(WriteResult claim, PendingTransfer transfer) =>
        claim == WriteResult.ClaimedElsewhere ? (WriteResult.Done, transfer.Value) : (claim, 0);

    /// <summary>Sends a message that can't make the player give anything back.</summary>
    private async Task<WriteResult> SendPlainMessage(IDocuments documents, PendingTransfer transfer)
    {
        switch (transfer.What)
        {
            case TransferKind.Gift:
                WriteResult given = await documents.Put(SharingManager.PresentsOf(transfer.To), transfer.Id, new Dictionary<string, object?>
                {
                    ["value"] = transfer.Value,
                    ["type"] = transfer.Type,
                    ["senderId"] = Account.PlayerId,
                    ["senderName"] = hub.PlayerName,
                    ["SharingId"] = null,
                    ["timestamp"] = ServerTime.Now,
                });
                if (given != WriteResult.Done || transfer.Wish == "")
                    return given;
                return await documents.Remove(SharingManager.WishesOf(Account.PlayerId), transfer.Wish) == WriteResult.NoAnswer ? WriteResult.NoAnswer : WriteResult.Done;
            case TransferKind.Result:
                return Documents.ResultOf(await Harbour.Ask(DatabaseLink.URLUpdateChallengeLink, [new("ChallengeID", transfer.Id), new("PlayerID", transfer.To), new("ChallengeStatus", transfer.Type)], hub.Token));
            case TransferKind.Over:
                return await documents.Remove(ChallengeFriendsManager.PathOf(transfer.To), transfer.Id);
            default:
                return Documents.ResultOf(await Harbour.Ask(InvitationAddress + "/taken", [], hub.Token));
        }
    }

    /// <summary>Sends everything that the server hasn't confirmed yet, of all kinds (<see cref="SendPending"/>).</summary>
    /// <returns>Whether the server has confirmed all messages of this kind now.</returns>
    private async Task<bool> AreAllSent(TransferKind kind)
    {
        await SendPending();
        return !Pending.Exists(transfer => transfer.What == kind && transfer.Harbour == Harbour.Id);
    }

    /// <summary>Signs the player in on the server on which players meet (<see cref="Harbour"/>), unless they are signed in.</summary>
    /// <returns>Whether they are signed in now.</returns>
    private async Task<bool> EnsureSignedIn()
    {
        if (Harbour.Id == "" || !Account.IsSignedIn)
            await Account.Authenticate();
        return Harbour.Id != "" && Account.IsSignedIn;
    }

    /// <summary>
    /// Changes the player's coins, keys or stars, and adds a message for the server to the pending ones, in one save. If the save fails, undoes both.
    /// </summary>
    /// <param name="transfer">The message. Its <see cref="PendingTransfer.Type"/> says what is paid.</param>
    /// <param name="amount">How many coins or keys the player gets; negative if they pay. The caller checks before whether they have enough.</param>
    /// <param name="stars">Stars that the player gets besides.</param>
    /// <returns>Whether it was saved.</returns>
    private bool Pay(PendingTransfer transfer, int amount, int stars = 0)
    {
        if (BaseDataManager.Saves.IsReadOnly)
            return false;
        bool isWritten = hub.SaveTogether(() =>
        {
            Pending.Add(transfer);
            Change(transfer.Type, amount, $"{transfer.What}", stars);
        });
        if (!isWritten)
        {
            hub.SaveTogether(() =>
            {
                Pending.Remove(transfer);
                Change(transfer.Type, -amount, "NOT_WRITTEN", -stars);
            });
        }

        hub.InvokeUIUpdate();
        return isWritten;
    }

    /// <summary>
    /// Takes back coins or keys, and the stars that came with them, that another computer of the player had got before. If the player has already spent some,
    /// the rest stays among the pending transfers until they have enough again. Doesn't save.
    /// </summary>
    private void TakeBack(PendingTransfer transfer, int excess)
    {
        int stars = transfer.What switch
        {
            TransferKind.Over => UtilityData.ChallengeVictoryStarReward,
            TransferKind.Wins => excess / UtilityData.ChallengeDefeatReward * UtilityData.ChallengeDefeatStarReward,
            _ => 0,
        };
        // A promised reward may have been collected meanwhile.
        string type = transfer.Type == PromisedGold && hub.gameData.PromisedCoins < excess ? GoldCoin : transfer.Type;
        int amount = type == PromisedGold ? excess : Math.Clamp(Balance(type), 0, excess);
        Change(type, -amount, "PAID_ELSEWHERE", -stars);
        if (amount < excess)
            Pending.Add(new PendingTransfer { Harbour = transfer.Harbour, What = TransferKind.Debt, To = transfer.To, Type = type, Value = excess - amount });
    }

    /// <summary>How many coins or keys of this type the player has.</summary>
    /// <param name="type"><see cref="GoldCoin"/>, <see cref="SilverCoin"/> or <see cref="Key"/>. For any other text, 0 is returned.</param>
    private int Balance(string type) => type switch
    {
        GoldCoin => hub.gameData.GoldCoinCount,
        SilverCoin => hub.gameData.SilverCoinCount,
        Key => hub.gameData.KeyCount,
        _ => 0,
    };

    /// <summary>Adds coins or keys, and stars. Call it within <see cref="DataManager.SaveTogether"/>, so that all is written in one save.</summary>
    /// <param name="type">
    /// <see cref="GoldCoin"/>, <see cref="SilverCoin"/>, <see cref="Key"/> or <see cref="PromisedGold"/>. With any other text, only the stars are added.
    /// </param>
    /// <param name="reason">Written to the log of the purse (<see cref="PurseLog"/>).</param>
    private void Change(string type, int amount, string reason, int stars = 0)
    {
        switch (type)
        {
            case GoldCoin: hub.AddGoldCoinCount(amount, DataManager.UpdatedByCaller, reason); break;
            case SilverCoin: hub.AddSilverCoinCount(amount, DataManager.UpdatedByCaller, reason); break;
            case Key: hub.AddKeyCount(amount, DataManager.UpdatedByCaller, reason); break;
            case PromisedGold: hub.gameData.PromisedCoins += amount; break;
        }

        hub.AddStarEarnedCoinCount(stars, DataManager.UpdatedByCaller, reason);
    }
}
