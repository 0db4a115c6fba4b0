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
        if (!CanTake(SaveManager.LevelSilverManagerData.JSONCoins, coinID))
            return;
        if (Data.SilverCoinCount == 0)
            BaseLevelManager.ShowAlphaText("SilverCoins_Use"); // The player had none, so their counter appears only now: tell what they are for.
        Give(NameOfCoin(coinID), () => Game?.OnAddSilverCoinCount(coin.SilverCoinAmount, coin.ShowEffect));
        AddSilverCoinData(coinID);
    }

    public void OnCollectSilverKey([IdOf(typeof(SilverKey))] int keyID)
    {
        SilverKey key = FindSilverKey(keyID);
        key.SilverKeyButton?.Node.Destroy();
        if (!CanTake(SaveManager.LevelSilverManagerData.JSONKeys, keyID))
            return;
        Give(NameOfKey(keyID), () => Game?.OnAddSilverKeyCount(key.SilverKeyAmount, key.ShowEffect));
        AddSilverKeyData(keyID);
        BaseLevelManager.ShowAlphaText("SilverKeys_Use"); // Their counter appears only when the player has more of them.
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
    /// Gives the player a coin or key. The same save names the piece, so that it isn't given again if the game is killed before the piece is saved as taken.
    /// </summary>
    private static void Give(string name, Action give) => DataManager.Instance.SaveTogether(() =>
    {
        Data.LastSilverPiece = name;
        give();
    });

    private bool CanTake(List<JSONSilverManagerData> taken, int id) => !CurrentActiveChallenge.IsInChallenge && !TakenIds(taken).Contains(id);

    private List<int> TakenIds(List<JSONSilverManagerData> taken) => taken.Find(entry => entry.key == BaseLevelManager.CurrentLevelName)?.values ?? [];

    private bool SaveTaken(List<JSONSilverManagerData> taken, int id)
    {
        if (CurrentActiveChallenge.IsInChallenge)
            return false;
        JSONSilverManagerData? level = taken.Find(entry => entry.key == BaseLevelManager.CurrentLevelName);
        if (level == null)
            taken.Add(level = new JSONSilverManagerData { key = BaseLevelManager.CurrentLevelName });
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
