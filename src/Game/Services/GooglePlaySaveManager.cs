using System.Buffers;
using System.Text.Json;
using Engine;
using Korb_Mirel;
using Platform;
using Zeph;

namespace Game.Services;

/// <summary>
/// Keeps a copy of the player's records in their account: for another machine, or for this one after its saves were lost. Nobody waits for
/// it, and without an account nothing happens. At somebody else's, only the copy learns: whatever a host made of it, it comes into this game
/// when the player asks for it, and never before.
/// </summary>
public static partial class GooglePlaySaveManager
{
    public static bool isSaving;

    private static bool _isSaveRequested; // Since the copy that is just being written was begun.
    private static Task _saving = Task.CompletedTask;

    private static DataManager Hub => DataManager.Instance;

    private static SavedGames Account => new(Hub.Harbour);

    private static bool IsGuest => Hub.Harbour.State is HarbourState.Joined or HarbourState.Away;

    public static async void SaveGame() => await Save();

    /// <returns>Over when nothing is being saved any more.</returns>
    public static Task Save()
    {
        if (isSaving)
            _isSaveRequested = true;
        else if (Hub.Account.IsSignedIn && !BaseDataManager.Saves.IsInUse) // The other window knows better.
            _saving = SaveRecords();
        return _saving;
    }

    /// <summary>Updates the copy if this machine has saved it last. One from another machine stays, so that the player can still take it over.</summary>
    public static async Task UpdateOwnCopy()
    {
        if (await Load(UtilityData.onlineSaveFileName, Hub.gameData) is { } copy && ProgressMerger.IsSavedHere(copy))
            await Save();
    }

    /// <param name="callback">Gets the copy; the player's own record if there is none yet, and null if nobody answers.</param>
    public static async void LoadGameData(Action<GameData?> callback) => callback(await Load(Account, UtilityData.onlineSaveFileName, Hub.gameData));

    /// <param name="callback">As with the other record.</param>
    public static async void LoadLevelData(Action<LevelData?> callback) => callback(await Load(Account, UtilityData.onlineLevelDataSaveFileName, Hub.levelData));

    /// <param name="callback">Hears whether it has come.</param>
    public static async void LoadGameCallBack(Action<bool> callback)
    {
        await _saving; // Or what is just on its way there would be undone.
        callback(Hub.Account.IsSignedIn && await Restore(Account));
    }

    /// <param name="account">The player's, here or in another harbour.</param>
    public static async Task<bool> Restore(ISavedGames account)
    {
        GameData? game = await Load(account, UtilityData.onlineSaveFileName, Hub.gameData);
        LevelData? levels = game == null ? null : await Load(account, UtilityData.onlineLevelDataSaveFileName, Hub.levelData);
        if (game == null || levels == null)
            return false;

        if (game != Hub.gameData)
            ProgressMerger.RestoreFrom(game);
        if (levels != Hub.levelData)
            ProgressMerger.AddProgress(Hub.levelData, levels);
        Hub.SetNewLevelData();
        Hub.InvokeUIUpdate();
        return true;
    }

    private static async Task SaveRecords()
    {
        isSaving = true;
        try
        {
            do
            {
                _isSaveRequested = false;
                await SaveGameRecord();
                await SaveLevelRecord();
            }
            while (_isSaveRequested);
        }
        finally
        {
            isSaving = false;
        }
    }

    private static async Task SaveGameRecord()
    {
        if (await Load(UtilityData.onlineSaveFileName, Hub.gameData) is not { } copy)
            return;
        bool isFirst = !Hub.gameData.firstTimeLogin;
        if (isFirst && IsGuest)
            return; // This record may be new because the old one was lost: it must not replace any copy before it has got back what is in the one at home.
        if (copy != Hub.gameData)
        {
            if (isFirst)
                ProgressMerger.JoinAccount(copy);
            else
                ProgressMerger.BringUpToDate(copy, isMutual: !IsGuest);
        }

        copy.CopySavedBy = UtilityClass.DeviceId;
        if (!await Save(UtilityData.onlineSaveFileName, copy) || !isFirst)
            return;
        Hub.gameData.firstTimeLogin = true;
        Hub.SaveGameData();
        Hub.InvokeUIUpdate();
    }

    private static async Task SaveLevelRecord()
    {
        if (await Load(UtilityData.onlineLevelDataSaveFileName, Hub.levelData) is not { } copy)
            return;
        if (copy != Hub.levelData && IsGuest)
        {
            ProgressMerger.AddProgress(copy, Hub.levelData);
        }
        else if (copy != Hub.levelData)
        {
            ProgressMerger.AddProgress(Hub.levelData, copy);
            Hub.SaveLevelData();
            copy = Hub.levelData;
        }

        if (!await Save(UtilityData.onlineLevelDataSaveFileName, copy) || Hub.levelData.FirstTimeLogin)
            return;
        Hub.levelData.FirstTimeLogin = true;
        Hub.SaveLevelData();
        Hub.InvokeUIUpdate();
    }

    /// <returns>Null as well if the player has gone to another harbour meanwhile.</returns>
    private static async Task<T?> Load<T>(string name, T own) where T : class
    {
        string place = Hub.Harbour.Address;
        T? copy = await Load(Account, name, own);
        return place == Hub.Harbour.Address ? copy : null;
    }

    /// <returns>The player's own record if the account has none yet; null if nobody answers, or with something that is no record.</returns>
    private static async Task<T?> Load<T>(ISavedGames account, string name, T own) where T : class
    {
        if (await account.Read(name) is not { } bytes)
            return null;
        if (bytes.Length == 0)
            return own;
        try
        {
            return await Task.Run(() => RecordJson.Read<T>(bytes));
        }
        catch (JsonException trouble)
        {
            Log.Write($"The copy of {name} can't be read: {trouble.Message}");
            return null;
        }
    }

    private static Task<bool> Save<T>(string name, T record)
    {
        var bytes = new ArrayBufferWriter<byte>();
        RecordJson.Write(record, bytes);
        return Account.Write(name, bytes.WrittenSpan.ToArray());
    }
}
