using System.Globalization;
using System.Text.Json;
using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Money between players. The purse and a note of what the harbour must still hear are written in one save, and each message can be
/// repeated without harm: so coins never double or vanish, whoever is cut off, and when.
/// </summary>
public sealed class Owed(DataManager hub)
{
    public const string GoldCoin = "Gold Coin", SilverCoin = "Silver Coin", Key = "Key";

    private const int MostWins = 1000;

    private readonly HashSet<OwedCoins> _onTheirWay = [];
    private readonly HashSet<string> _removed = []; // By the harbour, since the start. Lists that it sent before still hold them.
    private int _winPayments, _winCounts;
    private bool _isTellingResults;

    /// <summary>What <see cref="TakeWins"/> would pay out now.</summary>
    public int CountedWins { get; private set; }

    private List<OwedCoins> Notes => hub.gameData.Owed;

    private IHarbour Harbour => hub.Harbour;

    private IPlayerAccount Account => hub.Account;

    private string InvitationPage => $"{Harbour.Address}/tree/referrals/{Uri.EscapeDataString(UtilityClass.DeviceId)}";

    /// <summary>Gives a present. It leaves the purse at once, and comes back if it is refused.</summary>
    /// <param name="wish">Which it grants, if any: that one leaves the player's list with it.</param>
    /// <returns><see cref="WriteResult.NoAnswer"/> if it will go on by itself later.</returns>
    public async Task<WriteResult> Give(string friend, string type, int value, string wish = "")
    {
        if (value < 1 || Money(type) < value || IsDone(wish) || !await IsHarbourKnown())
            return WriteResult.Refused;
        var owed = new OwedCoins { Harbour = Harbour.Id, What = OwedKind.Gift, Id = Document.NewId(), To = friend, Type = type, Value = value, Wish = wish };
        if (Money(type) < value || IsDone(wish) || !Pay(owed, -value))
            return WriteResult.Refused;
        return await Settle(owed);
    }

    /// <summary>Takes a present, once.</summary>
    /// <returns>False for one that was taken before, or that holds what no game gives.</returns>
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
    /// Whether the player is done with a present, a wish or a challenge. Lists pass over it: the harbour hasn't heard yet, or the list is older
    /// than its answer.
    /// </summary>
    public bool IsDone(string id) => id != "" && (_removed.Contains(id)
        || Notes.Exists(owed => owed.Wish == id || (owed.Id == id && owed.What is OwedKind.Taken or OwedKind.Over)));

    /// <summary>How many of the player's challenges were lost by others and are still to be paid out.</summary>
    public async Task<int> CountWins()
    {
        if (!await IsHarbourKnown() || !await HasSettled(OwedKind.Wins))
            return 0; // A new count would hide which wins were paid.
        (int payments, int count) = (_winPayments, ++_winCounts);
        CountedWins = 0; // The harbour takes off what it has told last, so only the last answer can be paid.
        WebReply reply = await Harbour.Ask(DatabaseLink.URLGetPlayerChallengeClaimCountFromDB, [new("PlayerID", Account.PlayerId)], hub.Token);
        if (payments != _winPayments || count != _winCounts)
            return 0; // Another page's count was paid meanwhile: this one may hold the same wins.
        return CountedWins = reply.IsGood && int.TryParse(reply.Text, NumberStyles.None, CultureInfo.InvariantCulture, out int wins) ? Math.Min(wins, MostWins) : 0;
    }

    /// <summary>Pays out the wins that were counted last.</summary>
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

    /// <summary>What invitations have brought and is still to be paid out.</summary>
    public async Task<int> CountInvitationCoins()
    {
        if (!await IsHarbourKnown() || !await HasSettled(OwedKind.Invitations))
            return 0;
        WebReply reply = await Harbour.Ask(InvitationPage, null, hub.Token);
        return reply.IsGood && ReadCoins(reply) is > 0 and <= 10_000 and var coins ? coins : 0;
    }

    /// <summary>Pays it out at once.</summary>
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

    /// <summary>The challenger hears how it went.</summary>
    /// <param name="status">Such as "Defeat".</param>
    public void TellResult(ChallengeFriends challenge, string status) => Note(OwedKind.Result, challenge, status);

    /// <summary>The player is done with a received challenge: it leaves all lists at once. A victory is paid with that, if it wasn't yet.</summary>
    /// <returns>Whether it was paid now.</returns>
    public bool EndChallenge(ChallengeFriends challenge)
    {
        if (challenge.IsOver || IsDone(challenge.ChallengeID ?? ""))
            return false;
        bool isWon = challenge.ChallengeStatus == "Victory";
        return challenge.IsOver = Note(OwedKind.Over, challenge, GoldCoin, isWon ? UtilityData.ChallengeVictoryReward : 0, isWon ? UtilityData.ChallengeVictoryStarReward : 0) && isWon;
    }

    /// <summary>At another harbour, others wait.</summary>
    public void ForgetWins() => CountedWins = 0;

    /// <summary>Tells the harbour what it hasn't heard yet.</summary>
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

    /// <summary>One after the other, as they happened: the first result counts.</summary>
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
            return WriteResult.NoAnswer; // Somebody has told it meanwhile, or is telling it just now.
        try
        {
            WriteResult result = await TellOwed(owed);
            bool comesBack = owed.What == OwedKind.Gift && result == WriteResult.Refused;
            bool isSettled = result == WriteResult.Done || comesBack || (result == WriteResult.Refused && owed.To != Account.PlayerId); // The account is another one now.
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
            GooglePlaySaveManager.SaveGame(); // Or money that was given away would come back from the account.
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

    /// <summary>Whether nothing of this kind is left to tell.</summary>
    private async Task<bool> HasSettled(OwedKind kind)
    {
        await Settle();
        return !Notes.Exists(owed => owed.What == kind && owed.Harbour == Harbour.Id);
    }

    private async Task<bool> IsHarbourKnown()
    {
        if (Harbour.Id == "" || !Account.IsSignedIn)
            await Account.Authenticate();
        return Harbour.Id != "" && Account.IsSignedIn;
    }

    /// <summary>Purse and note in one save. If it can't be written, nothing has happened.</summary>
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

    /// <summary>Call it within <see cref="DataManager.Together"/>.</summary>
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
