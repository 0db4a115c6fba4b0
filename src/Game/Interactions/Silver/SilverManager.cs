using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// The silver coins and keys that are hidden in a level. Each can be taken once. When the level is played again after it was completed, there are none.
/// </summary>
public sealed class SilverManager : LevelPart
{
    public List<SilverCoin> SilverCoins = [];
    public List<SilverKey> SilverKeys = [];

    public void OnCollectSilverCoin([IdOf(typeof(SilverCoin))] int coinID)
    {
        SilverCoin coin = FindSilverCoin(coinID);
        coin.SilverCoinButton?.Node.Destroy(); // Destroyed, because a touch on the scenery in front of it would show it again.
        bool hadNone = Data.SilverCoinCount == 0;
        bool isTaken = Take(
            SaveManager.LevelSilverManagerData.JSONCoins, coinID, NameOfCoin(coinID), () => Game?.OnAddSilverCoinCount(coin.SilverCoinAmount, coin.ShowEffect));
        if (isTaken && hadNone)
            BaseLevelManager.ShowAlphaText("SilverCoins_Use"); // Their counter appears only now: tell what they are for.
    }

    public void OnCollectSilverKey([IdOf(typeof(SilverKey))] int keyID)
    {
        SilverKey key = FindSilverKey(keyID);
        key.SilverKeyButton?.Node.Destroy();
        if (Take(SaveManager.LevelSilverManagerData.JSONKeys, keyID, NameOfKey(keyID), () => Game?.OnAddSilverKeyCount(key.SilverKeyAmount, key.ShowEffect)))
            BaseLevelManager.ShowAlphaText("SilverKeys_Use");
    }

    /// <summary>Removes all coins and keys from the level's rooms. Called when the level was completed before, and in a friend's challenge.</summary>
    public void OnLevelRewarded()
    {
        foreach (Node piece in Pieces)
            piece.Destroy();
    }

    public SilverCoin FindSilverCoin(int coinID) => SilverCoins.Find(coin => coin.ID == coinID) ?? new SilverCoin();

    public SilverKey FindSilverKey(int keyID) => SilverKeys.Find(key => key.ID == keyID) ?? new SilverKey();

    /// <summary>Saves that a coin was taken. The caller has to give it to the player.</summary>
    /// <returns>False if it was taken before, or can't be taken because this is a friend's challenge.</returns>
    public bool AddSilverCoinData(int coinID) => SaveTaken(SaveManager.LevelSilverManagerData.JSONCoins, coinID);

    public bool AddSilverKeyData(int keyID) => SaveTaken(SaveManager.LevelSilverManagerData.JSONKeys, keyID);

    // Coins and keys are hidden until the player finds them. Those that were found at an earlier visit are shown again between Created and Started.
    protected override void Created()
    {
        foreach (Node piece in Pieces)
            piece.Hide();
    }

    protected override void Started()
    {
        if (CurrentActiveChallenge.IsInChallenge)
            OnLevelRewarded(); // A friend's challenge has none: the player can take each once, and only in their own game.
        if (SilverCoins.Find(coin => NameOfCoin(coin.ID) == Data.LastSilverPiece) is { } lastCoin)
            AddSilverCoinData(lastCoin.ID); // Does nothing, unless the game was killed just after the player had got the coin.
        if (SilverKeys.Find(key => NameOfKey(key.ID) == Data.LastSilverPiece) is { } lastKey)
            AddSilverKeyData(lastKey.ID);
        foreach (int id in TakenIds(SaveManager.LevelSilverManagerData.JSONCoins))
            FindSilverCoin(id).SilverCoinButton?.Node.Destroy();
        foreach (int id in TakenIds(SaveManager.LevelSilverManagerData.JSONKeys))
            FindSilverKey(id).SilverKeyButton?.Node.Destroy();
    }

    private IEnumerable<Node> Pieces =>
        SilverCoins.Select(coin => coin.SilverCoinButton).Concat(SilverKeys.Select(key => key.SilverKeyButton)).OfType<Button>().Select(button => button.Node);

    private static GameData Data => DataManager.Instance.gameData;

    private string NameOfCoin(int id) => $"{BaseLevelManager.CurrentLevelName} coin {id}";

    private string NameOfKey(int id) => $"{BaseLevelManager.CurrentLevelName} key {id}";

    /// <summary>
    /// Gives the player a coin or key, which saves <see cref="GameData"/>, and then saves in another file that it was taken. If the game is killed between the
    /// two saves, <see cref="Started"/> does the second one later, by <see cref="GameData.LastSilverPiece"/>, so that nothing is given twice.
    /// </summary>
    /// <param name="taken">The saved list of taken coins or keys.</param>
    /// <param name="name">Name of the coin or key, unique in the whole game.</param>
    /// <param name="give">Adds the coin or key to what the player has.</param>
    /// <returns>False if it was taken before, or can't be taken because this is a friend's challenge.</returns>
    private bool Take(List<JSONSilverManagerData> taken, int id, string name, Action give)
    {
        if (CurrentActiveChallenge.IsInChallenge || TakenIds(taken).Contains(id))
            return false;
        DataManager.Instance.SaveTogether(() =>
        {
            Data.LastSilverPiece = name;
            give();
        });
        return SaveTaken(taken, id);
    }

    private List<int> TakenIds(List<JSONSilverManagerData> taken) => taken.Find(entry => entry.key == BaseLevelManager.CurrentLevelName)?.values ?? [];

    private bool SaveTaken(List<JSONSilverManagerData> taken, int id)
    {
        if (CurrentActiveChallenge.IsInChallenge)
            return false;
        string name = BaseLevelManager.CurrentLevelName;
        JSONSilverManagerData level = taken.GetOrAdd(entry => entry.key == name, () => new JSONSilverManagerData { key = name });
        if (!level.values.AddOnce(id))
            return false;
        SaveManager.SaveSilverManagerData(BaseLevelManager.GetFolderName());
        return true;
    }
}

public sealed class SilverCoin
{
    [Id]
    public int ID;
    public Button? SilverCoinButton;
    public int SilverCoinAmount;

    /// <summary>Whether coins fly to their counter when this is taken.</summary>
    public bool ShowEffect;
}

public sealed class SilverKey
{
    [Id]
    public int ID;
    public Button? SilverKeyButton;
    public int SilverKeyAmount;

    /// <summary>Whether keys fly to their counter when this is taken.</summary>
    public bool ShowEffect;
}
