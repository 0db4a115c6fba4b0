namespace Game.Services;

public static partial class GooglePlaySaveManager
{
    /// <summary>Restores the player's progress from the account. The caller isn't told whether that has worked.</summary>
    public static void LoadGame() => LoadGameCallBack(_ => { });
}
