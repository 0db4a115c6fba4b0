namespace Game.Services;

public static partial class GooglePlaySaveManager
{
    /// <summary>The player wishes their progress back.</summary>
    public static void LoadGame() => LoadGameCallBack(_ => { });
}
