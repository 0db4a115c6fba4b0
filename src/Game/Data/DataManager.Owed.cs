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
public sealed partial class DataManager
{
    public const string GoldCoin = "Gold Coin", SilverCoin = "Silver Coin", Key = "Key";

    /// <summary>The list at the harbour in which a player's friends leave them wishes.</summary>
    public const string Wishes = "Requests";

    private const int MostWins = 1000;

    private readonly HashSet<OwedCoins> _onTheirWay = [];
    private readonly HashSet<string> _removed = []; // By the harbour, since the start. Lists that it sent before still hold them.
    private int _winPayments, _winCounts;

    /// <summary>What <see cref="TakeWins"/> would pay out now.</summary>
    public int CountedWins { get; private set; }

    /// <summary>Gives a present. It leaves the purse at once, and comes back if it is refused.</summary>
    /// <param name="wish">Which it grants, if any: that one leaves the player's list with it.</param>
    /// <returns><see cref="WriteResult.NoAnswer"/> if it will go on by itself later.</returns>
    public async Task<WriteResult> Give(string friend, string type, int value, string wish = "")
    {
        if (value < 1 || Money(type) < value || IsGranted(wish) || !await IsHarbourKnown())
            return WriteResult.Refused;
        var owed = new OwedCoins { Harbour = Harbour.Id, What = OwedKind.Gift, Id = Document.NewId(), To = friend, Type = type, Value = value, Wish = wish };
        if (Money(type) < value || IsGranted(wish) || !Pay(owed, -value))
            return WriteResult.Refused;
        return await Settle(owed);
    }

    /// <summary>Takes a present, once.</summary>
    /// <returns>False for one that was taken before, or that holds what no game gives.</returns>
    public bool Take(Document gift)
    {
        string type = gift.Fields.GetValueOrDefault("type") as string ?? "";
        double value = gift.Fields.GetValueOrDefault("value") as double? ?? 0;
        if (Harbour.Id == "" || IsTaken(gift.Id) || value is not (>= 1 and <= 1_000_000) || type is not (GoldCoin or SilverCoin or Key))
            return false;
        var owed = new OwedCoins { Harbour = Harbour.Id, What = OwedKind.Taken, Id = gift.Id, To = Account.PlayerId, Type = type, Value = (int)value };
        if (!Pay(owed, owed.Value))
            return false;
        _ = Settle(owed);
        return true;
    }

    /// <summary>Lists of presents pass over these: the harbour hasn't heard yet, or the list is older than its answer.</summary>
    public bool IsTaken(string gift) => _removed.Contains(gift) || gameData.Owed.Exists(owed => owed.What == OwedKind.Taken && owed.Id == gift);

    /// <summary>The same for wishes: the present is on its way.</summary>
    public bool IsGranted(string wish) => wish != "" && (_removed.Contains(wish) || gameData.Owed.Exists(owed => owed.Wish == wish));

    /// <summary>How many of the player's challenges were lost by others and are still to be paid out.</summary>
    public async Task<int> CountWins()
    {
        if (!await IsHarbourKnown() || !await HasSettled(OwedKind.Wins))
            return 0; // A new count would hide which wins were paid.
        (int payments, int count) = (_winPayments, ++_winCounts);
        CountedWins = 0; // The harbour takes off what it has told last, so only the last answer can be paid.
        WebReply reply = await Send(DatabaseLink.URLGetPlayerChallengeClaimCountFromDB, ("PlayerID", Account.PlayerId));
        if (payments != _winPayments || count != _winCounts)
            return 0; // Another page's count was paid meanwhile: this one may hold the same wins.
        return CountedWins = reply.IsGood && int.TryParse(reply.Text, NumberStyles.None, CultureInfo.InvariantCulture, out int wins) ? Math.Min(wins, MostWins) : 0;
    }

    /// <summary>Pays out the wins that were counted last.</summary>
    public bool TakeWins()
    {
        int wins = CountedWins;
        CountedWins = 0;
        if (wins < 1 || gameData.Owed.Exists(owed => owed.What == OwedKind.Wins && owed.Harbour == Harbour.Id))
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
        WebReply reply = await Harbour.Ask(InvitationPage, null, Token);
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

    /// <summary>Tells the harbour what it hasn't heard yet.</summary>
    public async Task SettleOwed()
    {
        if (gameData.Owed.Count == 0 || !await IsHarbourKnown())
            return;
        foreach (OwedCoins owed in gameData.Owed.Where(owed => owed.Harbour == Harbour.Id && !IsResult(owed)).ToArray())
            await Settle(owed);
        await TellResults();
    }

    private static string InvitationPage => $"{Instance.Harbour.Address}/tree/referrals/{Uri.EscapeDataString(UtilityClass.DeviceId)}";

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
        if (!gameData.Owed.Contains(owed) || !_onTheirWay.Add(owed))
            return WriteResult.NoAnswer; // Somebody has told it meanwhile, or is telling it just now.
        try
        {
            WriteResult result = await TellOwed(owed);
            bool comesBack = owed.What == OwedKind.Gift && result == WriteResult.Refused;
            bool isSettled = result == WriteResult.Done || comesBack || (result == WriteResult.Refused && owed.To != Account.PlayerId); // The account is another one now.
            if (!isSettled || !gameData.Owed.Contains(owed))
                return result;
            Together(() =>
            {
                gameData.Owed.Remove(owed);
                if (comesBack)
                    ChangeMoney(owed.Type, owed.Value, "GIFT_REFUSED");
                else if (owed.What is OwedKind.Taken or OwedKind.Over or OwedKind.Gift)
                    _removed.Add(owed.What == OwedKind.Gift ? owed.Wish : owed.Id);
            });
            InvokeUIUpdate();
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
        string gifts = $"QuorPlayers/{owed.To}/Sharing";
        switch (owed.What)
        {
            case OwedKind.Gift:
                WriteResult given = await documents.Put(gifts, owed.Id, new Dictionary<string, object?>
                {
                    ["value"] = owed.Value,
                    ["type"] = owed.Type,
                    ["senderId"] = Account.PlayerId,
                    ["senderName"] = PlayerName,
                    ["SharingId"] = null,
                    ["timestamp"] = ServerTime.Now,
                });
                if (given != WriteResult.Done || owed.Wish == "")
                    return given;
                return await documents.Remove($"QuorPlayers/{Account.PlayerId}/{Wishes}", owed.Wish) == WriteResult.NoAnswer ? WriteResult.NoAnswer : WriteResult.Done;
            case OwedKind.Taken:
                return await documents.Remove(gifts, owed.Id);
            case OwedKind.Wins:
                return Documents.ResultOf(await Send(DatabaseLink.URLUpdatePlayerChallengeClaimCountInDB, ("PlayerID", owed.To), ("SetCount", "Reset")));
            case OwedKind.Result:
                return Documents.ResultOf(await Send(DatabaseLink.URLUpdateChallengeLink, ("ChallengeID", owed.Id), ("PlayerID", owed.To), ("ChallengeStatus", owed.Type)));
            case OwedKind.Over:
                return await documents.Remove(ChallengeFriendsManager.PathOf(owed.To), owed.Id);
            default:
                return Documents.ResultOf(await Harbour.Ask(InvitationPage + "/taken", [], Token));
        }
    }

    /// <summary>Whether nothing of this kind is left to tell.</summary>
    private async Task<bool> HasSettled(OwedKind kind)
    {
        await SettleOwed();
        return !gameData.Owed.Exists(owed => owed.What == kind && owed.Harbour == Harbour.Id);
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
        if (Saves.IsReadOnly)
            return false;
        bool isWritten = Together(() =>
        {
            gameData.Owed.Add(owed);
            ChangeMoney(owed.Type, amount, $"{owed.What}");
            Change(ref gameData.TotalStarCount, stars, $"{owed.What}");
        });
        if (!isWritten)
        {
            gameData.Owed.Remove(owed);
            ChangeMoney(owed.Type, -amount, "NOT_WRITTEN");
            Change(ref gameData.TotalStarCount, -stars, "NOT_WRITTEN");
        }

        InvokeUIUpdate();
        return isWritten;
    }

    private int Money(string type) => type switch
    {
        GoldCoin => gameData.GoldCoinCount,
        SilverCoin => gameData.SilverCoinCount,
        Key => gameData.KeyCount,
        _ => 0,
    };

    private void ChangeMoney(string type, int amount, string reason)
    {
        if (type == GoldCoin)
            Change(ref gameData.GoldCoinCount, amount, reason);
        else if (type == SilverCoin)
            Change(ref gameData.SilverCoinCount, amount, reason);
        else if (type == Key)
            Change(ref gameData.KeyCount, amount, reason);
    }
}
