using System.Globalization;
using System.Text.Json;
using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Presents, rewards and challenge results between players. Each change of the purse is saved together with a note of what the server must be told. The
/// note stays until the server has answered, and a repeated message does no harm: so nothing is paid twice or lost when the game or the network fails.
/// </summary>
public sealed class Owed(DataManager hub)
{
    public const string GoldCoin = "Gold Coin", SilverCoin = "Silver Coin", Key = "Key";

    private const int MostWins = 1000;

    private readonly HashSet<OwedCoins> _onTheirWay = [];
    private readonly HashSet<string> _removed = []; // Ids that the server has deleted since the start. Lists that were loaded before still contain them.
    private int _winPayments, _winCounts;
    private bool _isTellingResults;

    /// <summary>How many won challenges <see cref="TakeWins"/> would pay for now.</summary>
    public int CountedWins { get; private set; }

    private List<OwedCoins> Notes => hub.gameData.Owed;

    private IHarbour Harbour => hub.Harbour;

    private IPlayerAccount Account => hub.Account;

    private string InvitationPage => $"{Harbour.Address}/tree/referrals/{Uri.EscapeDataString(UtilityClass.DeviceId)}";

    /// <summary>Sends a present to a friend. It leaves the purse at once, and comes back if the server refuses it.</summary>
    /// <param name="wish">Id of the friend's wish that the present grants, if any. The wish is then removed from the player's list.</param>
    /// <returns><see cref="WriteResult.NoAnswer"/> if the present will be sent later.</returns>
    public async Task<WriteResult> Give(string friend, string type, int value, string wish = "")
    {
        if (value < 1 || Money(type) < value || IsDone(wish) || !await IsHarbourKnown())
            return WriteResult.Refused;
        var owed = new OwedCoins { Harbour = Harbour.Id, What = OwedKind.Gift, Id = Document.NewId(), To = friend, Type = type, Value = value, Wish = wish };
        if (Money(type) < value || IsDone(wish) || !Pay(owed, -value))
            return WriteResult.Refused;
        return await Settle(owed);
    }

    /// <summary>Adds a friend's present to the purse, and removes it from the server.</summary>
    /// <returns>False if it was taken before, or if its content isn't valid.</returns>
    public bool Take(Document gift)
    {
        string type = gift.Fields.GetValueOrDefault("type") as string ?? "";
        double value = gift.Fields.GetValueOrDefault("value") as double? ?? 0;
        if (Harbour.Id == "" || gift.Id == "" || IsDone(gift.Id) || value is not (>= 1 and <= 1_000_000) || type is not (GoldCoin or SilverCoin or Key))
            return false;
        var owed = new OwedCoins { Harbour = Harbour.Id, What = OwedKind.Taken, Id = gift.Id, To = Account.PlayerId, Type = type, Value = (int)value };
        if (!Pay(owed, owed.Value))
            return false;
        _ = Settle(owed);
        return true;
    }

    /// <summary>
    /// Whether the player is done with a present, a wish or a challenge. Lists leave these out: the server may not know it yet, or the list may be older.
    /// </summary>
    public bool IsDone(string id) => id != "" && (_removed.Contains(id)
        || Notes.Exists(owed => owed.Wish == id || (owed.Id == id && owed.What is OwedKind.Taken or OwedKind.Over)));

    /// <summary>Asks the server how many friends have lost a challenge of the player that wasn't paid for yet. 0 without an answer.</summary>
    public async Task<int> CountWins()
    {
        if (!await IsHarbourKnown() || !await HasSettled(OwedKind.Wins))
            return 0; // The server doesn't know yet that the last wins were paid. When it learns that, it would take the new ones for paid, too.
        (int payments, int count) = (_winPayments, ++_winCounts);
        CountedWins = 0; // The server counts as paid what it has told last, so an earlier number must not be paid any more.
        WebReply reply = await Harbour.Ask(DatabaseLink.URLGetPlayerChallengeClaimCountFromDB, [new("PlayerID", Account.PlayerId)], hub.Token);
        if (payments != _winPayments || count != _winCounts)
            return 0; // Meanwhile, another page has paid wins or asked for them. This answer may contain the same ones.
        return CountedWins = reply.IsGood && int.TryParse(reply.Text, NumberStyles.None, CultureInfo.InvariantCulture, out int wins) ? Math.Min(wins, MostWins) : 0;
    }

    /// <summary>Pays gold and stars for the wins that <see cref="CountWins"/> has found last.</summary>
    /// <returns>False if there are none, or if they can't be paid now.</returns>
    public bool TakeWins()
    {
        int wins = CountedWins;
        CountedWins = 0;
        if (wins < 1 || Notes.Exists(owed => owed.What == OwedKind.Wins && owed.Harbour == Harbour.Id))
            return false;
        var owed = new OwedCoins { Harbour = Harbour.Id, What = OwedKind.Wins, To = Account.PlayerId, Type = GoldCoin, Value = wins * UtilityData.ChallengeDefeatReward };
        if (!Pay(owed, owed.Value, wins * UtilityData.ChallengeDefeatStarReward))
            return false;
        _winPayments++;
        _ = Settle(owed);
        return true;
    }

    /// <summary>Asks the server how much gold the player's invitations have brought that wasn't paid yet. 0 without an answer.</summary>
    public async Task<int> CountInvitationCoins()
    {
        if (!await IsHarbourKnown() || !await HasSettled(OwedKind.Invitations))
            return 0;
        WebReply reply = await Harbour.Ask(InvitationPage, null, hub.Token);
        return reply.IsGood && ReadCoins(reply) is > 0 and <= 10_000 and var coins ? coins : 0;
    }

    /// <summary>Pays the gold that the player's invitations have brought and that wasn't paid yet.</summary>
    /// <returns>How much gold was paid; 0 without an answer.</returns>
    public async Task<int> TakeInvitationCoins()
    {
        int coins = await CountInvitationCoins();
        if (coins == 0)
            return 0;
        var owed = new OwedCoins { Harbour = Harbour.Id, What = OwedKind.Invitations, To = Account.PlayerId, Type = GoldCoin, Value = coins };
        if (!Pay(owed, coins))
            return 0;
        await Settle(owed);
        return coins;
    }

    /// <summary>Tells the challenger how a received challenge went. This is repeated until the server has answered.</summary>
    /// <param name="status">Such as "Defeat".</param>
    public void TellResult(ChallengeFriends challenge, string status) => Note(OwedKind.Result, challenge, status);

    /// <summary>Removes a received challenge from all lists. If the player has won it and wasn't paid yet, pays the reward.</summary>
    /// <returns>Whether a reward was paid.</returns>
    public bool EndChallenge(ChallengeFriends challenge)
    {
        if (challenge.IsOver || IsDone(challenge.ChallengeID ?? ""))
            return false;
        bool isWon = challenge.ChallengeStatus == "Victory";
        return challenge.IsOver = Note(OwedKind.Over, challenge, GoldCoin, isWon ? UtilityData.ChallengeVictoryReward : 0, isWon ? UtilityData.ChallengeVictoryStarReward : 0) && isWon;
    }

    /// <summary>Called when the player joins another harbour, where other wins are to be paid.</summary>
    public void ForgetWins() => CountedWins = 0;

    /// <summary>Sends the server all that it hasn't confirmed yet.</summary>
    public async Task Settle()
    {
        if (Notes.Count == 0 || !await IsHarbourKnown())
            return;
        foreach (OwedCoins owed in Notes.Where(owed => owed.Harbour == Harbour.Id && !IsResult(owed)).ToArray())
            await Settle(owed);
        await TellResults();
    }

    private bool Note(OwedKind what, ChallengeFriends challenge, string type, int coins = 0, int stars = 0)
    {
        bool isWritten = Pay(
            new OwedCoins { Harbour = Harbour.Id, What = what, Id = challenge.ChallengeID ?? "", To = Account.PlayerId, Type = type, Value = coins }, coins, stars);
        _ = TellResults();
        return isWritten;
    }

    /// <summary>Sends results one after the other, in the order in which they happened: the server keeps the first one of each challenge.</summary>
    private async Task TellResults()
    {
        if (_isTellingResults)
            return;
        _isTellingResults = true;
        while (Notes.Find(owed => owed.Harbour == Harbour.Id && owed.Harbour != "" && IsResult(owed)) is { } next)
        {
            if (await Settle(next) != WriteResult.Done || Notes.Contains(next))
                break;
        }

        _isTellingResults = false;
    }

    private static bool IsResult(OwedCoins owed) => owed.What is OwedKind.Result or OwedKind.Over;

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

    private async Task<WriteResult> Settle(OwedCoins owed)
    {
        if (!Notes.Contains(owed) || !_onTheirWay.Add(owed))
            return WriteResult.NoAnswer; // It was sent meanwhile, or is being sent now.
        try
        {
            WriteResult result = await TellOwed(owed);
            bool comesBack = owed.What == OwedKind.Gift && result == WriteResult.Refused;
            // A refusal is final if the player has another account now.
            bool isSettled = result == WriteResult.Done || comesBack || (result == WriteResult.Refused && owed.To != Account.PlayerId);
            if (!isSettled || !Notes.Contains(owed))
                return result;
            hub.Together(() =>
            {
                Notes.Remove(owed);
                if (comesBack)
                    Change(owed.Type, owed.Value, "GIFT_REFUSED");
                else if (owed.What is OwedKind.Taken or OwedKind.Over or OwedKind.Gift)
                    _removed.Add(owed.What == OwedKind.Gift ? owed.Wish : owed.Id);
            });
            hub.InvokeUIUpdate();
            GooglePlaySaveManager.SaveGame(); // Otherwise the account's copy could bring back money that was given away.
            return result;
        }
        finally
        {
            _onTheirWay.Remove(owed);
        }
    }

    private async Task<WriteResult> TellOwed(OwedCoins owed)
    {
        if (HomeServer.Documents is not { } documents || owed.Harbour != Harbour.Id)
            return WriteResult.NoAnswer;
        switch (owed.What)
        {
            case OwedKind.Gift:
                WriteResult given = await documents.Put(SharingManager.PresentsOf(owed.To), owed.Id, new Dictionary<string, object?>
                {
                    ["value"] = owed.Value,
                    ["type"] = owed.Type,
                    ["senderId"] = Account.PlayerId,
                    ["senderName"] = hub.PlayerName,
                    ["SharingId"] = null,
                    ["timestamp"] = ServerTime.Now,
                });
                if (given != WriteResult.Done || owed.Wish == "")
                    return given;
                return await documents.Remove(SharingManager.WishesOf(Account.PlayerId), owed.Wish) == WriteResult.NoAnswer ? WriteResult.NoAnswer : WriteResult.Done;
            case OwedKind.Taken:
                return await documents.Remove(SharingManager.PresentsOf(owed.To), owed.Id);
            case OwedKind.Wins:
                return Documents.ResultOf(await Harbour.Ask(DatabaseLink.URLUpdatePlayerChallengeClaimCountInDB, [new("PlayerID", owed.To), new("SetCount", "Reset")], hub.Token));
            case OwedKind.Result:
                return Documents.ResultOf(await Harbour.Ask(DatabaseLink.URLUpdateChallengeLink, [new("ChallengeID", owed.Id), new("PlayerID", owed.To), new("ChallengeStatus", owed.Type)], hub.Token));
            case OwedKind.Over:
                return await documents.Remove(ChallengeFriendsManager.PathOf(owed.To), owed.Id);
            default:
                return Documents.ResultOf(await Harbour.Ask(InvitationPage + "/taken", [], hub.Token));
        }
    }

    /// <summary>Sends what is pending.</summary>
    /// <returns>Whether nothing of this kind is left.</returns>
    private async Task<bool> HasSettled(OwedKind kind)
    {
        await Settle();
        return !Notes.Exists(owed => owed.What == kind && owed.Harbour == Harbour.Id);
    }

    /// <summary>Signs in if needed.</summary>
    /// <returns>Whether the player is signed in at a harbour.</returns>
    private async Task<bool> IsHarbourKnown()
    {
        if (Harbour.Id == "" || !Account.IsSignedIn)
            await Account.Authenticate();
        return Harbour.Id != "" && Account.IsSignedIn;
    }

    /// <summary>Changes the purse and adds the note, in one save. If that fails, undoes both.</summary>
    /// <returns>Whether it was saved.</returns>
    private bool Pay(OwedCoins owed, int amount, int stars = 0)
    {
        if (BaseDataManager.Saves.IsReadOnly)
            return false;
        bool isWritten = hub.Together(() =>
        {
            Notes.Add(owed);
            Change(owed.Type, amount, $"{owed.What}", stars);
        });
        if (!isWritten)
        {
            hub.Together(() =>
            {
                Notes.Remove(owed);
                Change(owed.Type, -amount, "NOT_WRITTEN", -stars);
            });
        }

        hub.InvokeUIUpdate();
        return isWritten;
    }

    private int Money(string type) => type switch
    {
        GoldCoin => hub.gameData.GoldCoinCount,
        SilverCoin => hub.gameData.SilverCoinCount,
        Key => hub.gameData.KeyCount,
        _ => 0,
    };

    /// <summary>Changes the purse. Call it within <see cref="DataManager.Together"/>: otherwise each step is a save of its own.</summary>
    private void Change(string type, int amount, string reason, int stars = 0)
    {
        switch (type)
        {
            case GoldCoin: hub.AddGoldCoinCount(amount, DataManager.ShownByCaller, reason); break;
            case SilverCoin: hub.AddSilverCoinCount(amount, DataManager.ShownByCaller, reason); break;
            case Key: hub.AddKeyCount(amount, DataManager.ShownByCaller, reason); break;
        }

        hub.AddStarEarnedCoinCount(stars, DataManager.ShownByCaller, reason);
    }
}
