using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>Silver coins and keys that lie about in a level. Each can be taken once, until the level is completed.</summary>
public sealed class SilverManager : LevelPart
{
    public List<SilverCoin> SilverCoins = [];
    public List<SilverKey> SilverKeys = [];

    public void OnCollectSilverCoin([IdOf(typeof(SilverCoin))] int coinID)
    {
        SilverCoin coin = FindSilverCoin(coinID);
        coin.SilverCoinButton?.Node.Destroy(); // Whatever it lay behind may be touched again.
        if (!AddSilverCoinData(coinID))
            return;
        if (DataManager.Instance.gameData.SilverCoinCount == 0)
            BaseLevelManager.ShowAlphaText("SilverCoins_Use"); // Their counter is new in the corner.
        Game?.OnAddSilverCoinCount(coin.SilverCoinAmount, coin.ShowEffect);
    }

    public void OnCollectSilverKey([IdOf(typeof(SilverKey))] int keyID)
    {
        SilverKey key = FindSilverKey(keyID);
        key.SilverKeyButton?.Node.Destroy();
        if (!AddSilverKeyData(keyID))
            return;
        Game?.OnAddSilverKeyCount(key.SilverKeyAmount, key.ShowEffect);
        BaseLevelManager.ShowAlphaText("SilverKeys_Use"); // No counter shows so few.
    }

    /// <summary>The level was played before: there is nothing more to take.</summary>
    public void OnLevelRewarded()
    {
        foreach (Node piece in Pieces)
            piece.Destroy();
    }

    public SilverCoin FindSilverCoin(int coinID) => SilverCoins.Find(coin => coin.ID == coinID) ?? new SilverCoin();

    public SilverKey FindSilverKey(int keyID) => SilverKeys.Find(key => key.ID == keyID) ?? new SilverKey();

    /// <returns>False if it was taken before.</returns>
    public bool AddSilverCoinData(int coinID) => Keep(SaveManager.LevelSilverManagerData.JSONCoins, coinID);

    public bool AddSilverKeyData(int keyID) => Keep(SaveManager.LevelSilverManagerData.JSONKeys, keyID);

    // They come to light when the scene shows them; what came to light at an earlier visit is shown again before this starts.
    protected override void Created()
    {
        foreach (Node piece in Pieces)
            piece.Hide();
    }

    protected override void Started()
    {
        if (CurrentActiveChallenge.IsInChallenge)
            OnLevelRewarded(); // Each can be taken once, in the player's own game.
        foreach (int id in Taken(SaveManager.LevelSilverManagerData.JSONCoins))
            FindSilverCoin(id).SilverCoinButton?.Node.Destroy();
        foreach (int id in Taken(SaveManager.LevelSilverManagerData.JSONKeys))
            FindSilverKey(id).SilverKeyButton?.Node.Destroy();
    }

    private IEnumerable<Node> Pieces =>
        SilverCoins.Select(coin => coin.SilverCoinButton).Concat(SilverKeys.Select(key => key.SilverKeyButton)).OfType<Button>().Select(button => button.Node);

    private List<int> Taken(List<JSONSilverManagerData> taken) => taken.Find(entry => entry.key == BaseLevelManager.CurrentLevelName)?.values ?? [];

    private bool Keep(List<JSONSilverManagerData> taken, int id)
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
    [Id] public int ID;
    public Button? SilverCoinButton;
    public int SilverCoinAmount;

    /// <summary>It flies to the counter.</summary>
    public bool ShowEffect;
}

public sealed class SilverKey
{
    [Id] public int ID;
    public Button? SilverKeyButton;
    public int SilverKeyAmount;

    /// <summary>It flies to the counter.</summary>
    public bool ShowEffect;
}
