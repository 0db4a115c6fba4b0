using Zeph;

namespace Korb_Mirel;

/// <summary>The player's coins, keys and stars, as far as payments between players change them (<see cref="PlayerTransfers"/>).</summary>
internal sealed class TransferPurse(DataManager hub)
{
    public const string PromisedGold = "Promised Gold"; // Gold that the player still has to collect: DataManager.PayPromisedCoins.

    /// <summary>How many coins or keys of this type the player has.</summary>
    /// <returns>0 for types other than <see cref="PlayerTransfers.GoldCoin"/>, <c>SilverCoin</c> and <c>Key</c>.</returns>
    public int Balance(string type) => type switch
    {
        PlayerTransfers.GoldCoin => hub.gameData.GoldCoinCount,
        PlayerTransfers.SilverCoin => hub.gameData.SilverCoinCount,
        PlayerTransfers.Key => hub.gameData.KeyCount,
        _ => 0,
    };

    /// <summary>Adds coins or keys, and stars. Call it within <see cref="DataManager.SaveTogether"/>, so that all is written in one save.</summary>
    /// <param name="type">What is added, such as <see cref="PlayerTransfers.Key"/> or <see cref="PromisedGold"/>. Other texts add only the stars.</param>
    /// <param name="reason">Written to the log of the purse (<see cref="PurseLog"/>).</param>
    public void Change(string type, int amount, string reason, int stars = 0)
    {
        switch (type)
        {
            case PlayerTransfers.GoldCoin: hub.AddGoldCoinCount(amount, DataManager.UpdatedByCaller, reason); break;
            case PlayerTransfers.SilverCoin: hub.AddSilverCoinCount(amount, DataManager.UpdatedByCaller, reason); break;
            case PlayerTransfers.Key: hub.AddKeyCount(amount, DataManager.UpdatedByCaller, reason); break;
            case PromisedGold: hub.gameData.PromisedCoins += amount; break;
        }

        hub.AddStarEarnedCoinCount(stars, DataManager.UpdatedByCaller, reason);
    }

    /// <summary>
    /// Takes back coins or keys, and the stars that came with them, that another computer of the player had got before. If the player has already spent some,
    /// the rest stays among the pending transfers until they have enough again. Doesn't save.
    /// </summary>
    public void TakeBack(PendingTransfer transfer, int excess)
    {
        int stars = transfer.What switch
        {
            TransferKind.Over => UtilityData.ChallengeVictoryStarReward,
            TransferKind.Wins => excess / UtilityData.ChallengeDefeatReward * UtilityData.ChallengeDefeatStarReward,
            _ => 0,
        };
        // A promised reward may have been collected meanwhile.
        string type = transfer.Type == PromisedGold && hub.gameData.PromisedCoins < excess ? PlayerTransfers.GoldCoin : transfer.Type;
        int amount = type == PromisedGold ? excess : Math.Clamp(Balance(type), 0, excess);
        Change(type, -amount, "PAID_ELSEWHERE", -stars);
        if (amount < excess)
            hub.gameData.Owed.Add(new PendingTransfer { Harbour = transfer.Harbour, What = TransferKind.Debt, To = transfer.To, Type = type, Value = excess - amount });
    }
}
