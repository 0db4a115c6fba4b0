using System.Globalization;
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

    private const int MaxWins = 1000, MaxInvitationCoins = 10_000; // Another player's server could tell any number.

    private readonly TransferPurse _purse = new(hub);
    private readonly TransferMessages _messages = new(hub);
    private readonly TransferQueue _queue = new(hub);
    private int _winPayments, _winCounts;
    private bool _isTakingInvitationCoins;

    /// <summary>How many won challenges <see cref="TakeWins"/> would now pay for. Set by <see cref="CountWins"/>.</summary>
    public int CountedWins { get; private set; }

    /// <summary>
    /// Called when the server has answered for a present that the player has sent, perhaps long after that: <see cref="WriteResult.Done"/>, or
    /// <see cref="WriteResult.Refused"/> if the player has got the coins or keys back.
    /// </summary>
    public Action<WriteResult>? PresentAnswered
    {
        get => _queue.PresentAnswered;
        set => _queue.PresentAnswered = value;
    }

    private IHarbour Harbour => hub.Harbour;

    private IPlayerAccount Account => hub.Account;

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
        if (value < 1 || _purse.Balance(type) < value || IsDone(wish) || !await _queue.EnsureSignedIn())
            return WriteResult.Refused;
        var transfer = new PendingTransfer { Harbour = Harbour.Id, What = TransferKind.Gift, Id = Document.NewId(), To = friend, Type = type, Value = value, Wish = wish };
        if (_purse.Balance(type) < value || IsDone(wish) || !_queue.Pay(transfer, -value))
            return WriteResult.Refused;
        return await _queue.Send(transfer);
    }

    /// <summary>Gives the player the coins or keys of a friend's present, and then removes the present from the server.</summary>
    /// <param name="gift">The present, as the server stores it.</param>
    /// <returns>False if the player has taken it before, if its content isn't valid, or if this can't be saved. Then nothing is added or removed.</returns>
    public bool TakePresent(Document gift)
    {
        if (PayPresent(gift) is not { } transfer)
            return false;
        _ = _queue.Send(transfer);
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
        hub.InvokeUIUpdate();
        return await _queue.AreAllSent(TransferKind.Taken);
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
        return _queue.Pay(transfer, transfer.Value) ? transfer : null;
    }

    /// <summary>
    /// Asks the server how many rewards the player still gets for challenges that they have sent, and that friends have lost. The number is also kept in
    /// <see cref="CountedWins"/>.
    /// </summary>
    /// <returns>0 if the server doesn't answer, or if its answer could contain wins that were paid for meanwhile.</returns>
    public async Task<int> CountWins()
    {
        if (!await _queue.EnsureSignedIn() || !await _queue.AreAllSent(TransferKind.Wins))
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
        if (wins < 1 || _queue.Contains(TransferKind.Wins))
            return false;
        int coins = wins * UtilityData.ChallengeDefeatReward;
        var transfer = new PendingTransfer { Harbour = Harbour.Id, What = TransferKind.Wins, Id = Document.NewId(), To = Account.PlayerId, Type = GoldCoin, Value = coins };
        if (!_queue.Pay(transfer, transfer.Value, wins * UtilityData.ChallengeDefeatStarReward))
            return false;
        _winPayments++;
        _ = _queue.Send(transfer);
        return true;
    }

    /// <summary>Asks the server how much gold the player still gets for inviting friends.</summary>
    /// <returns>0 if there is none, or if the server doesn't answer.</returns>
    public async Task<int> CountInvitationCoins()
    {
        if (!await _queue.EnsureSignedIn() || !await _queue.AreAllSent(TransferKind.Invitations))
            return 0;
        return Math.Clamp(await _messages.AskForInvitationCoins(), 0, MaxInvitationCoins);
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
            if (!_queue.Pay(transfer, coins))
                return 0;
            await _queue.Send(transfer);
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
    public bool PromiseReward(ChallengeFriends challenge) => EndChallenge(challenge, TransferPurse.PromisedGold);

    /// <summary>Forgets how many won challenges are to be paid. Called when the player joins or leaves another player's server, which counts its own.</summary>
    public void ForgetWins() => CountedWins = 0;

    /// <summary>Sends all payments and results that the server hasn't confirmed yet. Those that it doesn't confirm now are kept for the next call.</summary>
    public Task SendPending() => _queue.SendPending();

    /// <summary>
    /// Whether the player has taken or ended a present, a request or a challenge. Lists must not show it any more, even if the server hasn't removed it yet.
    /// </summary>
    /// <param name="id">The id that it has on the server.</param>
    public bool IsDone(string id) => _queue.IsDone(id);

    private bool EndChallenge(ChallengeFriends challenge, string currency)
    {
        if (challenge.IsOver || IsDone(challenge.ChallengeID ?? ""))
            return false;
        bool isWon = challenge.ChallengeStatus == "Victory";
        (int coins, int stars) = isWon ? (UtilityData.ChallengeVictoryReward, UtilityData.ChallengeVictoryStarReward) : (0, 0);
        return challenge.IsOver = SaveResult(TransferKind.Over, challenge, currency, coins, stars) && isWon;
    }

    /// <summary>Saves on this computer the player's reward for a challenge, and a message about it for the server. Then sends the message.</summary>
    /// <param name="what"><see cref="TransferKind.Result"/>: how the challenge went. <see cref="TransferKind.Over"/>: the server is to remove it.</param>
    /// <param name="type">
    /// For a result: "Victory", "Defeat" or "Quit"; any other text if the player has declined the challenge. Otherwise what the reward is paid in:
    /// <see cref="GoldCoin"/> or <see cref="TransferPurse.PromisedGold"/>.
    /// </param>
    /// <returns>False if it can't be saved. Then nothing is paid or sent.</returns>
    private bool SaveResult(TransferKind what, ChallengeFriends challenge, string type, int coins = 0, int stars = 0)
    {
        bool isWritten = _queue.Pay(
            new PendingTransfer { Harbour = Harbour.Id, What = what, Id = challenge.ChallengeID ?? "", To = Account.PlayerId, Type = type, Value = coins }, coins, stars);
        _ = _queue.SendResults();
        return isWritten;
    }
}
